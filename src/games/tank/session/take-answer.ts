import type { TankBattleResponse, TankBattleState } from "../../../contracts/tank-battle";
import { tankKinds } from "../engine/tank-kinds";
import { turnInwards } from "../turn-inwards";
import { findMe, isHeld, shownTank } from "./situation";
import type { TankBattle } from "./tank-battle";

/** Whether the battle on the screen stays there although the server has answered with another state. */
function keepsShown({ game: shown, supersededId }: TankBattle, answered: TankBattleState | null): boolean {
  if (!shown) return false;
  if (!answered) return true;
  if (answered.id === shown.id) return answered.revision <= shown.revision;
  // Colleagues may gather for the next battle while somebody still looks at how this one ended.
  return shown.status === "finished" && shown.id !== supersededId;
}

/** Brings the aim in line with what has become of the person's tank. */
function adjustAim(battle: TankBattle, before: TankBattle): Partial<TankBattle> {
  const { game, item } = battle;
  const me = findMe(battle);
  if (!game || !me) return {};
  const was = findMe(before);
  const hasMoved = game.id !== before.game?.id || game.round !== before.game.round || me.x !== was?.x;
  const { minAngle, maxAngle } = tankKinds[shownTank(battle)];
  const angle = isHeld(battle, "lockAngle") ? (me.effects?.angle ?? minAngle) : battle.angle;
  const power = isHeld(battle, "lockPower") ? (me.effects?.power ?? 50) : undefined;
  return {
    ...(game.round === 1 && hasMoved && { direction: turnInwards(game, game.players, me) }),
    ...(power !== undefined && { power, powerTarget: power }),
    angle: Math.min(maxAngle, Math.max(minAngle, angle)),
    item: item && me.inventory && !me.inventory.includes(item) ? null : item,
  };
}

/** Closes what would keep the person from playing: the question about leaving ends with its battle, a replay with the next start. */
function clearField({ game: before }: TankBattle, game: TankBattleState | null): Partial<TankBattle> {
  if (game?.id === before?.id && game?.status === before?.status) return {};
  return { isLeaving: false, ...(game?.status === "playing" && { isReplayOpen: false }) };
}

/** What was refused in an earlier turn, as nothing could be done any more, is not true of the person's next one. */
function forgetRefusal({ game, accountId, failure }: TankBattle, before: TankBattle): Partial<TankBattle> {
  const isNextTurn = game?.round !== before.game?.round && game?.players[game.turn]?.accountId === accountId;
  return isNextTurn && failure?.of === "acting" ? { failure: undefined } : {};
}

/** What an answer of the server changes; `localNow` is this device's time when it came. */
export function takeAnswer(
  battle: TankBattle,
  { game, serverNow }: TankBattleResponse,
  localNow: number,
): Partial<TankBattle> {
  // A slow answer tells of what was before the one that has overtaken it.
  if (serverNow < battle.answeredAt) return {};
  const clock = {
    answeredAt: serverNow,
    clockOffset: serverNow - localNow,
    now: serverNow,
    isLoading: false,
  };
  if (keepsShown(battle, game)) return clock;
  const after = { ...battle, game };
  return {
    ...clock,
    game,
    ...clearField(battle, game),
    ...adjustAim(after, battle),
    ...forgetRefusal(after, battle),
  };
}
