/**
 * Maps the Korean texts about drafts to their English wording and merges these keys into the
 * shared text type.
 */
export const english = {
  "메시지를 작성하다 대화를 이동하면 여기에 자동으로 보관됩니다.":
    "Messages you leave unfinished are saved here automatically.",
  "저장된 초안이 없습니다.": "No saved drafts.",
  "초안 삭제": "Delete draft",
  "초안을 선택하면 원래 대화의 작성창에서 이어서 작성할 수 있습니다.":
    "Select a draft to continue writing in its original conversation.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
