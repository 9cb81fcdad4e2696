/**
 * Maps Korean texts to English and merges these keys into the shared Texts type.
 */
export const english = {
  "내 화면": "My video",
  "상대방 화면": "Their video",
  "음성 통화": "Audio call",
  통화: "Call",
  "통화 종료": "End call",
  "화상 통화": "Video call",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
