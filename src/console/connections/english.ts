/**
 * Gives the English for Korean sentences of the connection pages, with the Korean sentence itself
 * as the key. At run time console-english.ts collects the export `english` from each file called
 * english.ts and merges them into one table, so both names have to stay. At compile time the lines
 * at the end add the keys to the `Texts` interface. Keys must match the pages' texts to the
 * letter: "입력 내용을 확인하세요." and "입력 내용을 확인해 주세요." are two entries with the same English. Sentences
 * with numbers in them, such as the count of running meetings, are not listed, since the page
 * passes their English along itself.
 */
export const english = {
  "/회의 또는 /meeting 명령으로 회의 카드를 만들 수 있습니다. 끄면 새 카드 생성만 차단하며, 기존 카드의 호스트 시작·참여·기록 조회와 진행 중인 회의는 유지됩니다. MiroTalk 사이트의 직접 회의 생성에는 적용되지 않습니다.":
    "People share meeting cards with /회의 or /meeting. Turning this off only stops new cards; existing cards, their records, and meetings in progress stay. Meetings made on the MiroTalk site itself are not affected.",
  "API 키가 설정되어 있습니다.": "An API key is stored.",
  "Android 및 향후 iOS 앱의 서버 로그인 정책과 준비 상태를 관리합니다.":
    "Manage server login policy and readiness for Android and future iOS apps.",
  "MiroTalk API 키": "MiroTalk API key",
  "Pellora에서 새 그룹 회의 만들기": "Create group meetings from Pellora",
  "STUN 서버 주소": "STUN servers",
  "TURN 비밀번호": "TURN password",
  "TURN 비밀번호 입력": "Enter the TURN password",
  "TURN 사용자명": "TURN user name",
  "TURN 서버 주소": "TURN servers",
  "개발 모드": "Development mode",
  "경로 없이 HTTPS 주소를 입력하세요. 주소를 변경하면 새 서버의 API 키도 입력해야 합니다. 기존 회의 카드·기록은 새 서버로 이전되지 않으며, 이전 주소의 카드는 이 설정으로 조회할 수 없습니다.":
    "An HTTPS address without a path. A new address needs the new server's API key. Existing cards and records do not move to the new server and cannot be looked up from here.",
  "관리 콘솔에 저장한 설정을 사용 중입니다.": "The settings saved in this console are in force.",
  "관리 콘솔에서 저장한 설정을 사용 중입니다.": "The settings saved in this console are in force.",
  "그룹 화상회의 설정을 저장했습니다. 전체 팀에 바로 적용됩니다.":
    "Group meeting settings saved. They apply to all teams at once.",
  "기록 기능이 적용된 회의 서버는 전체 채팅·생성된 전사를 종료 후 90일간 암호화 보관하고 만료 시 자동 삭제합니다. 생성자·실제 참가자 중 현재 채널·DM에 접근할 수 있는 사용자만 조회합니다. 비공개 채팅과 음성·영상 원본은 보관하지 않습니다.":
    "A meeting server with records keeps chat and transcripts encrypted for 90 days after the end and then deletes them. Only those who created or joined the meeting and can still open the conversation see them. Private chat, sound and video are never kept.",
  "모바일 동기화": "Mobile synchronization",
  "모바일 로그인": "Mobile login",
  "모바일 로그인을 끄면 기존 모바일 세션과 갱신 토큰도 즉시 폐기됩니다. 웹 및 데스크톱 로그인에는 영향을 주지 않습니다.":
    "Disabling mobile login immediately revokes existing mobile sessions and refresh tokens. Web and desktop sign-in are unaffected.",
  "모바일 앱 설정을 불러오는 중…": "Loading mobile app settings…",
  "모바일 앱 설정을 불러오지 못했습니다.": "Could not load mobile app settings.",
  "모바일 앱 설정을 저장하지 못했습니다.": "Could not save mobile app settings.",
  "모바일 앱 설정을 저장했습니다.": "Mobile app settings saved.",
  "비밀번호가 설정되어 있습니다.": "A password is stored.",
  "비워 두면 현재 키 유지": "Leave empty to keep the current key",
  "새 회의 만들기를 끈 뒤 삭제할 수 있습니다. 삭제하면 기존 회의 상태·기록 조회도 사용할 수 없습니다.":
    "Turn off creating meetings first. Without the key, existing meetings and records cannot be looked up either.",
  "서버 운영자가 모바일 인증 인프라를 먼저 구성해야 합니다. SARNIC_MOBILE_TOKEN_AUTH_ENABLED=true와 PostgreSQL, Redis, 서버 ID, LDAP 또는 OIDC가 필요합니다.":
    "The server operator must configure mobile authentication infrastructure first. SARNIC_MOBILE_TOKEN_AUTH_ENABLED=true, PostgreSQL, Redis, a server ID, and LDAP or OIDC are required.",
  "서버 재시작 없이 반영되며, 열려 있는 앱의 버튼은 최대 30초 내 갱신됩니다.":
    "Changes apply without a restart; open apps follow within 30 seconds.",
  "서버에 설정된 연결 정보를 사용 중입니다. 저장하면 관리 콘솔 설정이 우선합니다.":
    "The server's own connection is in force. Settings saved here take precedence.",
  "선택 사항입니다. 한 줄에 하나씩, 최대 4개까지 입력하세요.": "Optional. One a line, 4 at most.",
  "설정된 API 키가 없습니다.": "No API key is stored.",
  "설정된 비밀번호가 없습니다.": "No password is stored.",
  "설정은 서버 재시작 없이 적용됩니다. 연결 확인은 회의를 생성하지 않습니다.":
    "Changes apply without a restart. Checking the connection creates no meeting.",
  "연결 확인": "Check connection",
  "연결을 확인했습니다.": "Connected.",
  "연결을 확인했습니다. 입력한 설정은 아직 저장하지 않았습니다.":
    "Connected. What you entered is not saved yet.",
  "위 보안·보관 정책은 고정 정책입니다. 1:1 음성·화상 통화는 별도 ‘음성·화상 통화’ 메뉴에서 설정합니다.":
    "These rules are fixed. Calls between two people are set under “Audio and video calls”.",
  "음성 통화 사용": "Audio calls",
  "인증 인프라": "Authentication infrastructure",
  "입력 내용을 확인하세요.": "Check what you have entered.",
  "입력 내용을 확인해 주세요.": "Check what you have entered.",
  "입력하지 않으면 현재 비밀번호 유지": "Leave empty to keep the current password",
  "저장 시 암호화됩니다.": "It is stored encrypted.",
  "저장 시 암호화하며 저장된 키는 화면에 반환하지 않습니다. 키를 바꾸면 회의 서버에도 같은 키가 설정되어 있어야 합니다.":
    "It is stored encrypted and never shown again. The meeting server must have the same key.",
  "저장된 TURN 비밀번호 삭제": "Delete the stored TURN password",
  "저장된 설정을 다시 불러왔습니다.": "The stored settings are back.",
  "전체 팀의 1:1 DM 통화와 연결 서버를 설정합니다. 시스템 관리자만 변경할 수 있습니다.":
    "Set up calls in direct messages and their servers for all teams. Only system administrators can change this.",
  "채널·DM에서 만드는 그룹 회의와 MiroTalk 서버 연결을 설정합니다. 시스템 관리자만 변경할 수 있습니다.":
    "Set up group meetings in conversations and the connection to the MiroTalk server. Only system administrators can change this.",
  "통화 사용 시 필수입니다. 한 줄에 하나씩, 최대 4개까지 입력하세요. TLS 연결은 인증서와 실제 연결 가능한 포트를 확인하세요.":
    "Required for calls. One a line, 4 at most. For TLS, check the certificate and that the port can be reached.",
  "통화 설정을 불러오지 못했습니다. 다시 시도해 주세요.":
    "Could not load the call settings. Please try again.",
  "통화 설정을 저장하지 못했습니다.": "Could not save the call settings.",
  "통화 설정을 저장했습니다. 전체 팀에 적용됩니다.": "Call settings saved. They apply to all teams.",
  "현재 서버에 설정된 값을 불러왔습니다. 저장하면 관리 콘솔의 설정이 우선 적용됩니다.":
    "These are the server's own values. Settings saved here take precedence.",
  "화상 통화 사용": "Video calls",
  "화상 통화에는 음성이 포함됩니다. 설정을 끄면 새 발신·수락부터 차단되며, 이미 연결된 통화는 유지됩니다.":
    "Video calls include sound. Turning this off stops new calls; those under way go on.",
  "활성화하면 등록된 네이티브 앱이 이 서버에서 안전한 모바일 세션을 만들 수 있습니다.":
    "Allow registered native apps to create secure mobile sessions on this server.",
  "회의 기록 조회 기능이 서버에 적용되어 있습니다.": "The server keeps meeting records.",
  "회의 비밀번호는 필수이며 해제할 수 없습니다. Pellora에서 참여하면 로그인한 프로필을 전달합니다.":
    "Every meeting has a password. Whoever joins from Pellora brings their profile along.",
  "회의 생성과 호스트 시작은 로그인한 사용자만 가능합니다. 초대받은 외부 참가자는 계정 로그인 없이 회의 비밀번호로 입장합니다.":
    "Only signed-in people create and start meetings. Invited guests join with the meeting's password, without an account.",
  "회의 서버 주소": "Meeting server address",
  "회의 서버에 설정한 API 키": "The API key of the meeting server",
  "회의 서버에 채팅·전사 기록 조회 기능이 아직 적용되지 않았습니다.":
    "The meeting server does not keep chat and transcripts yet.",
  "회의 설정을 불러오지 못했습니다. 다시 시도해 주세요.":
    "Could not load the meeting settings. Please try again.",
  "회의 설정을 처리하지 못했습니다.": "Could not do that with these meeting settings.",
  "회의 운영 정책": "Rules for meetings",
};

/**
 * An interface cannot extend `typeof english` directly, so the type needs a name first. As the
 * table is declared without `as const`, its keys are kept exactly while the values are plain
 * `string`: rewording an English sentence changes no type, but altering a Korean key does.
 */
type English = typeof english;
/**
 * Adds to the existing module instead of declaring a new one, which works because this file has an
 * export and is thus a module itself. The path is relative to this folder and has to change if the
 * file moves. Nothing of it remains at run time.
 */
declare module "../../language/texts" {
  // Declarations of an interface with the same name merge, so `Texts` gains the Korean keys of
  // this table beside those it has from elsewhere; under another name it would gain none. A key
  // that stands in two such tables is no conflict for the type checker as long as both values are
  // `string`. At run time `Object.assign` then keeps the entry of the table that comes later. The
  // braces are empty because the members all come from `English`.
  interface Texts extends English {}
}
