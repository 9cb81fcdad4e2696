import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import { tankBattleConstants } from "../engine/constants";
import { chargePower } from "../figures";
import { driveTank, fireCharged, turnBarrel } from "../session/aiming";
import { canAim, isMyTurn } from "../session/situation";
import { battleState } from "../session/tank-battle";
import type { Control } from "./control-settings";

interface Controls {
  /** What is held down, by a key or a button. */
  held: readonly Control[];
  isShiftDown: boolean;
  /** When the charge began, by the clock of the frames. */
  chargedFrom: number | undefined;
  /** Of the charge, up to 100. */
  power: number;
  /** Of the last charged shot. */
  lastPower: number | undefined;
  isMoving: boolean;
  nextMoveAt: number;
  nextTurnAt: number;
  frame: number | undefined;
}

/** What the person holds down: to drive, to turn the barrel, and to charge the shot that leaves on release. */
export const tankControls = new FeatureState<Controls>(() => ({
  held: [],
  isShiftDown: false,
  chargedFrom: undefined,
  power: 0,
  lastPower: undefined,
  isMoving: false,
  nextMoveAt: 0,
  nextTurnAt: 0,
  frame: undefined,
}));

/** A full charge leaves by itself. */
const fullChargeMs = tankBattleConstants.chargeCycleMs / 2;
const moveEveryMs = 170;
const turnEveryMs = 45;

export function isCharging({ chargedFrom }: Pick<Controls, "chargedFrom">): boolean {
  return chargedFrom !== undefined;
}

/** Whether it is the person's turn at this very moment, and not only when the clock was last drawn. */
function isTurnOpen(core: Core): boolean {
  const battle = battleState.get(core);
  return canAim(battle) && isMyTurn(battle, Date.now() + battle.clockOffset);
}

function requestFrame(core: Core): void {
  if (tankControls.get(core).frame !== undefined) return;
  const frame = requestAnimationFrame((time) => {
    tankControls.patch(core, { frame: undefined });
    runFrame(core, time);
  });
  tankControls.patch(core, { frame });
}

export function pressControl(core: Core, control: Control): void {
  const { held, isMoving, chargedFrom } = tankControls.get(core);
  const battle = battleState.get(core);
  if (!canAim(battle) || held.includes(control)) return;
  const turnsBarrel = control === "ArrowUp" || control === "ArrowDown";
  if (chargedFrom !== undefined || !(turnsBarrel || isTurnOpen(core))) return;
  const now = performance.now();
  if (control === "Space") {
    if (battle.isBusy || isMoving) return;
    tankControls.patch(core, { held: [], chargedFrom: now, power: 0 });
  } else tankControls.patch(core, { held: [...held, control] });
  // At once: a key may be up again before the next frame.
  runFrame(core, now);
}

export function releaseControl(core: Core, control: Control): void {
  const { held, chargedFrom } = tankControls.get(core);
  tankControls.patch(core, { held: held.filter((other) => other !== control) });
  if (control === "Space" && chargedFrom !== undefined) void releaseCharge(core, chargedFrom);
}

async function releaseCharge(core: Core, chargedFrom: number): Promise<void> {
  const power = chargePower(performance.now() - chargedFrom);
  tankControls.patch(core, { chargedFrom: undefined, power });
  if (battleState.get(core).isBusy || !isTurnOpen(core)) return;
  if (await fireCharged(core, power)) tankControls.patch(core, { lastPower: power });
}

/** Lets go of everything, and of a charge without a shot. */
export function cancelControls(core: Core): void {
  const { frame } = tankControls.get(core);
  if (frame !== undefined) cancelAnimationFrame(frame);
  tankControls.patch(core, { held: [], chargedFrom: undefined, frame: undefined });
}

async function move(core: Core, direction: -1 | 1): Promise<void> {
  battleState.patch(core, { direction });
  tankControls.patch(core, { isMoving: true });
  const hasMoved = await driveTank(core, direction);
  tankControls.patch(core, ({ held }) => ({
    isMoving: false,
    held: hasMoved ? held : held.filter((control) => control !== "ArrowLeft" && control !== "ArrowRight"),
  }));
}

function runFrame(core: Core, time: number): void {
  const { held, chargedFrom, isMoving, isShiftDown, nextMoveAt, nextTurnAt } = tankControls.get(core);
  const battle = battleState.get(core);
  if (!canAim(battle) || (chargedFrom !== undefined && !isTurnOpen(core))) {
    cancelControls(core);
    return;
  }
  if (chargedFrom !== undefined) {
    const power = chargePower(time - chargedFrom);
    tankControls.patch(core, { power });
    if (time - chargedFrom >= fullChargeMs) releaseControl(core, "Space");
    else requestFrame(core);
    return;
  }
  const drives = held.includes("ArrowLeft") ? -1 : held.includes("ArrowRight") ? 1 : undefined;
  if (drives && time >= nextMoveAt && !isMoving && !battle.isBusy && isTurnOpen(core)) {
    tankControls.patch(core, { nextMoveAt: time + moveEveryMs });
    void move(core, drives);
  }
  const turns = held.includes("ArrowUp") ? 1 : held.includes("ArrowDown") ? -1 : undefined;
  if (turns && time >= nextTurnAt) {
    tankControls.patch(core, { nextTurnAt: time + turnEveryMs });
    turnBarrel(core, isShiftDown ? turns * 5 : turns);
  }
  if (held.length > 0) requestFrame(core);
}
