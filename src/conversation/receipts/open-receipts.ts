import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const ReadReceipts = lazyScreen(
  () => import("./ReadReceipts"),
  (module) => module.ReadReceipts,
);

/** Shows who has read one message. */
export function openReadReceipts(core: Core, { id, channelId }: Pick<Message, "id" | "channelId">): void {
  openDialog(core, ReadReceipts, { channelId, messageId: id });
}
