/**
 * Maps the Korean texts of the shortcuts dialog to their English translations. The Korean text
 * itself is the key, so one reworded in the dialog or its table must be reworded here as well, to
 * the letter. The type of the object is merged into the shared Texts interface below.
 */
export const english = {
  "AI 도우미 열기 또는 닫기": "Open or close AI assistant",
  "macOS에서는 Ctrl 대신 Command 키를 사용할 수 있습니다.":
    "On macOS, you can use the Command key instead of Ctrl.",
  "다음 대화로 이동": "Go to next conversation",
  "다음 읽지 않은 대화로 이동": "Go to next unread conversation",
  "대화 열기": "Open conversations",
  "뒤로 가기": "Go back",
  "마우스 없이 Pellora를 빠르게 탐색하고 메시지를 작성할 수 있습니다.":
    "Navigate Pellora and compose messages quickly without a mouse.",
  "메시지 입력창으로 이동": "Focus message composer",
  "메시지 작성": "Compose messages",
  "메시지 전송": "Send message",
  "브라우저 및 데스크톱 앱": "Browser and desktop app",
  "빠른 채널 변경": "Quick switcher",
  "앞으로 가기": "Go forward",
  "열린 창 닫기": "Close the open dialog",
  "오른쪽 정보 패널 전환": "Toggle right information panel",
  "이전 대화로 이동": "Go to previous conversation",
  "이전 읽지 않은 대화로 이동": "Go to previous unread conversation",
  "채널 정보 패널 열기": "Open channel information",
  "취소 또는 제안 닫기": "Cancel or close suggestions",
  "키보드 단축키 보기": "Show keyboard shortcuts",
  탐색: "Navigation",
  "특정 팀으로 전환": "Switch to a specific team",
  "화면 배율 초기화": "Reset zoom",
  "화면 축소": "Zoom out",
  "화면 확대": "Zoom in",
};

type English = typeof english;
/**
 * Declaration merging adds these keys to what the language module declares. The values are typed
 * as plain strings, so a changed translation does not alter the type.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
