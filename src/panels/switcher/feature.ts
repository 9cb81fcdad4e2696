import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { isDialogOpen, openDialog } from "../../core/navigation/dialogs";
import { openNextConversation } from "./next-conversation";
import { QuickSwitcherDialog } from "./QuickSwitcherDialog";

/** Its code is here from the start: the first letters must not land in the composer. */
export function openQuickSwitcher(core: Core): void {
  if (!isDialogOpen(core, QuickSwitcherDialog)) openDialog(core, QuickSwitcherDialog, {});
}

export const switcher: Feature = {
  shortcuts: {
    "alt+arrowdown": (core) => openNextConversation(core, 1),
    "alt+arrowup": (core) => openNextConversation(core, -1),
    "alt+shift+arrowdown": (core) => openNextConversation(core, 1, true),
    "alt+shift+arrowup": (core) => openNextConversation(core, -1, true),
  },
};
