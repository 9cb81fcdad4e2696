import { english as conversation } from "../conversation/english";
import { english as core } from "../core/english";
import { english as panels } from "../panels/english";

export const english = {
  ...core,
  ...conversation,
  ...panels,
  "대화로 돌아가기": "Back to the conversation",
  "드래그하여 패널 너비 조절": "Drag to resize the panel",
  "서비스 알림": "Service notices",
  "아직 사용할 수 없는 화면입니다.": "This screen is not available yet.",
  "업무 도구": "Work tools",
  "우측 패널 너비 조절": "Resize the right panel",
  "주소가 가리키는 화면이 이 버전에는 없습니다.": "This version has no screen at that address.",
  "채널 패널 너비 조절": "Resize the channel list",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
