import type { Feature } from "../../core/feature";
import { SavedMessagesPanel } from "./SavedMessagesPanel";
import { startSavedMessages } from "./saved-messages";

export const savedMessages: Feature = {
  start: startSavedMessages,
  panels: { "saved-messages": SavedMessagesPanel },
};
