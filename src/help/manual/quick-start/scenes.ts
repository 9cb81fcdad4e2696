/** A picture of the client and what is said of it, at a place in the tour's own pixels. */
interface Scene {
  readonly key: string;
  readonly title: string;
  readonly caption: string;
  readonly screen: string;
  readonly left: number;
  readonly top: number;
}

export const framesPerSecond = 30;
export const framesPerScene = 180;

/** A scene's note has come in full by then. */
const settledFrame = 25;

const first: Scene = {
  key: "panel",
  title: "Pellora 소개",
  caption: "대화 옆에서 AI 도우미가 지난 이야기를 찾아 답합니다.",
  screen: "ai-assistant",
  left: 1250,
  top: 310,
};

export const scenes: readonly Scene[] = [
  first,
  {
    key: "layout",
    title: "화면 구성",
    caption: "왼쪽부터 팀, 대화 목록, 대화 순서입니다.",
    screen: "channel",
    left: 560,
    top: 160,
  },
  {
    key: "login",
    title: "로그인",
    caption: "회사 계정으로 들어갑니다.",
    screen: "login",
    left: 700,
    top: 390,
  },
  {
    key: "onboarding",
    title: "첫 방문",
    caption: "사이드바의 + 버튼에서 받은 팀 초대를 확인합니다.",
    screen: "channel",
    left: 135,
    top: 270,
  },
  {
    key: "team",
    title: "팀 바꾸기",
    caption: "왼쪽 끝의 버튼을 누르면 다른 팀으로 옮겨 갑니다.",
    screen: "channel",
    left: 135,
    top: 270,
  },
  {
    key: "channel",
    title: "채널 찾기",
    caption: "목록에서 고르고, 채널 정보에서 성격을 확인합니다.",
    screen: "channel-info",
    left: 135,
    top: 450,
  },
  {
    key: "dm",
    title: "다이렉트 메시지",
    caption: "사이드바 아래쪽에서 사람을 골라 둘만의 대화를 엽니다.",
    screen: "direct-message",
    left: 140,
    top: 670,
  },
  {
    key: "compose",
    title: "메시지 보내기",
    caption: "작성창에 쓰고 Enter로 보냅니다.",
    screen: "composer",
    left: 650,
    top: 760,
  },
  {
    key: "search",
    title: "검색과 빠른 이동",
    caption: "두 글자만 입력해도 메시지, 파일, 메일을 찾습니다.",
    screen: "search",
    left: 930,
    top: 95,
  },
  {
    key: "alert",
    title: "알림 설정",
    caption: "받을 알림과 쉬는 시간을 여기에서 정합니다.",
    screen: "profile",
    left: 1320,
    top: 310,
  },
];

/** The scene of a frame, and how far it has come in it. */
export function findScene(frame: number): { scene: Scene; index: number; local: number } {
  const index = Math.min(Math.floor(frame / framesPerScene), scenes.length - 1);
  return { scene: scenes[index] ?? first, index, local: frame % framesPerScene };
}

/** Where the tour begins for those whom a link sends to a scene; without one, at the first. */
export function findFirstFrame(key: string | null): number {
  const index = scenes.findIndex((scene) => scene.key === key);
  return Math.max(index, 0) * framesPerScene + settledFrame;
}
