import { deleteChannelMessage } from "../../api/messages";
import { HttpError } from "../../api/request";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { forgetFailureOnce } from "../../core/forget-failure";
import { replaceMessage } from "../../core/messages/message-changes";
import { changeMessageEverywhere, removeMessage } from "../../core/messages/on-screen";
import { findMessage } from "../../core/messages/timeline";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import { stopEditing } from "./edit-message";

const DeleteMessage = lazyScreen(
  () => import("./DeleteMessage"),
  (module) => module.DeleteMessage,
);

export function askToDelete(core: Core, message: Message): void {
  openDialog(core, DeleteMessage, { message });
}

/** Deletes a message for everybody. Some leave a mark in their place; the others go at once. */
export async function deleteMessage(core: Core, message: Message): Promise<void> {
  const { id, channelId } = message;
  const renew = core.messageChanges.watch();
  try {
    const mark = await deleteChannelMessage(channelId, id);
    if (mark !== null) changeMessageEverywhere(core, channelId, id, (shown) => replaceMessage(shown, mark));
    else {
      // Its event may have come first, and its thread must not count it twice.
      const shown = findMessage(core.state, id);
      if (shown) removeMessage(core, { channelId, messageId: id, rootMessageId: shown.rootMessageId });
    }
    stopEditing(core, id);
    core.clearError();
  } catch (error) {
    // Its event has told that it is gone: only the answer was lost, or another device was quicker.
    const [left] = renew([message]);
    if (left === undefined || left.systemEvent === "deleted") return;
    const isGone = error instanceof HttpError && error.status === 404;
    core.failIn(
      channelId,
      isGone
        ? "메시지를 삭제하지 못했습니다. 삭제 가능 시간이 지났을 수 있습니다."
        : "메시지를 삭제하지 못했습니다. 잠시 후 다시 시도해 주세요.",
    );
    forgetFailureOnce(core, () => findMessage(core.state, id)?.systemEvent === "deleted");
  }
}
