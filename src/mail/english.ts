/**
 * English wording shared across mail, such as folder names, common actions and general failures.
 * The Korean text is the key and must match what the screens pass, character for character.
 */
export const english = {
  만들기: "Create",
  보관: "Archive",
  복원: "Restore",
  "사용자 이름": "Username",
  새로고침: "Refresh",
  "서버 주소": "Server address",
  실패: "Failed",
  이름: "Name",
  포트: "Port",
  한국어: "Korean",
  "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요.":
    "The mail server did not take the change. Please try again.",
  "메일 요청을 처리하지 못했습니다. 다시 시도하세요.": "Mail could not do that. Try again.",
  "메일 계정을 불러오는 중…": "Loading your mail accounts…",
  보관함: "Archive",
  "보낸 편지함": "Sent",
  스팸함: "Spam",
  "임시 보관함": "Drafts",
  "폴더 선택": "Choose a folder",
  휴지통: "Trash",
  "(제목 없음)": "(No subject)",
  "(발신자 없음)": "(No sender)",
  "스팸 해제": "Not spam",
  "이동할 폴더": "Folder to move to",
  "이름 변경": "Rename",
  "읽지 않음으로 표시": "Mark as unread",
  "전체 메일": "All mail",
  "중요 표시": "Star",
};

type English = typeof english;
/**
 * Adds these keys to the common Texts interface by declaration merging.
 */
declare module "../language/texts" {
  interface Texts extends English {}
}
