/**
 * Maps the Korean texts of the mailbox, which serve as their own keys, to the English ones. The
 * type of this same object then extends the app-wide `Texts`, so keys are declared here once.
 */
export const english = {
  "계정 추가 및 관리": "Add and manage accounts",
  "나만 보기": "Only you",
  "라벨 및 폴더": "Labels and folders",
  "라벨 만들기": "New label",
  "라벨 또는 폴더 만들기": "New label or folder",
  "먼저 계정을 선택하세요": "Choose an account first",
  "메일 AI 도우미": "Mail assistant",
  "메일 계정 및 편지함": "Mail accounts and folders",
  "메일 계정 선택": "Mail account",
  "메일 폴더 패널 너비 조절": "Resize the folder pane",
  "메일함 연동 설정": "Mailbox settings",
  "모든 계정": "All accounts",
  "받은 편지함": "Inbox",
  변경: "Change",
  "서버 임시 보관함": "Drafts on the server",
  "안내 닫기": "Close notice",
  "요청을 등록했습니다. 메일 서버에 반영하고 있습니다.": "Noted. The mail server is being told.",
  "워크스페이스 메뉴 열기": "Open the workspace menu",
  "전송 대기함": "Outbox",
  "편지함 메뉴": "Folders",
  "편지함 메뉴 열기": "Show folders",
  "편지함 메뉴 접기": "Hide folders",
  "폴더 만들기": "New folder",
};

type English = typeof english;
/**
 * Declaration merging: a key removed here also vanishes from `Texts`.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
