/**
 * Merges the type of an empty table into the shared Texts.
 */
export const english = {};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
