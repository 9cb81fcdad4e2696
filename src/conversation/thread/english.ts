/**
 * English texts under their Korean originals; merged into Texts below, their keys become part of
 * that type.
 */
export const english = {
  "답글 더 보기": "Show more replies",
  "답글을 불러오는 중…": "Loading replies…",
  "메시지 스레드": "Message thread",
  스레드: "Thread",
  "스레드 닫기": "Close thread",
  "스레드에 답글": "Reply in thread",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
