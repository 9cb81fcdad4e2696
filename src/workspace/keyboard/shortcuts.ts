import type { Core } from "../../core/core";
import { closeDialog, isDialogOpen } from "../../core/navigation/dialogs";
import { focusComposer } from "../../core/navigation/focus-composer";
import { mayStepAway } from "../../core/navigation/may-leave";
import { findRouteScreen } from "../../core/navigation/route-screen";
import { getKeyLetter } from "../../lib/key-letter";
import { waitOn } from "../../lib/waiting";
import { KeyboardShortcutsDialog, openKeyboardShortcuts } from "../../panels/keyboard-shortcuts/feature";
import { openQuickSwitcher, QuickSwitcherDialog } from "../../panels/switcher/feature";
import { shortcutKeys } from "../../ui/kept-keys";
import { typeFurtherAhead } from "../../ui/typing-ahead";

export type KeyPress = Pick<
  KeyboardEvent,
  | "key"
  | "code"
  | "altKey"
  | "ctrlKey"
  | "metaKey"
  | "shiftKey"
  | "target"
  | "defaultPrevented"
  | "getModifierState"
  | "preventDefault"
>;

/** Gives false when there is nothing to do: the key press is then left to the browser. */
type Action = (core: Core) => unknown;

/** These two dialogs replace each other. While one of them is open, all other shortcuts rest. */
const dialogs: Record<string, Action> = {
  "primary+k": (core) => {
    closeDialog(core, KeyboardShortcutsDialog);
    openQuickSwitcher(core);
  },
  "primary+/": (core) => {
    closeDialog(core, QuickSwitcherDialog);
    openKeyboardShortcuts(core);
  },
};

const general: Record<string, Action> = { "primary+shift+l": focusComposer };

/** Does what a key press anywhere in the window asks the workspace for. */
export function handleGlobalShortcut(core: Core, press: KeyPress): void {
  const name = nameKeyPress(press);
  if (name === undefined || press.defaultPrevented) return;
  // The console covers all that these lead to, and may hold what has not been saved.
  const place = findRouteScreen(core, core.state.view.route.kind)?.place;
  if (place === "page") return;
  // What was typed for a search that is still on its way, and behind it, comes first.
  const sign = shortcutKeys[name];
  if (sign !== undefined && isDialogOpen(core, QuickSwitcherDialog) && typeFurtherAhead(sign)) {
    waitOn();
    press.preventDefault();
    return;
  }
  const isResting = isDialogOpen(core, QuickSwitcherDialog) || isDialogOpen(core, KeyboardShortcutsDialog);
  const action = dialogs[name] ?? (isResting ? undefined : findAction(core, name));
  if (name.includes("arrow") && isTypingTarget(press.target)) return;
  if (action !== undefined) {
    // Most of them lead away from an open dialog; the others open over it.
    const isFree = place !== "dialog" && core.state.view.dialogs.length === 0;
    const mayAct = isFree || name in dialogs || mayStepAway(core);
    if (!mayAct || action(core) !== false) press.preventDefault();
  } else if (!isResting) {
    // Right after the start the part that knows the key may still be on its way.
    core.parts.tell(({ shortcuts }) => shortcuts?.[name]?.(core));
  }
}

function findAction({ parts }: Core, name: string): Action | undefined {
  return (
    general[name] ?? parts.store.getState().find(({ shortcuts }) => shortcuts?.[name])?.shortcuts?.[name]
  );
}

/** The key press as the tables above write it; Ctrl and Cmd are both the primary key. */
function nameKeyPress(press: KeyPress): string | undefined {
  const { altKey, ctrlKey, metaKey, shiftKey } = press;
  const primary = ctrlKey || metaKey;
  // On many keyboards AltGr, which counts as Ctrl and Alt together, writes characters. Some browsers call those two AltGr, too.
  const isWriting = !metaKey && press.getModifierState("AltGraph") && /^[^a-z\d]$/i.test(press.key);
  if (!(primary || altKey) || isWriting) return undefined;
  const modifiers = [primary && "primary", altKey && "alt", shiftKey && "shift"];
  return [...modifiers.filter((modifier) => modifier !== false), nameKey(press)].join("+");
}

function nameKey({ key, code }: KeyPress): string {
  if (code === "Slash" || key === "/") return "/";
  if (code === "Period") return ".";
  return getKeyLetter({ key, code }) ?? /^Digit(\d)$/.exec(code)?.[1] ?? key.toLowerCase();
}

/** Whether the arrow keys already have a meaning there. */
function isTypingTarget(target: EventTarget | null): boolean {
  return target instanceof Element && target.matches(":read-write, select");
}
