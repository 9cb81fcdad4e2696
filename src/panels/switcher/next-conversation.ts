import type { Core } from "../../core/core";
import { openConversation } from "../../core/navigation/navigate";
import { wrapIndex } from "../../lib/list-moves";
import { listConversationEntries } from "./conversation-entries";
import type { QuickSwitcherEntry } from "./quick-switcher";

/** Opens the conversation after or before the open one, or the next unread one; false when there is none. */
export function openNextConversation(core: Core, step: 1 | -1, isUnread = false): boolean {
  const { team, view } = core.state;
  const next = findNext(listConversationEntries(core, team.bootstrap, view.conversation), step, isUnread);
  if (next === undefined || next.kind === "candidate") return false;
  keepFocus();
  openConversation(core, next.id, next.kind);
  return true;
}

function findNext(
  entries: readonly QuickSwitcherEntry[],
  step: 1 | -1,
  isUnread: boolean,
): QuickSwitcherEntry | undefined {
  const choice = isUnread ? entries.filter(({ unreadCount }) => unreadCount > 0) : entries;
  const current = choice.findIndex((entry) => entry.current);
  const from = step === -1 ? Math.max(current, 0) : current;
  return choice.length === 0 ? undefined : choice[wrapIndex(from, step, choice.length)];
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
