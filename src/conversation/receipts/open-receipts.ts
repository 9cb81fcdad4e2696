/*
 * Opens the receipts dialog for a message, given just its id and its channel.
 */
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

/**
 * The dialog's module is imported on demand, so showing the button does not need its code.
 */
const ReadReceiptDialog = lazyScreen(
  () => import("./ReadReceiptDialog"),
  (module) => module.ReadReceiptDialog,
);

/** Shows who has read one message. */
export function openReadReceipts(core: Core, { id, channelId }: Pick<Message, "id" | "channelId">): void {
  openDialog(core, ReadReceiptDialog, { channelId, messageId: id });
}
