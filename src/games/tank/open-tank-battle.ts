import type { Core } from "../../core/core";
import { closeDialog, openDialog } from "../../core/navigation/dialogs";
import { getOpenConversation } from "../../core/navigation/view";
import { lazyScreen } from "../../lib/lazy";

const TankBattleDialog = lazyScreen(
  () => import("./dialog/TankBattleDialog"),
  (module) => module.default,
);

/** Shows the battle of the open conversation, or the lobby from which one begins. */
export function openTankBattle(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation) openDialog(core, TankBattleDialog, { conversationId: conversation.id });
}

export function closeTankBattle(core: Core): void {
  closeDialog(core, TankBattleDialog);
}
