export const english = {
  거절: "Decline",
  "내 화면": "My video",
  마이크: "Microphone",
  "상대방 화면": "Their video",
  수락: "Accept",
  "음성 통화": "Audio call",
  카메라: "Camera",
  통화: "Call",
  "통화 종료": "End call",
  "화상 통화": "Video call",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
