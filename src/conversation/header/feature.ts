/*
 * Loads both menus lazily from one module, names them for preparation, and closes the phone menu
 * when the conversation is left, so that it does not outlast what it acts on.
 */
import type { Feature } from "../../core/feature";
import { closeDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

export const TitleMenu = lazyScreen(
  () => import("../prepared"),
  (module) => module.TitleMenu,
);
export const MobileConversationMenu = lazyScreen(
  () => import("../prepared"),
  (module) => module.MobileConversationMenu,
);

export const conversationHeader: Feature = {
  on: { conversationLeft: (core) => closeDialog(core, MobileConversationMenu) },
  prepare: [TitleMenu, MobileConversationMenu],
};
