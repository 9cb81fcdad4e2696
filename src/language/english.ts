export const english = {
  "개인정보 처리방침": "Privacy policy",
  구성원: "Member",
  "구성원으로 변경": "Make channel member",
  긴급: "Urgent",
  닫기: "Close",
  "더 보기": "Load more",
  도움말: "Help",
  "드래그하여 너비 조절 · 두 번 클릭하면 기본 너비": "Drag to resize · double-click for the default width",
  라이선스: "Licenses",
  "링크 복사": "Copy link",
  "방금 전": "just now",
  복사됨: "Copied",
  "불러오는 중…": "Loading…",
  "서비스 약관": "Terms of service",
  "서비스 정보": "About this service",
  "앱과 웹의 계정 또는 팀이 일치하지 않습니다. 앱을 다시 열어 주세요.":
    "The app and this page are signed in to different accounts or teams. Reopen the app.",
  "앱의 보안 세션 상태가 올바르지 않습니다.": "The app’s secure session is not valid.",
  "앱의 보안 세션을 확인하지 못했습니다.": "Could not verify the app’s secure session.",
  "앱의 인증 모듈을 불러오지 못했습니다. 최신 Android 앱으로 업데이트해 주세요. 작성 중인 내용은 유지됩니다.":
    "The app authentication module could not be loaded. Update the Android app. Your draft is preserved.",
  "앱의 전송함 저장소를 열지 못했습니다. 최신 Android 앱으로 업데이트한 뒤 다시 시도해 주세요. 앱 데이터는 삭제하지 마세요.":
    "The app could not open its outbox storage. Update the Android app and try again. Do not clear app data.",
  "업데이트 받기": "Download update",
  역할: "role",
  "요약 없음": "No summary",
  "요청을 처리하지 못했습니다.": "Could not complete the request.",
  이메일: "Email",
  "작업 공간을 준비하는 중…": "Preparing your workspace…",
  중요: "Important",
  "채널 관리자": "Channel admin",
  "채널 관리자로 지정": "Make channel admin",
  "채널에서 내보내기": "Remove from channel",
  "처리 중…": "Processing…",
  "첨부 파일": "Attachments",
  취소: "Cancel",
  "표시 이름": "Display name",
};

type English = typeof english;
declare module "./texts" {
  interface Texts extends English {}
}
