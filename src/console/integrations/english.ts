/**
 * Pairs the Korean texts of the integration screens with their English wording. The Korean
 * sentence is itself the key: a screen passes it to the translate function, and the declarations
 * below the table add the same keys to the shared Texts interface. A key therefore has to match
 * its use character for character, including spaces and punctuation. For example,
 * `triggerModes.exact` holds "첫 단어 정확히 일치", which reads "Exact first-word match" here. Whoever
 * rewords the Korean in a screen has to reword the key along with it, while the English side can
 * change alone.
 */
export const english = {
  "/ 없이 입력합니다. 제품에 포함된 기본 명령어 이름은 예약되어 있습니다.":
    "Without the slash. The names of built-in commands are reserved.",
  "Collabora Online을 연결해 첨부 문서를 브라우저에서 안전하게 열고 편집합니다.":
    "Connect Collabora Online to open and edit attached documents safely in the browser.",
  "Collabora discovery 연결과 proof key 확인에 실패했습니다.":
    "Could not reach the Collabora discovery or verify its proof key.",
  "Collabora 서버 주소": "Collabora server address",
  "Gmail 리다이렉트 URI": "Gmail redirect URI",
  "Google Cloud의 승인된 리디렉트 URI에 추가하세요. 개인 메일함은 Gmail 읽기·수정·전송 권한을 별도로 요청합니다.":
    "Add this to the authorised redirect URIs in Google Cloud. Personal mailboxes ask separately for permission to read, change and send Gmail.",
  "Google Drive 리다이렉트 URI": "Google Drive redirect URI",
  "Microsoft Drive 리다이렉트 URI": "Microsoft Drive redirect URI",
  "Microsoft 테넌트": "Microsoft tenant",
  "OAuth 애플리케이션 및 서비스 정책": "OAuth apps and allowed services",
  "OAuth 앱은 서버에 한 번 등록하고, 각 사용자는 AI 패널에서 자신의 계정을 직접 연결합니다.":
    "The OAuth app is registered on the server once; people connect their own accounts in the AI panel.",
  "Outlook Mail 리다이렉트 URI": "Outlook Mail redirect URI",
  "Pellora 기본 명령어": "Pellora commands",
  "Pellora 기본 명령어를 확인하고 외부 업무 도구용 명령어를 관리합니다.":
    "See Pellora's own commands and manage those that outside tools answer.",
  "[환경] [버전]": "[environment] [version]",
  "https 주소만 받습니다. 사설·루프백 주소는 허용 목록에 있어야 합니다.":
    "https only. Private and loopback addresses must be on the allow list.",
  "개 편집 동작": "editing actions",
  "개인 메일함 리다이렉트 URI": "Personal mailbox redirect URI",
  "게시할 채널": "Target channel",
  "경로가 없는 HTTPS origin만 허용하며 이 주소 외의 iframe·메시지는 차단합니다.":
    "Only an HTTPS origin without a path. Frames and messages from other addresses are blocked.",
  "공개 채널의 메시지를 외부 주소로 전달합니다. 대화 내용이 조직 밖으로 나갑니다.":
    "Passes messages of public channels on to outside addresses. Conversations leave the organization.",
  "공인 주소로 보내는 웹훅은 이 목록과 무관하게 동작합니다. 이 목록이 여는 것은 사내망 접근뿐입니다.":
    "Webhooks to public addresses work regardless of this list. It only opens the inner network.",
  "관리자가 아웃고잉 웹훅을 중지함": "Outgoing webhooks disabled by an administrator",
  기능: "What it does",
  "기능 사용": "Enabled features",
  "기능별로 필요한 읽기 전용 권한만 요청하며 토큰은 서버에 암호화해 저장합니다. 서비스를 끄면 해당 연결과 파생 색인은 즉시 폐기되며, 다시 켠 뒤 사용자가 재연결해야 합니다.":
    "Each feature asks only for the read-only permissions it needs, and tokens are stored encrypted on the server. Turning a service off removes its connections and what was indexed at once; people have to connect again after it is turned back on.",
  "기본 명령어 검색": "Search built-in commands",
  "끄면 이미 만들어진 통합도 즉시 동작을 멈춥니다.":
    "Turning one off also stops integrations that already exist.",
  "내가 속한 공개 채널만 지정할 수 있습니다.": "Only public channels you belong to can be selected.",
  "내가 속한 채널만 지정할 수 있습니다.": "Only channels you belong to can be selected.",
  "다른 곳에서 이미 삭제되어 목록을 새로 불러왔습니다.":
    "It has already been deleted elsewhere. The list was loaded anew.",
  "다시 사용": "Enable",
  "다이렉트 메시지에서 사용": "Usable in direct messages",
  "등록된 사용자 정의 명령어가 없습니다.": "There are no custom commands.",
  "마지막 사용": "Last used",
  "마지막 전달": "Last delivered",
  "만들었지만 응답이 끊겨 비밀 값을 받지 못했습니다. 목록에서 새로 생긴 항목을 없애고 다시 만드세요.":
    "It was made, but the answer with its secret was lost. Remove the new entry from the list and make it again.",
  "메시지에는 이 이름과 BOT 표시가 함께 보입니다.": "Messages show this name together with a BOT badge.",
  "명령어 만들기": "Create command",
  "명령어 상태를 바꾸지 못했습니다.": "Could not change the command status.",
  "명령어, 사용자, 대화 정보가 form-urlencoded POST로 전송됩니다.":
    "Receives the command, the user and the conversation as a form-urlencoded POST.",
  "명령어를 삭제하지 못했습니다.": "Could not delete the command.",
  "문서 편집 모드": "Document mode",
  "문서 편집기 설정을 불러오지 못했습니다.": "Could not load the document editor settings.",
  "문서 편집기 설정을 저장하지 못했습니다.": "Could not save the document editor settings.",
  "문서 편집기 설정을 저장했습니다.": "Document editor settings saved.",
  "받는 주소": "Destination URL",
  "발급된 토큰이 없습니다.": "No tokens issued.",
  "배포 봇": "Deploy bot",
  "배포 알림": "Deploy notifications",
  "보낼 채널": "Source channel",
  "보안 및 버전 정책": "Security and versions",
  "봇 계정을 만들 수 있습니다. 끄면 기존 봇도 메시지를 보낼 수 없습니다.":
    "Bot accounts can be created. When off, existing bots cannot post either.",
  "봇 만들기": "Create bot",
  "봇 목록": "Bots",
  "봇 목록을 불러오지 못했습니다.": "Could not load the bot list.",
  "봇 상태를 바꾸지 못했습니다.": "Could not change the bot status.",
  "봇 아이디": "Bot handle",
  "봇 추가": "Add a bot",
  "봇과 웹훅을 조직 전체에서 켜고 끕니다.": "Enable or disable bots and webhooks for the whole organization.",
  "봇은 로그인하지 않고 토큰으로만 API를 호출합니다.":
    "Bots never sign in; they call the API with a token only.",
  "봇을 관리하려면 워크스페이스 관리자 권한이 필요합니다.":
    "Managing bots requires workspace administrator rights.",
  "봇을 만들지 못했습니다.": "Could not create the bot.",
  "봇이 API를 호출할 수 있는 토큰을 발급합니다.": "Issues tokens with which bots call the API.",
  "비밀번호 미설정": "No password set",
  "사내 주소 허용 목록": "Allowed internal hosts",
  "사용 안내": "Usage hint",
  "사용 위치": "Where",
  "사용 이력 없음": "Never used",
  "사용 중지됨": "Disabled",
  사용법: "Usage",
  "사용자 연결 허용": "People may connect",
  "사용자 연결 현황": "Connected accounts",
  "사용자 연결을 해제하지 못했습니다.": "Could not disconnect the account.",
  "사용자 연결을 해제했습니다.": "Account disconnected.",
  "사용자 이름 또는 이메일": "Name or email",
  "사용자 정의 명령어 목록": "Custom commands",
  "사용자 정의 명령어 수정": "Edit custom command",
  "사용자 정의 명령어 추가": "Add a custom command",
  "사용자 정의 슬래시 명령어": "Custom slash commands",
  "사용자 정의 슬래시 명령어가 꺼져 있습니다. 아래 Pellora 기본 명령어는 계속 사용할 수 있습니다.":
    "Custom commands are switched off. Pellora's own commands below still work.",
  "사용자·파일·권한에 묶인 단기 토큰과 WOPI proof 서명을 검증합니다.":
    "Short-lived tokens bound to person, file and permission, and WOPI proof signatures, are verified.",
  "사용자가 개인 계정으로 연결할 수 있는 Google·Microsoft 서비스를 관리합니다.":
    "Choose which Google and Microsoft services people can connect with their own accounts.",
  "생성자 정보 없음": "Creator unknown",
  "서명 키는 지금 한 번만 보입니다. 요청을 받는 서버에 저장하세요.":
    "The signing key is shown once. Store it on the server that receives the requests.",
  "쉼표로 구분합니다. 비우면 모든 도메인을 허용합니다.":
    "Separate with commas. Leave empty to allow every domain.",
  "쉼표로 구분합니다. 비워 두면 채널의 모든 메시지를 내보냅니다.":
    "Comma separated. Leave empty to forward every message in the channel.",
  "슬래시 명령어를 관리하려면 워크스페이스 관리자 권한이 필요합니다.":
    "Managing slash commands requires workspace administrator rights.",
  "슬래시 명령어를 불러오지 못했습니다.": "Could not load slash commands.",
  "슬래시 명령어를 저장하지 못했습니다.": "Could not save the slash command.",
  "아웃고잉 웹훅은 사설·루프백 주소로 요청을 보내지 않습니다. 여기에 적은 호스트만 예외로 허용합니다.":
    "Outgoing webhooks never reach private or loopback addresses, except for the hosts listed here.",
  "아웃고잉 웹훅을 불러오지 못했습니다.": "Could not load outgoing webhooks.",
  "아직 봇이 없습니다.": "No bots yet.",
  "아직 웹훅이 없습니다.": "No webhooks yet.",
  연결: "Connections",
  "연결 성공": "Connected",
  "연결된 사용자 계정이 없습니다.": "Nobody has connected an account.",
  "연속 실패": "Consecutive failures",
  "영문 소문자, 숫자, . _ - 만 사용합니다. 나중에 바꿀 수 없습니다.":
    "Lowercase letters, digits, dot, underscore and hyphen only. This cannot be changed later.",
  "온라인 문서 보기·편집": "Viewing and editing documents",
  "온라인 보기 및 편집": "Viewing and editing online",
  "외부 시스템이 URL 하나로 지정한 채널에 메시지를 올립니다.":
    "An external system posts to a fixed channel with a single URL.",
  "외부 시스템이 지정한 채널에 메시지를 보낼 수 있습니다.":
    "Outside systems can post to the chosen channels.",
  "외부 업무 도구로 전송되는 사용자 정의 명령어만 켜고 끕니다. Pellora 기본 명령어는 항상 사용할 수 있습니다.":
    "Only concerns custom commands sent to outside tools. Pellora's own commands always work.",
  "외부 커넥터 설정을 저장하지 못했습니다.": "Could not save the connector settings.",
  "요청 주소": "Request URL",
  "요청 주소를 사용할 수 없습니다. https 공인 주소이거나 허용 목록에 있어야 합니다.":
    "That request URL is not allowed. Use a public https address, or add the host to the allow list.",
  "웹훅 만들기": "Create webhook",
  "웹훅 목록": "Webhooks",
  "웹훅 상태를 바꾸지 못했습니다.": "Could not change the webhook status.",
  "웹훅 추가": "Add a webhook",
  "웹훅 표시 이름 변경 허용": "Allow webhook display name override",
  "웹훅을 관리하려면 워크스페이스 관리자 권한이 필요합니다.":
    "Managing webhooks requires workspace administrator rights.",
  "웹훅을 만들지 못했습니다.": "Could not create the webhook.",
  "웹훅을 삭제하지 못했습니다.": "Could not delete the webhook.",
  "웹훅이 임의의 이름으로 게시할 수 있습니다. 구성원 사칭에 쓰일 수 있어 기본은 꺼짐입니다.":
    "Webhooks can post under any name. This could be used to impersonate members, so it is off by default.",
  "이 URL은 지금 한 번만 보입니다. 창을 닫으면 다시 볼 수 없습니다.":
    "This URL is shown once. Close this and it cannot be seen again.",
  "이 봇의 활성 토큰이 한도에 도달했습니다. 쓰지 않는 토큰을 먼저 폐기하세요.":
    "This bot has reached its active token limit. Revoke an unused token first.",
  "이 서명 키는 지금 한 번만 보입니다. 받는 쪽에 설정하세요.":
    "This signing key is shown once. Configure it on the receiving side.",
  "이 웹훅이 임의의 이름으로 게시할 수 있습니다. 구성원 사칭에 쓰일 수 있습니다.":
    "This webhook may post under any name, which can be used to impersonate a member.",
  "이 주소로는 보낼 수 없습니다. https 공인 주소이거나 허용 목록에 있어야 합니다.":
    "That destination is not allowed. Use a public https address, or add the host to the allow list.",
  "이 토큰은 지금 한 번만 보입니다. 창을 닫으면 다시 볼 수 없습니다.":
    "This token is shown once. Close this and it cannot be seen again.",
  "이름 변경 허용": "Name override on",
  "이미 사용 중인 명령어입니다.": "This command already exists.",
  "이미 사용 중인 봇 아이디입니다.": "That bot handle is already in use.",
  "인커밍 웹훅을 불러오지 못했습니다.": "Could not load incoming webhooks.",
  "작성 권한이 있는 사용자만 새 버전을 저장합니다.": "Only people who may post can save new versions.",
  "작성창에서 바로 사용하며 수정·삭제할 수 없습니다.":
    "Written in the composer. They cannot be changed or deleted.",
  "재시도 종료": "Retries exhausted",
  "저장된 값 유지": "Keep the stored value",
  "저장된 비밀번호 삭제": "Delete the stored secret",
  "전달 이력": "Delivery history",
  "전달 이력 없음": "Never delivered",
  "전달 이력을 불러오지 못했습니다.": "Could not load the delivery history.",
  전달됨: "Delivered",
  "정확히 일치는 deploy가 deployment에 반응하지 않는 안전한 기본값입니다.":
    "Exact matching is the safe default: deploy does not trigger on deployment.",
  "지원 문서를 열 수 있지만 변경할 수 없습니다.": "Supported documents can be opened, not changed.",
  "지원 형식": "Supported formats",
  "채널 또는 DM 접근 권한이 사라지면 기존 편집 세션도 즉시 사용할 수 없습니다.":
    "Whoever loses access to the conversation loses the open editor at once.",
  "채널 선택": "Select a channel",
  "채널과 DM의 현재 참여 권한을 모든 WOPI 요청에서 다시 확인합니다.":
    "Every WOPI request checks anew who is in the channel or direct message.",
  "채널에서 사용": "Usable in channels",
  "채널의 모든 메시지": "Every message in the channel",
  "첨부파일 다운로드만 제공합니다.": "Attachments can only be downloaded.",
  "첫 단어 접두사 일치": "First-word prefix match",
  "첫 단어 정확히 일치": "Exact first-word match",
  "최근 연결 100개를 표시하며 이름 또는 이메일로 검색할 수 있습니다.":
    "Shows the latest 100 connections; search by name or email.",
  "캘린더 리다이렉트 URI": "Calendar redirect URI",
  "캘린더 연결 설정을 불러오지 못했습니다.": "Could not load the connector settings.",
  "클라이언트 ID": "Client ID",
  "클라이언트 비밀번호": "Client secret",
  "클라이언트 비밀번호 저장됨": "Client secret stored",
  "클라이언트 비밀번호는 8자 이상이어야 합니다.": "The client secret must have at least 8 characters.",
  "토큰 끝 4자": "Token ends with",
  "토큰 발급": "Issue token",
  "토큰을 발급하지 못했습니다.": "Could not issue the token.",
  "토큰을 폐기하지 못했습니다.": "Could not revoke the token.",
  "통합 관리에서 봇 계정이 꺼져 있습니다. 기존 봇도 동작하지 않습니다.":
    "Bot accounts are switched off in Integration Management. Existing bots are stopped too.",
  "통합 관리에서 봇 토큰이 꺼져 있어 새 토큰을 발급할 수 없습니다.":
    "Bot tokens are switched off in Integration Management, so no new token can be issued.",
  "통합 관리에서 아웃고잉 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.":
    "Outgoing webhooks are switched off in Integration Management. Existing webhooks are stopped too.",
  "통합 관리에서 인커밍 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.":
    "Incoming webhooks are switched off in Integration Management. Existing webhooks are stopped too.",
  "통합 관리에서 전역 스위치를 먼저 켜야 합니다.":
    "The organization-wide switch must be turned on in Integration Management first.",
  "통합 설정을 저장하지 못했습니다.": "Could not save integration settings.",
  "트리거 단어": "Trigger words",
  "트리거 방식": "Trigger mode",
  "파일은 Pellora가 직접 스트리밍하며 MinIO 자격 증명과 사전 서명 URL을 노출하지 않습니다.":
    "Pellora streams the files itself and never reveals MinIO credentials or presigned URLs.",
  "편집 저장마다 새 버전과 편집자·시각을 기록하며 이전 버전 복구도 새 버전으로 남깁니다.":
    "Every save becomes a new version with its editor and time, and so does restoring an earlier one.",
  폐기: "Revoke",
  "표시 이름 변경 허용": "Allow display name override",
  "한 줄에 하나씩 입력합니다. 비워 두면 사내 주소로는 전혀 나가지 않습니다.":
    "One a line. When empty, nothing reaches inner addresses.",
  해제: "Disconnect",
  "해제 중…": "Disconnecting…",
  "허용 이메일 도메인": "Allowed email domains",
  "허용 이메일 도메인은 example.com처럼 입력하고, 같은 도메인은 한 번만 적어 주세요.":
    "Enter allowed domains like example.com, each of them once.",
  "허용 호스트": "Allowed hosts",
  확인했습니다: "Got it",
};

/**
 * An interface cannot extend `typeof english` directly, so the type needs a name first. It is
 * derived from the table, which keeps the two from drifting apart: adding or removing an entry
 * above changes the type with it. As the table is not declared `as const`, its values are typed as
 * plain string; the type knows the exact keys but not the English wording, so correcting a
 * translation changes no type. It also means that an empty or wrong translation goes unnoticed by
 * the compiler, and that numbers in the wording, such as the 8 characters of a client secret, are
 * tied to no constant.
 */
type English = typeof english;
/**
 * This adds to the module at that path instead of declaring a new one, which works because this
 * file has an export and so counts as a module itself. The path is relative to this file and has
 * to be corrected when either of them moves. The block exists for the type checker alone and
 * leaves nothing behind at run time: it makes the keys known, but the wording reaches a reader
 * through the exported `english` object, which has to be handed to the translation separately.
 */
declare module "../../language/texts" {
  // The body is empty because merging does the work: this declaration joins the Texts interface of
  // that module, and the keys come in through `extends`. For example, "봇 만들기" becomes a property
  // of Texts with the type string. Other tables can add theirs in the same way, and a key that
  // occurs in two of them is accepted as long as its type is the same in both. The types then say
  // nothing about which wording wins, so a shared key had better read the same everywhere.
  interface Texts extends English {}
}
