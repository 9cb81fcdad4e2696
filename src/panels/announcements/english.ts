/**
 * Pairs the Korean texts of the announcements with their English wording and adds the keys to the
 * shared `Texts` type.
 */
export const english = {
  "전사 공지": "Company announcement",
  확인: "OK",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
