/**
 * Gives the English wording for the Korean texts of the mail search, and merges their keys into
 * the shared Texts interface through its type.
 */
export const english = {
  "내 메일만 검색 · 최근 365일 · 스팸·휴지통 제외":
    "Only your own mail · last 365 days · without spam and trash",
  "메일 검색 중…": "Searching mail…",
  "메일 결과 더 보기": "More mail",
  "메일을 검색하지 못했습니다.": "Your mail could not be searched.",
  "일치하는 메일이 없습니다.": "No mail matches.",
  "저장된 메일의 제목·발신자·본문을 검색합니다.": "The search covers subject, sender and text of saved mail.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
