/*
 * Adds the phone menu entry, starts the loading that follows the panel, and keeps savedState in
 * step with messages that change or vanish elsewhere.
 */
import type { FeaturePart } from "../../core/feature";
import { changeMessage } from "../../core/messages/message-changes";
import { SavedMessagesEntry } from "./SavedMessagesEntry";
import { catchUpOnSavedMessages, savedState, startSavedMessages } from "./saved-messages";

export const later: FeaturePart = {
  places: { mobileMenu: SavedMessagesEntry },
  start: startSavedMessages,
  on: {
    changesMissed: catchUpOnSavedMessages,
    messageChanged: (core, id, change) =>
      savedState.patch(core, ({ list }) => {
        // The same array back means that nothing changed, so the patch is empty. A deletion can
        // also arrive as a change, hence the filter.
        const changed = changeMessage(list, id, change);
        return changed === list
          ? {}
          : { list: changed.filter(({ systemEvent }) => systemEvent !== "deleted") };
      }),
    messageDeleted: (core, messageId) =>
      savedState.patch(core, ({ list }) => ({ list: list.filter(({ id }) => id !== messageId) })),
  },
};
