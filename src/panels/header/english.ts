/**
 * English wording for two of the header's texts, keyed by the Korean.
 */
export const english = {
  개인: "Personal",
  계정: "Account",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
