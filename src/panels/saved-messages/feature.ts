import type { Feature } from "../../core/feature";
import { changeMessage } from "../../core/messages/message-changes";
import { SavedMessagesButton } from "./SavedMessagesButton";
import { SavedMessagesEntry } from "./SavedMessagesEntry";
import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { startSavedMessages, savedMessages as state } from "./saved-messages";

export const savedMessages: Feature = {
  start: startSavedMessages,
  places: { header: SavedMessagesButton, mobileMenu: SavedMessagesEntry },
  panels: { "saved-messages": SavedMessagesPanel },
  on: {
    messageChanged: (core, id, change) =>
      state.patch(core, ({ list }) => ({ list: changeMessage(list, id, change) })),
    messageDeleted: (core, messageId) =>
      state.patch(core, ({ list }) => ({ list: list.filter(({ id }) => id !== messageId) })),
  },
};
