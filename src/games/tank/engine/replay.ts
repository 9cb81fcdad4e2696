import {
  TankAction,
  type TankBattleState,
  type TankLogEntry,
  TankReplay,
  type TankReplayEnvelope,
} from "../../../contracts/tank-battle";
import { applyTankInput } from "./apply-input";
import { isRulesGame, type RulesGame } from "./game";

/** Plays a logged input again. */
function repeatInput(game: RulesGame, { actor, userId, displayName, at, input }: TankLogEntry): RulesGame {
  const seat = game.players.find(({ accountId }) => accountId === actor);
  const value: unknown = JSON.parse(input);
  const action = value === null ? null : TankAction.parse(value);
  return applyTankInput(game, seat ?? { accountId: actor, userId, displayName }, action, at);
}

/** Plays a game again from its first state and its log. */
export function replayTankLog(initial: TankBattleState, records: readonly TankLogEntry[]): TankBattleState {
  if (!isRulesGame(initial)) throw new Error("These rules never ran this game");
  return records.reduce(repeatInput, initial);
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

/** Plays a replay again and gives it back only if it comes to the same end as on the server. */
export async function verifyTankReplay({ data }: TankReplayEnvelope): Promise<TankReplay> {
  const replay = TankReplay.parse(JSON.parse(data));
  const final = replayTankLog(replay.initial, replay.records);
  if ((await hash(canonicalTankJson(final))) !== replay.finalHash) {
    throw new Error("브라우저 리플레이 결과가 서버와 다릅니다.");
  }
  return replay;
}
