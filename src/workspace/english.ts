/**
 * Maps the workspace's Korean texts to English. The declaration at the end merges the same keys
 * into Texts for type checking.
 */
export const english = {
  "드래그하여 패널 너비 조절": "Drag to resize the panel",
  "로딩…": "Loading…",
  "서비스 알림": "Service notices",
  "업무 도구": "Work tools",
  "우측 패널 너비 조절": "Resize the right panel",
  "이 팀에서 참여 중인 대화가 없습니다.": "You have no conversations in this team.",
  "채널 목록 닫기": "Close channel list",
  "채널 패널 너비 조절": "Resize the channel list",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
