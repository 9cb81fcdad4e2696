import { english as conversation } from "../conversation/english";
import { english as core } from "../core/english";
import { english as panels } from "../panels/english";

export const english = {
  ...core,
  ...conversation,
  ...panels,
  "대화로 돌아가기": "Back to the conversation",
  "데스크톱 알림을 표시하려면 브라우저 권한이 필요합니다.":
    "We need your permission to show desktop notifications.",
  "드래그하여 패널 너비 조절": "Drag to resize the panel",
  "서비스 알림": "Service notices",
  "아직 사용할 수 없는 화면입니다.": "This screen is not available yet.",
  "알림 켜기": "Turn on notifications",
  "우측 패널 너비 조절": "Resize the right panel",
  "이 계정의 실시간 연결이 많아 새 연결이 일시 중단되었습니다.":
    "Your account has too many live connections, so this window’s connection is paused.",
  "이 창으로 연결 전환": "Connect this window instead",
  "전환 중…": "Switching…",
  "접속 기기 관리": "Manage signed-in devices",
  "주소가 가리키는 화면이 이 버전에는 없습니다.": "This version has no screen at that address.",
  "채널 패널 너비 조절": "Resize the channel list",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
