/**
 * Pairs the Korean wording of the mail settings with its English translation. The Korean sentence
 * is itself the key, so it has to match the text used in code character for character, punctuation
 * included: the message that connectImapAccount throws for an incomplete form is the last key
 * here. The type of this object then flows into the shared Texts interface, so a new entry here
 * widens that interface without another list to maintain.
 */
export const english = {
  "Google 계정 연결": "Link a Google account",
  "Google 연결은 시스템 관리자의 OAuth 설정이 필요합니다.":
    "For Google, a system administrator has to set up OAuth first.",
  "Google에서 계정 선택 및 권한 허용하기": "Choose your account and grant access at Google",
  "IMAP 계정 연결": "Link an IMAP account",
  "IMAP 및 SMTP 연결 설정": "IMAP and SMTP connection",
  "Pellora에 저장된 이 계정의 초안·메일 사본을 지웁니다. 원래 메일 서버의 메일은 유지됩니다.":
    "This deletes the drafts and copies of mail that Pellora keeps for this account. The mail on its server stays.",
  "STARTTLS (필수)": "STARTTLS (required)",
  "계정 표시 이름": "Name of the account",
  "계정을 저장했습니다. 서버 연결과 최근 30일의 메일을 확인하고 있습니다.":
    "Account saved. Checking the connection and the mail of the last 30 days.",
  "기본 편지함 지정": "Choose the standard folders",
  "동기화 재개": "Resume syncing",
  "동기화 중지": "Pause syncing",
  "메일 계정 연결": "Link a mail account",
  "메일 날짜 기준 최대 365일 보관 · 메일함 용량 제한 없음. 기간이 지난 Pellora 사본만 정리하며 원본 메일은 삭제하지 않습니다.":
    "Mail is kept for up to 365 days, however much there is. Only Pellora’s copies are cleared then, never the original mail.",
  "메일도 Pellora에서 함께": "Your mail in Pellora, too",
  "받는 메일 서버 · IMAP": "Incoming mail · IMAP",
  "보내는 메일 서버 · SMTP": "Outgoing mail · SMTP",
  "보안 연결": "Security",
  "비밀번호 / 앱 비밀번호": "Password or app password",
  "비밀번호는 서버에 암호화하여 저장합니다. 2단계 인증을 사용하는 서비스는 앱 비밀번호가 필요할 수 있습니다.":
    "The server keeps passwords encrypted. Services with two-step verification may need an app password.",
  "새 메일 알림": "Notify me of new mail",
  "서버의 실제 폴더를 선택합니다. 메일을 삭제하거나 이동하지 않습니다.":
    "Choose among the server’s own folders. No mail is deleted or moved.",
  "여러 메일 계정을 연결하고, 답장과 전달을 대화처럼 이어가세요.":
    "Link several mail accounts, and reply and forward as easily as you chat.",
  "연결 및 메일 가져오기": "Link and fetch mail",
  "연결 설정 저장 중…": "Saving the connection…",
  "연결 해제": "Unlink",
  "연결 해제 및 사본 삭제": "Unlink and delete copies",
  "연결을 마친 뒤 이 화면으로 돌아오세요. 계정 목록이 자동으로 갱신됩니다.":
    "Come back here afterwards. The list of accounts updates by itself.",
  "연결한 메일은 본인만 볼 수 있습니다. 팀을 바꿔도 유지됩니다.":
    "Only you can see your mail. It stays when you change teams.",
  "이메일 주소": "Email address",
  "이메일·서버 주소·포트·계정·비밀번호를 모두 확인해 주세요.":
    "Check the email address, servers, ports, usernames and passwords.",
};

/**
 * Without "as const" the values are typed as plain strings. Rewording a translation therefore
 * leaves this type as it is, while adding, renaming or removing a key changes it.
 */
type English = typeof english;
/**
 * Merges the keys into the interface of the other module at compile time. The declaration produces
 * no code, so it does not hand the translations themselves to anybody at runtime.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
