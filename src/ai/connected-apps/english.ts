/**
 * Holds the English wording for the Korean texts of the connected-apps screens. The Korean
 * sentence itself is the key, so changing a character of it here or at a call of `t` breaks the
 * match between the two. Texts with a number or a name in them cannot be fixed keys; the
 * components pass their English as a second argument, as in `t("최근 30일", "Last 30 days")`. Failure
 * texts are handed to `action.run` in Korean and translated in `useCardAction` only once an action
 * fails. The type of this object feeds the shared `Texts` interface below.
 */
export const english = {
  "AI 질문에서 Google Drive를 선택하면 현재 자료를 조회합니다. 아래 폴더 동기화는 검색 색인을 미리 준비하는 추가 설정입니다.":
    "Choose Google Drive in a question to search its current files. Indexing folders below only prepares the search ahead of time.",
  "AI에서 사용할 Gmail 계정": "Gmail account for the AI",
  "기존 Gmail 인증을 사용합니다. AI 검색에 사용할 라벨과 기간은 다음 단계에서 선택하세요.":
    "Uses your existing Gmail sign-in. Choose labels and a period for the AI search in the next step.",
  대기: "Queued",
  "동기화 기간": "Period to index",
  "동기화 메일 범위": "Indexed mail",
  "동기화 중": "Syncing",
  "동기화 폴더": "Indexed folders",
  "동기화 폴더를 불러오지 못했습니다.": "Could not load the indexed folders.",
  동기화됨: "Ready",
  "동기화를 요청하지 못했습니다.": "Could not start indexing.",
  "라벨 이름으로 필터링하거나 비워 두세요": "Filter by label, or leave empty",
  "메일 폴더 이름으로 필터링하거나 비워 두세요": "Filter by mail folder, or leave empty",
  "메일함 선택": "Choose a mailbox",
  "메일함 연결 상태를 확인하지 못했습니다. 잠시 후 다시 확인합니다.":
    "Could not check your mailboxes. Trying again shortly.",
  "메일함 연결 확인 필요": "Check the mailbox",
  "메일함 연결됨": "Mailbox linked",
  "메일함 연결을 사용하지 못했습니다.": "Could not use this mailbox.",
  "메일함 인증을 함께 사용 중입니다.": "Shares the sign-in of your mailbox.",
  "목록 불러오기": "Load list",
  "목록에서 동기화할 라벨 또는 메일 폴더를 추가하세요.": "Add labels or mail folders from the list.",
  "선택 범위마다 해당 기간의 최신 메일을 최대 2,000개까지 유지하며, 기간을 벗어난 메일은 다음 동기화에서 파생 색인에서 제거됩니다.":
    "Each choice keeps up to 2,000 of the latest mails of this period; older ones leave the index the next time.",
  "연결 상태를 확인해 주세요. 자료 동기화가 중단되어 있습니다.":
    "Please check this connection. Indexing has stopped.",
  "연결 중…": "Connecting…",
  "연결 해제": "Unlink",
  "연결되지 않음": "Not connected",
  "연결은 완료됐습니다. AI 검색에 사용할 라벨·메일함을 선택해 주세요.":
    "Connected. Choose the labels or mail folders that the AI may search.",
  "연결은 완료됐습니다. AI 검색에 사용할 폴더를 추가해 주세요.":
    "Connected. Add the folders that the AI may search.",
  "연결한 캘린더·개인 메일·Google Drive를 AI 질문에 활용합니다. Google Drive는 질문에 맞는 원문을 조회하며, 폴더 동기화는 추가로 설정할 수 있습니다.":
    "The AI answers from the calendars, mail and Google Drive that you connect. Google Drive is searched when you ask; you can index folders as well.",
  "외부 자료 연결을 불러오지 못했습니다.": "Could not load your connections.",
  "외부 자료 연결을 시작하지 못했습니다.": "Could not start connecting.",
  "외부 자료 연결을 해제하지 못했습니다.": "Could not disconnect.",
  "외부 자료 연결을 확인하는 중…": "Checking your connections…",
  "이 메일함을 AI 검색에 사용": "Let the AI search this mailbox",
  "일정 읽기 전용으로 연결되어 있습니다.": "Events can be read.",
  "일정 읽기·쓰기가 허용되어 있습니다.": "Events can be read and changed.",
  "재시도 중": "Retrying",
  "재연결 필요": "Reconnect required",
  "지금 동기화": "Sync now",
  "추가할 폴더 이름 검색": "Search folders to add",
  "캘린더 연결을 시작하지 못했습니다.": "Could not start connecting the calendar.",
  "캘린더 연결을 해제하지 못했습니다.": "Could not disconnect the calendar.",
  "캘린더 인증을 다시 확인해 주세요. 연결 정보가 최신이 아닐 수 있습니다.":
    "Please check the calendar’s sign-in again. What is shown may be out of date.",
  "폴더 연결을 삭제하지 못했습니다.": "Could not delete this folder from the index.",
  "폴더 이름 또는 SharePoint 폴더 링크": "Folder name or SharePoint folder link",
  "폴더를 검색하지 못했습니다.": "Could not search the folders.",
  "폴더를 추가하지 못했습니다.": "Could not add the folder.",
  "검색을 통해 동기화할 폴더를 추가하세요.": "Search for folders to index.",
};

/**
 * An interface can extend a named type but not a `typeof` expression, so this alias is needed.
 */
type English = typeof english;
/**
 * Declaration merging adds the keys above to `Texts` for the type checker only; it puts nothing
 * into a dictionary at run time.
 */
declare module "../../language/texts" {
  // The body stays empty because the members come from `English`. Without `as const` each value
  // has the type `string`, so another dictionary that repeats a key with a string does not
  // conflict.
  interface Texts extends English {}
}
