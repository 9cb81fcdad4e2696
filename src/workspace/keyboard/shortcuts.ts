import type { Core } from "../../core/core";
import { closeDialog, isDialogOpen } from "../../core/navigation/dialogs";
import { focusComposer } from "../../core/navigation/focus-composer";
import { navigate, openConversation } from "../../core/navigation/navigate";
import { getShownChannel } from "../../core/navigation/view";
import { switchToTeam } from "../../core/team/teams";
import { getKeyLetter } from "../../lib/key-letter";
import { wrapIndex } from "../../lib/list-order";
import { buildQuickSwitcherEntries, type QuickSwitcherEntry } from "../../lib/quick-switcher";
import { buildNewDirectMessagePath, buildSettingsPath } from "../../lib/routes";
import { toggleInfo } from "../../panels/info/feature";
import { KeyboardShortcuts, openKeyboardShortcuts } from "../../panels/keyboard-shortcuts/feature";
import { openQuickSwitcher } from "../../panels/switcher/open-switcher";
import { QuickSwitcher } from "../../panels/switcher/QuickSwitcher";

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

/** These act at any time. */
const dialogs: Record<string, Action> = {
  "primary+k": (core) => {
    closeDialog(core, KeyboardShortcuts);
    openQuickSwitcher(core);
  },
  "primary+/": (core) => {
    closeDialog(core, QuickSwitcher);
    openKeyboardShortcuts(core);
  },
};

/** These rest while one of those dialogs is open. */
const actions: Record<string, Action> = {
  "primary+shift+k": (core) => navigate(core, buildNewDirectMessagePath()),
  "primary+shift+a": (core) => navigate(core, buildSettingsPath("profile")),
  "primary+shift+l": focusComposer,
  "primary+alt+i": toggleInfoPanel,
  "primary+.": toggleInfoPanel,
  "alt+arrowdown": (core) => step(core, 1),
  "alt+arrowup": (core) => step(core, -1),
  "alt+shift+arrowdown": (core) => step(core, 1, true),
  "alt+shift+arrowup": (core) => step(core, -1, true),
};
for (let position = 1; position <= 9; position++) {
  actions[`primary+alt+${position}`] = (core) => openTeamAt(core, position);
}

/** Does what a key press anywhere in the window asks the workspace for. */
export function handleGlobalShortcut(core: Core, press: KeyPress): void {
  const name = nameKeyPress(press);
  if (name === undefined || press.defaultPrevented) return;
  const isResting = isDialogOpen(core, QuickSwitcher) || isDialogOpen(core, KeyboardShortcuts);
  const action = dialogs[name] ?? (isResting ? undefined : findAction(core, name));
  if (action === undefined || (name.includes("arrow") && isTypingTarget(press.target))) return;
  if (action(core) !== false) press.preventDefault();
}

function findAction({ features }: Core, name: string): Action | undefined {
  return actions[name] ?? features.find(({ shortcuts }) => shortcuts?.[name])?.shortcuts?.[name];
}

/** The key press as the tables above write it; Ctrl and Cmd are both the primary key. */
function nameKeyPress(press: KeyPress): string | undefined {
  const { altKey, ctrlKey, metaKey, shiftKey } = press;
  const primary = ctrlKey || metaKey;
  // On many keyboards AltGr, which counts as Ctrl and Alt together, writes characters.
  if (!(primary || altKey) || press.getModifierState("AltGraph")) return undefined;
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

function toggleInfoPanel(core: Core): unknown {
  const { team, view } = core.state;
  return getShownChannel(team.bootstrap, view) !== undefined && toggleInfo(core);
}

function openTeamAt(core: Core, position: number): unknown {
  const team = core.state.team.teams[position - 1];
  return team !== undefined && switchToTeam(core, team.organization.id);
}

/** The conversation after or before the open one; of the unread ones alone if asked. */
function findNextConversation(
  entries: readonly QuickSwitcherEntry[],
  direction: 1 | -1,
  unreadOnly: boolean,
): QuickSwitcherEntry | undefined {
  const choice = unreadOnly ? entries.filter(({ unreadCount }) => unreadCount > 0) : entries;
  const current = choice.findIndex((entry) => entry.current);
  const from = direction === -1 ? Math.max(current, 0) : current;
  return choice.length === 0 ? undefined : choice[wrapIndex(from, direction, choice.length)];
}

function step(core: Core, direction: 1 | -1, unreadOnly = false): unknown {
  const {
    team,
    view: { conversation },
  } = core.state;
  const entries = buildQuickSwitcherEntries({
    channels: team.bootstrap.channels,
    directMessages: team.bootstrap.directMessages,
    currentUserId: core.userId,
    currentUserAccountId: core.accountKey,
    selectedChannelId: conversation?.kind === "channel" ? conversation.id : undefined,
    selectedDirectMessageId: conversation?.kind === "direct" ? conversation.id : undefined,
  });
  const next = findNextConversation(entries, direction, unreadOnly);
  if (next === undefined || next.kind === "candidate") return false;
  keepFocus();
  return openConversation(core, next.id, next.kind);
}

/** The next conversation's composer would take the focus, and with it the arrow keys that lead on from there. */
function keepFocus(): void {
  const before = document.activeElement;
  requestAnimationFrame(() => {
    const now = document.activeElement;
    if (before instanceof HTMLElement && before.isConnected && before !== document.body) {
      before.focus({ preventScroll: true });
    } else if (now instanceof HTMLElement) now.blur();
  });
}
