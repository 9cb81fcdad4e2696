import {
  TankAction,
  type TankBattleState,
  type TankLogEntry,
  TankReplay,
  type TankReplayEnvelope,
} from "../../../contracts/tank-battle";
import { applyTankInput } from "./apply-input";
import { isRulesGame, type RulesGame, TankRefusal } from "./game";

/** Plays a logged input again. */
function repeatInput(game: RulesGame, { actor, userId, displayName, at, input }: TankLogEntry): RulesGame {
  const seat = game.players.find(({ accountId }) => accountId === actor);
  const value: unknown = JSON.parse(input);
  const action = value === null ? null : TankAction.parse(value);
  return applyTankInput(game, seat ?? { accountId: actor, userId, displayName }, action, at);
}

function takeRulesGame(game: TankBattleState): RulesGame {
  if (!isRulesGame(game)) throw new Error("These rules never ran this game");
  return game;
}

/** Plays a game again from its first state and its log. */
export function replayTankLog(initial: TankBattleState, records: readonly TankLogEntry[]): TankBattleState {
  return records.reduce(repeatInput, takeRulesGame(initial));
}

function sortFields(_: string, value: unknown): unknown {
  if (typeof value !== "object" || !value || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)));
}

/** The one text of a state, equal on every device. What only led to the state stays out. */
export function canonicalTankJson(state: TankBattleState): string {
  const gdd = state.gdd && { ...state.gdd, initial: undefined, log: [] };
  return JSON.stringify({ ...state, gdd }, sortFields);
}

async function hash(text: string): Promise<string> {
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text));
  return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, "0")).join("");
}

/** How long the page may stand still while a game is played again. */
const longestStepMs = 12;

/**
 * Plays a replay again and gives it back only if it comes to the same end as on the server; `see` gets every state
 * from the first to the last.
 */
export async function verifyTankReplay(
  { data }: TankReplayEnvelope,
  see: (game: RulesGame) => void = () => {},
): Promise<TankReplay> {
  const replay = TankReplay.parse(JSON.parse(data));
  let game = takeRulesGame(replay.initial);
  see(game);
  let restedAt = performance.now();
  for (const entry of replay.records) {
    game = repeatInput(game, entry);
    see(game);
    if (performance.now() - restedAt < longestStepMs) continue;
    await new Promise((resolve) => setTimeout(resolve));
    restedAt = performance.now();
  }
  if ((await hash(canonicalTankJson(game))) !== replay.finalHash) {
    throw new TankRefusal("브라우저 리플레이 결과가 서버와 다릅니다.");
  }
  return replay;
}
