/**
 * Gives the English for the Korean texts of the direct message dialog, and merges its keys into
 * the shared `Texts` interface.
 */
export const english = {
  "그룹 이름": "Group name",
  "나를 포함해 최대 8명까지 대화할 수 있습니다.": "A conversation can have up to 8 people including you.",
  "대화 시작": "Start conversation",
  "받는 사람": "To",
  "새 대화": "New conversation",
  "선택 사항": "Optional",
  "예: 디자인 협업": "e.g. Design collaboration",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
