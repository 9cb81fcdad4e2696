/**
 * Holds English texts under their Korean wording and merges those keys into the shared Texts
 * interface for type checking.
 */
export const english = {
  "채널 시작 안내": "Channel introduction",
  "초대받은 구성원만 이 채널의 대화와 파일을 볼 수 있습니다.":
    "Only invited members can see this channel’s conversations and files.",
  "팀 구성원이 이 채널을 찾아 참여하고 함께 대화할 수 있습니다.":
    "Team members can find, join, and participate in this channel.",
  "헤더 설정": "Set header",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
