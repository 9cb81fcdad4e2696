/*
 * Binds Alt with the down and up arrows to the next and previous conversation; with Shift, only
 * unread ones count.
 */
import type { FeaturePart } from "../../core/feature";
import { openNextConversation } from "./next-conversation";

export const later: FeaturePart = {
  shortcuts: {
    "alt+arrowdown": (core) => openNextConversation(core, 1),
    "alt+arrowup": (core) => openNextConversation(core, -1),
    "alt+shift+arrowdown": (core) => openNextConversation(core, 1, true),
    "alt+shift+arrowup": (core) => openNextConversation(core, -1, true),
  },
};
