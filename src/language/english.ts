/**
 * Maps Korean texts, exactly as the code writes them, to their English, and tells the type checker
 * which texts those are. The object is fetched as a chunk of its own and copied into the map that
 * translations are looked up in; until then a text shows in Korean. A key therefore has to equal
 * its use down to spaces and punctuation: "다시 시도" finds "Try again", "다시 시도." finds nothing.
 */
export const english = {
  "AI 결과가 없습니다.": "The AI sent no result.",
  "AI 응답 한도를 초과했습니다.": "The answer is too long.",
  "AI 응답을 해석하지 못했습니다.": "The answer could not be read.",
  "API 키에는 공백·줄바꿈을 사용할 수 없습니다.": "An API key has no spaces or line breaks.",
  "JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다.": "Only JPEG, PNG, or WebP images are supported.",
  "STUN/TURN 주소 형식 또는 포트가 올바르지 않습니다.": "A STUN or TURN address or its port is not valid.",
  "개인정보 처리방침": "Privacy policy",
  긴급: "Urgent",
  "다시 시도": "Try again",
  닫기: "Close",
  "더 보기": "Load more",
  도움말: "Help",
  "드래그하여 너비 조절 · 두 번 클릭하면 기본 너비": "Drag to resize · double-click for the default width",
  라이선스: "Licenses",
  로그인: "Sign in",
  "로그인 중…": "Signing in…",
  "로컬 계정": "Local account",
  "로컬 계정 가입": "Local account sign-up",
  "로컬 계정으로 로그인": "Sign in with a local account",
  "방금 전": "just now",
  복사됨: "Copied",
  "불러오는 중…": "Loading…",
  "브라우저에서 이미지를 처리할 수 없습니다.": "This browser could not process the image.",
  비밀번호: "Password",
  "서비스 약관": "Terms of service",
  "서비스 정보": "About this service",
  "스포일러 보기": "Show spoiler",
  "스포일러 숨기기": "Hide spoiler",
  아이디: "Username",
  "아이디 또는 비밀번호가 올바르지 않습니다.": "The username or password is incorrect.",
  "로그인이 만료되었습니다. 다시 로그인하세요.": "Your sign-in has expired. Sign in again.",
  "앱과 웹의 계정 또는 팀이 일치하지 않습니다. 앱을 다시 열어 주세요.":
    "The app and this page are signed in to different accounts or teams. Reopen the app.",
  "앱의 보안 세션 상태가 올바르지 않습니다.": "The app’s secure session is not valid.",
  "앱의 보안 세션을 확인하지 못했습니다.": "Could not verify the app’s secure session.",
  "앱의 인증 모듈을 불러오지 못했습니다. 최신 Android 앱으로 업데이트해 주세요. 작성 중인 내용은 유지됩니다.":
    "The app authentication module could not be loaded. Update the Android app. Your draft is preserved.",
  "앱의 전송함 저장소를 열지 못했습니다. 최신 Android 앱으로 업데이트한 뒤 다시 시도해 주세요. 앱 데이터는 삭제하지 마세요.":
    "The app could not open its outbox storage. Update the Android app and try again. Do not clear app data.",
  "요약 없음": "No summary",
  "요청을 처리하지 못했습니다.": "Could not complete the request.",
  "원본 이미지는 10MB 이하여야 합니다.": "The source image must be 10 MB or smaller.",
  "응답 스트림이 없습니다.": "The server sent no answer.",
  이메일: "Email",
  "이미지를 변환하지 못했습니다.": "The image could not be converted.",
  "작업 공간을 준비하는 중…": "Preparing your workspace…",
  "저장되지 않은 변경 사항을 버릴까요?": "Discard unsaved changes?",
  "아직 저장하고 있습니다. 지금 나가면, 저장하지 못했을 때 변경 사항이 사라집니다. 나갈까요?":
    "Your changes are still being saved. If you leave now and that fails, they are lost. Leave?",
  중요: "Important",
  "처리 중…": "Processing…",
  "첨부 파일": "Attachments",
  취소: "Cancel",
  "클릭하여 복사": "Click to copy",
  "표시 이름": "Display name",
  "회의 서버는 경로·인증 정보가 없는 HTTPS 주소로 입력하세요.":
    "Enter the meeting server as an HTTPS address without a path or credentials.",
};

/**
 * An interface can extend a named object type but not a `typeof` expression, hence the alias. Its
 * values are plain `string`, so two tables may hold the same key without a type conflict.
 */
type English = typeof english;
/**
 * Merges this table's keys into Texts and so into KnownText: `t("닫기")` compiles without an English
 * argument, while a text in no table is a type error. This exists for the type checker alone and
 * loads nothing.
 */
declare module "./texts" {
  interface Texts extends English {}
}
