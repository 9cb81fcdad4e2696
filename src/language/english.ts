export const english = {
  "개인정보 처리방침": "Privacy policy",
  "다시 시도": "Try again",
  도움말: "Help",
  라이선스: "Licenses",
  "서비스 약관": "Terms of service",
  "서비스 정보": "About this service",
  이메일: "Email",
  "처리 중…": "Processing…",
  "표시 이름": "Display name",
  닫기: "Close",
  "저장되지 않은 변경 사항을 버릴까요?": "Discard unsaved changes?",
};

type English = typeof english;
declare module "./texts" {
  interface Texts extends English {}
}
