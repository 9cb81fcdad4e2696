/**
 * Holds the English wording for texts of the Android part, keyed by the Korean text itself, and
 * adds those keys to the shared `Texts` interface. A key therefore has to match the Korean text in
 * the code character for character.
 */
export const english = {
  "내용 복사": "Copy text",
  "로그인 중…": "Signing in…",
  "로컬 계정으로 로그인": "Sign in with a local account",
  "보관함에서 삭제": "Remove from outbox",
  비밀번호: "Password",
  "서버 주소": "Server address",
  아이디: "Username",
  "아이디 또는 비밀번호가 올바르지 않습니다.": "The username or password is incorrect.",
  "오프라인 전송 대기 중": "Waiting to send when connected",
  "이 글을 전송 실패 보관함에서 삭제할까요?": "Remove this message from the failed outbox?",
  "인증 방식": "Authentication mode",
  "전송 실패 보관함": "Messages that could not be sent",
  "전송함에 보관된 글이 있거나 전송함 상태를 확인하지 못했습니다. 계속하면 보관된 글과 대기 중인 전송이 삭제됩니다. 계속할까요?":
    "There are saved messages, or the outbox status is unknown. Continuing deletes saved messages and pending sends. Continue?",
  "전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요.":
    "The outbox could not be checked. Reconnect and try again.",
  "최신 Android 앱 다운로드": "Download the latest Android app",
  "클립보드에 복사하지 못했습니다. 내용을 직접 선택해 복사하세요.":
    "Copy failed. Select the text and copy it manually.",
};

type English = typeof english;
/**
 * Declaration merging: the keys are taken from the table's own type, so a new entry above is added
 * to `Texts` without a second list to maintain.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
