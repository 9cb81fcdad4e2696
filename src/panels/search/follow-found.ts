import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { replaceMessage } from "../../core/messages/message-changes";
import { isSearchOpen, searchState } from "./search";

function changeFound(core: Core, messageId: string, change: (message: Message) => Message): void {
  searchState.patch(core, ({ results }) => {
    const index = results.findIndex((one) => one.type === "message" && one.message.id === messageId);
    const found = results[index];
    if (found?.type !== "message") return {};
    return { results: results.with(index, { ...found, message: change(found.message) }) };
  });
}

/** Shows a message that was changed since it was found as it is now. */
export function updateFound(core: Core, message: Message): void {
  if (message.systemEvent === "deleted") markFoundDeleted(core, message.id);
  else changeFound(core, message.id, (found) => replaceMessage(found, message));
}

/** Takes a deleted message's words away. Its place stays: somebody may be about to press the next one. */
export function markFoundDeleted(core: Core, messageId: string): void {
  if (!isSearchOpen(core.state.view)) return;
  changeFound(core, messageId, (found) => ({ ...found, text: "", attachments: [], systemEvent: "deleted" }));
  searchState.patch(core, ({ deletedIds }) => ({ deletedIds: [...deletedIds, messageId] }));
}
