import { maxMessageLength } from "../../contracts/fields";
import type { Core } from "../../core/core";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { dismissPendingMessage } from "../../core/sending/send-message";
import { createUuidV4 } from "../../lib/uuid";
import { getDraft, updateDrafts } from "../drafts/drafts";
import type { Composer } from "./composer";
import { getUnsent } from "./composer-state";
import { type Content, joinTexts, pickFile } from "./content";
import { getKeptFiles, keepFiles } from "./files/kept-files";
import { describeFileLimit } from "./files/picked-files";
import { type ComposerPlace, findMountedComposer } from "./mounted-composers";

/**
 * Brings a message that was not sent back to where it was written, before what has been written there since. Its card
 * stays where both together would be too much for one message.
 */
export function takeBackMessage(core: Core, message: PendingMessage): void {
  const { id, conversationId, replyToMessageId, files } = message;
  const place = { id: conversationId, replyToMessageId };
  if (!putBack(core, place, { ...message, files: files.map(pickFile) })) return;
  dismissPendingMessage(core, id);
  findMountedComposer(core, place)?.box?.focus();
}

/** Puts words and files before those that wait in a place to be sent; tells whether there was room for them. */
export function putBack(core: Core, place: ComposerPlace, content: Content): boolean {
  const composer = findMountedComposer(core, place);
  if (composer !== undefined) return putBefore(composer, content);
  const later = getDraft(core, place) ?? { text: "", priority: content.priority };
  updateDrafts(core, place, { text: joinTexts(content.text, later.text), priority: later.priority });
  keepFiles(core, place, [...content.files, ...getKeptFiles(core, place)]);
  return true;
}

function putBefore(composer: Composer, content: Content): boolean {
  const later = getUnsent(composer.state);
  const text = joinTexts(content.text, later.text);
  const files = [...content.files, ...later.files];
  const { maxFilesPerMessage } = composer.core.state.team.bootstrap.filePolicy;
  if (text.length > maxMessageLength) {
    composer.refuseLength();
    return false;
  }
  if (files.length > maxFilesPerMessage) {
    composer.patch({ error: describeFileLimit(maxFilesPerMessage, composer.t) });
    return false;
  }
  if (composer.box?.isComposing) {
    composer.box.afterComposition(() => void putBefore(composer, content));
    return true;
  }
  const isAlone = text === content.text && files.length === content.files.length;
  const priority = later.priority === "standard" ? content.priority : later.priority;
  // Unchanged it keeps its id: should it have come to the server after all, it stands there once.
  const id = isAlone && priority === content.priority ? content.id : createUuidV4();
  composer.loadUnsent({ id, text, files, priority });
  return true;
}
