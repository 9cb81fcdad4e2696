/**
 * Pairs the Korean texts of the attachment previews with English ones and adds their keys to the
 * shared Texts interface.
 */
export const english = {
  "PDF 미리보기": "PDF preview",
  "안전한 HTML·SVG 미리보기": "Safe HTML and SVG preview",
  "텍스트 미리보기": "Text preview",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
