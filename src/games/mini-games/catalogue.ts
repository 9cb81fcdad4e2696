import type { ChannelMember } from "../../contracts/conversations";
import type { MiniGameKind } from "../../contracts/mini-games";
import type { Core } from "../../core/core";
import type { KnownText } from "../../language/texts";
import { keysOf } from "../../lib/keys-of";
import { askForDrawingQuiz } from "../drawing-quiz/drawing-quiz";
import { openTankBattle } from "../tank/open-tank-battle";

interface GameTexts {
  readonly title: KnownText;
  readonly description: KnownText;
  readonly caption?: KnownText;
}

/** A game in which the server draws lots. */
export type LotGame = GameTexts & { readonly kind: MiniGameKind };

/** A game with a screen of its own. */
type SharedGame = GameTexts & {
  readonly kind: "tank_battle" | "drawing_quiz";
  readonly open: (core: Core) => void;
};

/** Its picture bears the name of its kind; `scripts/mini-game-pictures.ts` draws it. */
export type MiniGame = LotGame | SharedGame;

/** What people play together. */
export const sharedGames: readonly SharedGame[] = [
  {
    kind: "tank_battle",
    title: "탱크 대전",
    description: "바람을 읽고, 한 발에 승부를 걸어요.",
    caption: "2~6인 · 컴퓨터와 1:1",
    open: openTankBattle,
  },
  {
    kind: "drawing_quiz",
    title: "그림 퀴즈",
    description: "직접 그리고 대화창에서 정답을 맞혀요.",
    caption: "그리며 맞히는 실시간 퀴즈",
    open: askForDrawingQuiz,
  },
];

const lotGames: Readonly<Record<MiniGameKind, GameTexts>> = {
  ladder: { title: "사다리 타기", description: "어느 길이 당첨일까요?" },
  winner_picker: { title: "당첨 뽑기", description: "행운의 주인공을 골라요." },
  wheel: { title: "돌림판", description: "빙글빙글, 선택은 돌림판에." },
  team_split: { title: "팀 나누기", description: "함께할 팀을 고르게 나눠요." },
  order_picker: { title: "순서 뽑기", description: "누가 먼저 할지 정해요." },
  fortune_cookie: { title: "포춘 쿠키", description: "오늘의 작은 행운을 열어요." },
};

/** What chance decides at once. */
export const quickGames: readonly LotGame[] = keysOf(lotGames).map((kind) => ({ kind, ...lotGames[kind] }));

const tooManyMembers = 40;

/** The server draws lots for at most 39; everybody in the conversation counts. */
export function hasTooManyMembers(members: readonly ChannelMember[]): boolean {
  return members.length >= tooManyMembers;
}
