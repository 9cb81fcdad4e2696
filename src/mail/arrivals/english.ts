/**
 * English wording for arrivals, keyed by the exact Korean text handed to the translator.
 */
export const english = {
  "Pellora 메일": "Pellora Mail",
  "새 메일이 도착했습니다.": "New mail has arrived.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
