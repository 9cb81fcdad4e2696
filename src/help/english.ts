/**
 * Gives the English for the help texts, keyed by the Korean itself. Its type is merged into
 * `Texts`, so a new entry here extends that interface too.
 */
export const english = {
  "Pellora 변경 이력": "Pellora changelog",
  "Pellora 사용 설명서": "Pellora user guide",
  "버그 수정만 보기": "Bug fixes only",
  "변경 내용·날짜·커밋 번호 검색": "Search changes, dates or commit ids",
  "변경 이력 검색": "Search the changelog",
  "변경 이력 닫기": "Close changelog",
  "변경 이력 보기": "Changelog view",
  "이 빌드에는 변경 이력의 일부만 들어 있습니다.": "This build holds only a part of the changelog.",
  "주요 변경": "Highlights",
  코어: "Core",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
