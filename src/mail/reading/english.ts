/**
 * Maps each Korean text to what stands for it in English, the Korean text itself being the key.
 * `markRead` hands one of these keys to `core.t`, so a wording changed there has to change here,
 * too.
 */
export const english = {
  "(텍스트 본문 없음)": "(No text)",
  "답장과 전달은 이메일로 발송됩니다.": "Replies and forwards go out as email.",
  "대화 전체 보관": "Archive the conversation",
  "대화 전체를 휴지통으로 이동": "Move the conversation to the trash",
  "라벨 (여러 개 선택 가능)": "Labels (as many as you like)",
  "라벨 적용": "Apply labels",
  "다음 메일": "Next mail",
  "메일 대화": "Conversation",
  "메일 대화를 불러오는 중…": "Loading the conversation…",
  "메일 본문을 가져오는 중…": "Fetching the mail…",
  "메일 분류 및 추가 작업": "File the mail, and more",
  "메일 접기": "Collapse",
  "메일 펼치기": "Expand",
  목록: "List",
  "받는 사람:": "To:",
  "본문을 아직 가져오지 못했습니다. 계정 연결 상태를 확인하고 다시 시도하세요.":
    "The mail could not be fetched yet. Check the account’s connection and try again.",
  "서식 있는 원문 보기": "Show formatting",
  "스팸으로 이동": "Move to spam",
  "외부 이미지 표시 (발신자가 열람을 알 수 있음)":
    "Show images from outside (the sender can tell that you have read it)",
  "이 메일 삭제": "Delete this mail",
  "이 메일에 AI 사용": "Ask AI about this mail",
  "이름 변경할 라벨 또는 폴더": "Label or folder to rename",
  "이전 메일": "Previous mail",
  "읽음 처리가 아직 진행 중입니다. 전송 대기함에서 처리 상태를 확인할 수 있습니다.":
    "Marking as read is still under way. The outbox shows how far it is.",
  "참조:": "Cc:",
  "첨부파일 준비 중…": "Preparing the file…",
  "첨부파일 준비가 지연되고 있습니다. 다시 눌러 주세요.": "Preparing the file takes long. Press again.",
  "텍스트로 보기": "Show as text",
  "폴더로 이동": "Move to folder",
  "현재 목록의 다음 메일": "Next mail in this list",
  "현재 목록의 이전 메일": "Previous mail in this list",
  "휴지통에서 복원": "Restore from trash",
};

/**
 * The keys are exact in this type while the values are plain strings: an English wording can
 * change without touching it, a key cannot.
 */
type English = typeof english;
/**
 * Merges the keys into the `Texts` of that module, which thereby need not be listed there a second
 * time.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
