/**
 * Translates this folder's Korean text and adds its key to the shared `Texts`.
 */
export const english = {
  "이 메시지를 삭제하면 대화에 참여한 모든 사람에게서 사라집니다. 되돌릴 수 없습니다.":
    "Deleting removes this message for everyone in the conversation. This cannot be undone.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
