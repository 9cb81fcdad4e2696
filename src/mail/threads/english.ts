/**
 * Gives the English wording for Korean texts of the mail screens. The Korean text is itself the
 * key, so it has to match the text in the code character for character, and changing it there
 * means changing it here. Sentences with a number in them, such as the count of changed mails, are
 * not listed: their callers hand both languages to t. Two keys may share one wording, as the two
 * for Unstar do.
 */
export const english = {
  " · 동기화 중지됨": " · syncing is paused",
  "365일 보관 범위 도달": "All 365 days are here",
  "계정을 선택하면 이전 메일을 가져올 수 있습니다": "Choose an account to fetch older mail",
  "다음 범위에서 검색을 계속할 수 있습니다.": "Nothing here yet. The search can go on.",
  "라벨 선택": "Choose a label",
  "라벨 추가": "Add label",
  "메일 계정 정보를 확인할 수 없습니다. 목록을 새로고침해 주세요.":
    "This mail’s account could not be confirmed. Refresh the list.",
  "메일 목록": "Mail",
  "메일 목록 작업": "Actions for the list",
  "메일 목록을 불러오는 중…": "Loading mail…",
  "메일 새로고침": "Refresh mail",
  "메일 작업을 처리하고 있습니다…": "Working on your mail…",
  "메일 제목, 발신자 및 본문 검색": "Search subject, sender and text",
  "메일함 변경": "Change of the mailbox",
  "불러온 대화 전체 선택": "Select all loaded conversations",
  "선택한 대화의 모든 메일에 적용됩니다. 삭제한 메일은 휴지통에서 복원할 수 있습니다.":
    "Applies to all mail of the selected conversations. Removed mail can be restored from the trash.",
  "스팸 처리": "Spam",
  "안 읽은 메일": "Unread",
  "연결 직후에는 최근 메일을 가져오는 데 시간이 걸릴 수 있습니다.":
    "Right after linking, fetching recent mail may take a while.",
  "이 편지함에는 메일이 없습니다.": "This folder is empty.",
  "이미 요청한 상태입니다.": "It is so already.",
  "이전 30일 메일 추가로 가져오기": "Fetch another 30 days of mail",
  "이전 30일 메일을 추가로 가져오고 있습니다.": "Fetching another 30 days of mail.",
  "이전 메일 가져오기": "Fetch older mail",
  "읽은 메일": "Read",
  "읽음 상태": "Read or unread",
  "읽음으로 표시": "Mark as read",
  "읽지 않은 메일": "Unread",
  "읽지 않은 메일이 없습니다.": "No unread mail.",
  "작성 중인 메일을 먼저 저장 후 닫아 주세요.": "Save and close the mail that you are writing first.",
  "저장된 본문부터 검색할 수 있습니다. 동기화가 켜진 계정의 본문을 자동으로 가져옵니다.":
    "Saved mail can be searched already. The rest of synced accounts follows by itself.",
  "저장된 초안이 없습니다.": "No saved drafts.",
  "전송 결과 확인 중": "Checking whether it was sent",
  "전송 대기": "Waiting",
  "전송 대기 중인 메일이 없습니다.": "No mail is waiting to be sent.",
  "전송 완료": "Sent",
  "전체 선택": "Select all",
  "제목·발신자·본문 검색": "Search mail",
  "중요 해제": "Unstar",
  "중요 표시 해제": "Unstar",
  "처리 완료": "Done",
  "처리 중": "Under way",
  "추가할 라벨": "Label to add",
  "최근 30일부터 동기화 · 최대 365일 보관 · 메일함 용량 제한 없음":
    "Synced from the last 30 days on · kept for up to 365 days · no limit to its size",
  "폴더 이동": "Move",
  "폴더·라벨 작업은 같은 계정의 메일을 선택해 주세요.": "To file mail, select conversations of one account.",
};

/**
 * Taken from the object, so a new entry above is in the type without further work.
 */
type English = typeof english;
/**
 * Merges these keys into the shared Texts interface by declaration merging, which leaves room for
 * other modules to add theirs; the path has to name the module that declares it.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
