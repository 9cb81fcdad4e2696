import type { Core } from "../../core/core";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { dismissPendingMessage } from "../../core/sending/send-message";
import type { Composer } from "./composer";
import { getUnsent } from "./composer-state";
import { joinTexts, pickFile } from "./content";
import { findMountedComposer } from "./mounted-composers";
import { beginsWith, putBackIfRoom } from "./put-back";

/**
 * Brings a message that was not sent back to where it was written, behind earlier ones that stand there again and before
 * what has been written since. Its card stays where all together would be too much for one message.
 */
export function takeBackMessage(core: Core, message: PendingMessage): void {
  const { id, conversationId, replyToMessageId, files, createdAt } = message;
  const place = { id: conversationId, replyToMessageId };
  const composer = findMountedComposer(core, place);
  composer?.box?.settle();
  const standing = composer === undefined ? [] : listTakenBack(composer);
  const earlier = standing.filter((one) => one.createdAt <= createdAt);
  const content = { ...message, files: files.map(pickFile) };
  if (!putBackIfRoom(core, place, joinMessages(earlier), content)) return;
  dismissPendingMessage(core, id);
  if (composer === undefined) return;
  composer.takenBack = [...earlier, message, ...standing.slice(earlier.length)];
  composer.box?.focus();
}

const joinMessages = (messages: readonly PendingMessage[]) => joinTexts(...messages.map(({ text }) => text));

/** The messages that have been taken back before and still stand at the beginning, in the order in which they were written. */
function listTakenBack({ state, takenBack }: Composer): readonly PendingMessage[] {
  return beginsWith(getUnsent(state).text, joinMessages(takenBack)) ? takenBack : [];
}
