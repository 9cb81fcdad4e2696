export const english = {
  "관리 방식": "Managed by",
  "대화를 열지 못했습니다.": "Could not open the conversation.",
  "상위 조직": "Parent unit",
  "저장하지 못했습니다.": "Could not save.",
  "조직도를 불러오지 못했습니다.": "Could not load the directory.",
  "주 소속": "Primary unit",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
