/*
 * Turns changes of the battle's state into sound effects. A shot is heard through timers, one for
 * each cue still to come, counted from the server's time; moves, turns, the countdown and the
 * result are played as soon as a watcher reports them. Whether sound is switched on is checked
 * both when a shot is booked and when an effect is due. Stopping has to clear the timers as well
 * as the watchers, since booked cues would otherwise still play.
 */
import type { TankBattleState } from "../../../contracts/tank-battle";
import type { Core } from "../../../core/core";
import { impactFeedback } from "../playback/impact-feedback";
import { pathTimes } from "../playback/timeline";
import { isResultShown, secondsLeft } from "../session/situation";
import { battleState, type TankBattle } from "../session/tank-battle";
import { battleResult, turnStatus } from "../turn-status";
import type { SoundEffect } from "./effects";
import { tankSound } from "./sound";

/** A launch that is longer ago is not heard any more. */
const latestLaunchMs = 300;

interface Cue {
  effect: SoundEffect;
  /** In milliseconds from now. */
  inMs: number;
  strength?: number;
}

/** What is still to be heard of the shot that is playing. */
export function listShotCues(game: TankBattleState, now: number): Cue[] {
  const { shot } = game;
  if (!shot) return [];
  const elapsed = now - shot.startedAt;
  if (elapsed < 0 || elapsed >= shot.duration) return [];
  return shot.paths.flatMap((path, index) => {
    const { launch, impact } = pathTimes(shot, index);
    const { kind, strength } = impactFeedback(game, index);
    // A path with a `stage` gets no launch sound. For the others, a launch at 0 still counts at
    // 300 milliseconds but not at 301.
    const isHeardLeaving = !path.stage && elapsed - launch <= latestLaunchMs;
    const cues: Cue[] = [];
    if (isHeardLeaving) {
      // A launch that has just passed gives a negative delay: at 200 milliseconds a launch at 0
      // gives -200, which becomes 0 and plays at once.
      cues.push({ effect: shot.teleport ? "teleport" : "fire", inMs: Math.max(0, launch - elapsed) });
    }
    if (path.impact && impact > elapsed) cues.push({ effect: kind, inMs: impact - elapsed, strength });
    return cues;
  });
}

/** The tank that has driven since the state before, if it is still the same turn. */
function findMover(game: TankBattleState | null, before: TankBattleState | null) {
  if (game?.status !== "playing" || game.id !== before?.id || game.round !== before.round) return undefined;
  return game.players.find((player) => {
    const was = before.players.find(({ accountId }) => accountId === player.accountId);
    // Less fuel tells driving from any other change of place. A negative x before or after rules
    // the player out.
    return was && was.x >= 0 && player.x >= 0 && was.x !== player.x && player.fuel < was.fuel;
  });
}

/** Lets what happens in the battle be heard, until the returned function is called. */
export function startSoundCues(core: Core): () => void {
  let timers: ReturnType<typeof setTimeout>[] = [];
  let before: TankBattleState | null = null;
  const play = (...sound: Parameters<ReturnType<typeof tankSound.get>["player"]["effect"]>) => {
    const { player, isOn } = tankSound.get(core);
    if (isOn) player.effect(...sound);
  };

  const playShot = () => {
    // Cleared before the checks below, so that cues of an earlier shot also fall silent when the
    // shot is gone or the sound is off.
    for (const timer of timers) clearTimeout(timer);
    const { game, clockOffset } = battleState.get(core);
    if (!game?.shot || !tankSound.get(core).isOn) return;
    const { playersBefore, shooterId } = game.shot;
    // If the shooter is not found this is undefined, and the player's default tank, the scout, is
    // used for the sound.
    const tank = playersBefore.find(({ accountId }) => accountId === shooterId)?.tank;
    timers = listShotCues(game, Date.now() + clockOffset).map(({ effect, inMs, strength }) =>
      setTimeout(() => play(effect, tank, strength), inMs),
    );
  };

  const modeOf = ({ game, accountId, now }: TankBattle) => turnStatus(game, accountId, now, core.t).mode;
  const playTurn = () => {
    if (modeOf(battleState.get(core)) === "mine") play("turn");
  };
  const countDown = (seconds: number) => {
    // Sounds at 3, 2 and 1 seconds, not at 0, and through `playTurn` just in the person's own
    // turn.
    if (seconds >= 1 && seconds <= 3) playTurn();
  };
  const playResult = (isShown: boolean) => {
    const { game, accountId } = battleState.get(core);
    if (!isShown || !game) return;
    // A draw has no jingle of its own and borrows that of the turn.
    play(({ win: "win", loss: "lose", draw: "turn" } as const)[battleResult(game, accountId, core.t).tone]);
  };

  const stops = [
    battleState.watch(
      core,
      ({ game }) => game,
      (game) => {
        // The comparison must come before `before` is replaced, or the state would be compared
        // with itself and no mover found.
        const mover = findMover(game, before);
        if (mover) play("move", mover.tank);
        before = game;
      },
    ),
    battleState.watch(core, ({ game }) => game?.shot?.id, playShot),
    battleState.watch(core, (battle) => `${battle.game?.round} ${modeOf(battle)}`, playTurn),
    battleState.watch(core, secondsLeft, countDown),
    battleState.watch(core, isResultShown, playResult),
    tankSound.watch(
      core,
      ({ isOn }) => isOn,
      () => {
        // Switching on books again what remains of the shot; switching off makes the same call
        // clear the timers.
        playShot();
        playTurn();
      },
    ),
  ];
  return () => {
    for (const timer of timers) clearTimeout(timer);
    for (const stop of stops) stop();
  };
}
