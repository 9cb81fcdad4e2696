/**
 * Gives the English wording for the image gallery and viewer, keyed by the Korean text, and merges
 * those keys into the shared `Texts` interface.
 */
export const english = {
  "다음 이미지": "Next image",
  맞춤: "Fit",
  "메시지 이미지 미리보기": "Message image preview",
  "이미지 갤러리 열기": "Open image gallery",
  "이미지 닫기": "Close image",
  "이미지 목록": "Image list",
  "이미지 확대·축소": "Image zoom",
  "이전 이미지": "Previous image",
  "첨부 이미지": "Attached images",
  "첨부 이미지 목록": "Attached image list",
  축소: "Zoom out",
  "화면 맞춤": "Fit to screen",
  확대: "Zoom in",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
