/**
 * Holds the English for the sign-in, interruption and app-choice screens, keyed by the Korean text
 * that stands in the code. `WebApp` passes it to `withEnglish` together with each of those
 * screens, so it is fetched for them and not with the main bundle. A call such as `t("선택 기억하기")`
 * names the Korean alone and relies on the entry here for "Remember my choice". The types below
 * are derived from the object and add its keys to the shared `Texts`.
 */
export const english = {
  "다른 팀 열기": "Open another team",
  "이 팀의 대화를 더 볼 수 없습니다.": "You can no longer see its conversations.",
  "보내지 않은 글은 여기서만 복사할 수 있습니다.": "What you had not sent can be copied only here.",
  "로그인이 필요합니다": "Please sign in",
  "재설정 링크를 확인하지 못했습니다.": "Could not check the reset link.",
  "가입 링크를 확인하지 못했습니다.": "Could not check the sign-up link.",
  "서버가 응답하지 않습니다. 잠시 후 다시 시도해 주세요.":
    "The server does not answer. Please try again shortly.",
  "12자 이상 입력하세요.": "Use at least 12 characters.",
  "LDAP 로그인 서비스에 연결할 수 없습니다.": "The LDAP sign-in service is unavailable.",
  "Pellora 접근 권한(pellora 역할)이 없습니다. LDAP 관리자에게 권한을 요청하세요.":
    "You do not have the Pellora access role. Ask your LDAP administrator for the pellora role.",
  "Pellora를 불러오지 못했습니다.": "Could not load Pellora.",
  "SSO 또는 LDAP 역할 조회 서비스에 연결할 수 없습니다.": "The SSO or LDAP role service is unavailable.",
  "SSO 로그인을 완료하지 못했습니다. 다시 시도해 주세요.":
    "SSO sign-in could not be completed. Please try again.",
  "SSO로 로그인": "Sign in with SSO",
  "가입 링크 받기": "Get a sign-up link",
  "가입 링크가 올바르지 않거나 만료되었습니다.": "This sign-up link is invalid or has expired.",
  "가입 링크를 확인하는 중…": "Checking the sign-up link…",
  "가입 확인 메일을 보내지 못했습니다. 관리자에게 문의해 주세요.":
    "Could not send the confirmation email. Contact your administrator.",
  "개발 세션을 시작하지 못했습니다. API 상태를 확인해 주세요.":
    "Could not start a development session. Check the API status.",
  "계정 만들기": "Create account",
  "계정 생성 중…": "Creating account…",
  "계정을 만들지 못했습니다. 링크가 만료되었는지 확인해 주세요.":
    "Could not create the account. The link may have expired.",
  "계정이 없는 주소라면 가입 링크를 보냈습니다. 메일함을 확인하세요.":
    "If this address has no account yet, a sign-up link is on its way. Check your inbox.",
  "다른 계정으로 로그인되어 있습니다": "Another account is signed in",
  "데스크톱 앱에서 열거나 이 웹 브라우저에서 계속할 수 있습니다.":
    "Open the desktop app or continue in this web browser.",
  "데스크톱 앱에서 열기": "Open in the desktop app",
  "데스크톱 앱을 여는 중…": "Opening the desktop app…",
  "데스크톱 앱이 열리지 않았나요?": "Did the desktop app fail to open?",
  "등록한 이메일과 비밀번호로 로그인하세요.": "Sign in with your email address and password.",
  "로그인 시도가 너무 많습니다. 잠시 후 다시 시도해 주세요.":
    "Too many sign-in attempts. Please try again later.",
  "로그인이 끝났습니다. 다시 로그인하면 쓰던 글과 화면이 그대로 이어집니다.":
    "Your session has ended. Sign in again to go on where you were, with everything that you were writing.",
  로그인하기: "Sign in",
  "로컬 계정 보안": "Local account security",
  "변경 중…": "Changing…",
  "브라우저에서 보기": "View in browser",
  "비밀번호 변경": "Change password",
  "비밀번호 재설정": "Reset password",
  "비밀번호 확인": "Confirm password",
  "비밀번호가 일치하지 않습니다.": "The passwords do not match.",
  "비밀번호를 변경하지 못했습니다. 링크가 만료되었는지 확인해 주세요.":
    "Could not change the password. The link may have expired.",
  "비밀번호를 변경했습니다. 모든 기존 로그인은 종료되었습니다.":
    "Password changed. You have been signed out everywhere.",
  "비밀번호를 잊으셨나요?": "Forgot your password?",
  "사내 계정": "Company account",
  "사내 계정으로 돌아가기": "Back to company account",
  "사내 통합 인증": "Company single sign-on",
  "새 비밀번호": "New password",
  "새로 불러오기": "Reload",
  "선택 기억하기": "Remember my choice",
  "설치 파일 선택": "Choose an installer",
  "앱을 설치한 뒤 다시 시도할 수 있습니다.": "Install the app, then try opening it again.",
  "앱이 설치되어 있지 않나요?": "Don’t have the app?",
  "여기에 쓰던 글은 그 글을 쓴 계정에 남아 있습니다. 지금 계정으로 쓰려면 새로 불러오세요.":
    "What was being written here stays with the account that wrote it. Reload to go on with the one that is signed in now.",
  "연결할 수 없습니다": "Unable to connect",
  "요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.": "Too many requests. Please try again shortly.",
  "이 페이지는 멈추었습니다": "This page has stopped",
  "이메일 또는 비밀번호가 올바르지 않습니다.": "The email address or password is incorrect.",
  "이메일 소유 확인 후 온보딩 공간에서 시작합니다.":
    "Confirm your email address, then start in the onboarding space.",
  "이미 계정이 있습니다": "I already have an account",
  "재설정 링크가 올바르지 않거나 만료되었습니다.": "This reset link is invalid or has expired.",
  "재설정 링크를 확인하는 중…": "Checking the reset link…",
  "지금 앱 다운로드": "Download the app now",
  "첫 수직 기능": "Development environment",
  "테스트 사용자": "Test user",
  "회사 LDAP 계정으로 로그인하세요.": "Sign in with your company LDAP account.",
  "회사 OIDC가 연결되기 전까지만 사용하는 로컬 전용 세션입니다.":
    "This local-only session is available only before company OIDC is connected.",
  "회사 SSO 계정으로 안전하게 로그인하세요.": "Sign in securely with your company SSO account.",
};

/**
 * Taken from the object itself, so an entry added or removed above changes the type with it, and
 * there is no second list to keep in step. The keys stay exact: a key has to match the text in a
 * call letter for letter, with its spaces and its closing full stop or "…", and whoever rewords
 * the Korean in a screen must reword the key as well. The values are merely `string`, so the
 * compiler does not check the wording of the English.
 */
type English = typeof english;
/**
 * Merges these keys into the `Texts` interface of the language module. This happens in the types
 * alone: it loads nothing, so a key that the compiler knows still has no English at run time until
 * this table has been fetched. Another table may declare the same Korean text without a clash,
 * since both values are of type `string`; the compiler will not notice if their English differs.
 */
declare module "../language/texts" {
  interface Texts extends English {}
}
