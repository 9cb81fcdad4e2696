/*
 * Turns key events on the whole page into shortcuts, bindings and held controls of the battle. A
 * key press passes through fixed stages: a control waiting for its key comes first, then Escape
 * and Tab, then shortcuts, and last the controls that are held. Only a key that is used is
 * consumed; the others go on to whatever has the focus. Holding is left to the frames of the
 * controls, so a press and its release each need to arrive once.
 */
import type { Core } from "../../../core/core";
import { applyChosenItem, chooseNextItem, chooseWeapon, fireTyped, mayFireTyped } from "../session/aiming";
import { canAim, isInLobby, isInstant, mayAct } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { findControl } from "./control-settings";
import { cancelControls, isCharging, pressControl, releaseControl, tankControls } from "./controls";
import { controlPreferences, rebindControl } from "./preferences";

/** What takes letters and digits for itself. */
const fields = "input, textarea, select, [contenteditable], [role=slider]";
/** What does something else on the keys that play. */
const widgets = `${fields}, summary, a, button:not([data-tank-fire])`;

function isWithin({ target }: KeyboardEvent, selector: string): boolean {
  // The target itself counts too, as closest starts with it.
  return target instanceof Element && target.closest(selector) !== null;
}

function consume(event: KeyboardEvent): void {
  event.preventDefault();
  // The listeners sit on the document in the capture phase, so this keeps the event from ever
  // reaching the focused element.
  event.stopPropagation();
}

/** Does what the key is a shortcut for, if anything. */
function runShortcut(core: Core, event: KeyboardEvent): boolean {
  const battle = battleState.get(core);
  // While a charge grows no shortcut runs, so the weapon and the item stay as they were when it
  // began.
  if (!canAim(battle) || isCharging(tankControls.get(core))) return false;
  // These two come before the check for fields, so they change the weapon even while someone types
  // a number.
  if (event.key === "F3" || event.key === "F4") {
    chooseWeapon(core, event.key === "F3" ? "basic" : "special");
    return true;
  }
  if (event.repeat || isWithin(event, fields)) return false;
  switch (event.code) {
    case "Digit1":
    case "Digit2":
      battleState.patch(core, { ammo: event.code === "Digit1" ? "basic" : "special" });
      return true;
    case "KeyQ":
      // Q and E can never collide with a bound control, since bindKey refuses both.
      return chooseNextItem(core);
    case "KeyE":
      if (!isInstant(battle) || !mayAct(battle)) return false;
      void applyChosenItem(core);
      return true;
    case "Enter":
    case "NumpadEnter":
      // On a button this key presses the button.
      if (isWithin(event, `${widgets}, button`) || !mayFireTyped(battle)) return false;
      void fireTyped(core);
      return true;
    default:
      return false;
  }
}

function handleKeyDown(core: Core, event: KeyboardEvent): void {
  // Every key is swallowed while a control waits for one, Escape included: it cannot be bound, so
  // it ends the wait and leaves the bindings alone.
  if (controlPreferences.get(core).rebinding) {
    consume(event);
    rebindControl(core, event.metaKey || event.ctrlKey ? "" : event.code);
    return;
  }
  const battle = battleState.get(core);
  if (isInLobby(battle) || battle.isReplayOpen) return;
  if (event.key === "Escape") {
    // A battle is never left by accident.
    consume(event);
    // Escape also takes back the question whether to leave.
    battleState.patch(core, { isLeaving: false });
  }
  if (event.key === "Escape" || event.key === "Tab") {
    // A charge is dropped here without a shot. Tab is not consumed, so it still moves the focus.
    cancelControls(core);
    return;
  }
  if (event.ctrlKey || event.metaKey || event.altKey || event.isComposing) return;
  if (runShortcut(core, event)) {
    consume(event);
    return;
  }
  // Shortcuts have had their turn by now, so digits work with the focus on a button, while Space
  // there presses the button instead of charging.
  if (isWithin(event, widgets)) return;
  // Must come before pressControl, which turns the barrel at once: with Shift by 5 degrees,
  // otherwise by 1.
  tankControls.patch(core, { isShiftDown: event.shiftKey });
  const control = findControl(controlPreferences.get(core).bindings, event.code);
  if (!control || !canAim(battle)) return;
  consume(event);
  // Repeats are consumed all the same, or a held arrow or Space would scroll the page.
  if (!event.repeat) pressControl(core, control);
}

function handleKeyUp(core: Core, event: KeyboardEvent): void {
  const { held, chargedFrom } = tankControls.get(core);
  tankControls.patch(core, { isShiftDown: event.shiftKey });
  const control = findControl(controlPreferences.get(core).bindings, event.code);
  // Space is never in held; its charge shows in chargedFrom alone. The focus is not checked here,
  // so a charge still ends when the focus has moved since the press.
  if (!control || !(held.includes(control) || (control === "Space" && chargedFrom !== undefined))) return;
  consume(event);
  releaseControl(core, control);
}

/**
 * Plays by keyboard until the returned function is called. It hears every key before anything else does, wherever the
 * focus is: a button that has been disabled gives it to the page.
 */
export function listenToKeys(core: Core): () => void {
  const keyDown = (event: KeyboardEvent) => handleKeyDown(core, event);
  const keyUp = (event: KeyboardEvent) => handleKeyUp(core, event);
  document.addEventListener("keydown", keyDown, true);
  document.addEventListener("keyup", keyUp, true);
  return () => {
    // Removal needs the same function and the same capture flag as when it was added.
    document.removeEventListener("keydown", keyDown, true);
    document.removeEventListener("keyup", keyUp, true);
  };
}
