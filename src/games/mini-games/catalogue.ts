import type { ChannelMember } from "../../contracts/conversations";
import type { MiniGameKind } from "../../contracts/mini-games";
import type { KnownText } from "../../language/texts";

export interface MiniGame {
  readonly kind: MiniGameKind | "tank_battle" | "drawing_quiz";
  readonly title: KnownText;
  readonly description: KnownText;
  readonly caption?: KnownText;
}

/** What people play together. */
export const sharedGames: readonly MiniGame[] = [
  {
    kind: "tank_battle",
    title: "탱크 대전",
    description: "바람을 읽고, 한 발에 승부를 걸어요.",
    caption: "2~6인 · 컴퓨터와 1:1",
  },
  {
    kind: "drawing_quiz",
    title: "그림 퀴즈",
    description: "직접 그리고 대화창에서 정답을 맞혀요.",
    caption: "그리며 맞히는 실시간 퀴즈",
  },
];

/** What chance decides at once. */
export const quickGames: readonly MiniGame[] = [
  { kind: "ladder", title: "사다리 타기", description: "어느 길이 당첨일까요?" },
  { kind: "winner_picker", title: "당첨 뽑기", description: "행운의 주인공을 골라요." },
  { kind: "wheel", title: "돌림판", description: "빙글빙글, 선택은 돌림판에." },
  { kind: "team_split", title: "팀 나누기", description: "함께할 팀을 고르게 나눠요." },
  { kind: "order_picker", title: "순서 뽑기", description: "누가 먼저 할지 정해요." },
  { kind: "fortune_cookie", title: "포춘 쿠키", description: "오늘의 작은 행운을 열어요." },
];

/** A game in which the server draws lots. */
export type LotGame = MiniGame & { readonly kind: MiniGameKind };

export function isLotGame(game: MiniGame): game is LotGame {
  return game.kind !== "tank_battle" && game.kind !== "drawing_quiz";
}

const tooManyMembers = 40;

/** The server draws lots for at most 39; everybody in the conversation counts. */
export function hasTooManyMembers(members: readonly ChannelMember[]): boolean {
  return members.length >= tooManyMembers;
}
