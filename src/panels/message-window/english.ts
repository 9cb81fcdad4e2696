/**
 * Gives the English for this window's Korean texts and adds their keys to the shared `Texts` type.
 */
export const english = {
  "새 메시지를 기다리는 중입니다.": "Waiting for new messages.",
  "알림 대기": "waiting for notifications",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
