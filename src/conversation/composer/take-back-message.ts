import type { Core } from "../../core/core";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { dismissPendingMessage } from "../../core/sending/send-message";
import { createUuidV4 } from "../../lib/uuid";
import { getDraft, updateDrafts } from "../drafts/drafts";
import type { Composer } from "./composer";
import { getUnsent } from "./composer-state";
import { joinTexts, maxTextLength, pickFile } from "./content";
import { getKeptFiles, keepFiles } from "./files/kept-files";
import { describeFileLimit } from "./files/picked-files";
import { findMountedComposer } from "./mounted-composers";

/**
 * Brings a message that was not sent back to where it was written, before what has been written there since. Its card
 * stays where both together would be too much for one message.
 */
export function takeBackMessage(core: Core, message: PendingMessage): void {
  const { id, conversationId, replyToMessageId, text, priority, files } = message;
  const place = { id: conversationId, replyToMessageId };
  const composer = findMountedComposer(core, place);
  if (composer === undefined) {
    const later = getDraft(core, place) ?? { text: "", priority };
    updateDrafts(core, place, { text: joinTexts(text, later.text), priority: later.priority });
    keepFiles(core, place, [...files.map(pickFile), ...getKeptFiles(core, place)]);
  } else if (!putBefore(composer, message)) return;
  dismissPendingMessage(core, id);
}

function putBefore(composer: Composer, message: PendingMessage): boolean {
  const later = getUnsent(composer.state);
  const text = joinTexts(message.text, later.text);
  const files = [...message.files.map(pickFile), ...later.files];
  const { maxFilesPerMessage } = composer.core.state.team.bootstrap.filePolicy;
  if (text.length > maxTextLength) {
    composer.refuseLength();
    return false;
  }
  if (files.length > maxFilesPerMessage) {
    composer.patch({ error: describeFileLimit(maxFilesPerMessage, composer.t) });
    return false;
  }
  const isAlone = text === message.text && files.length === message.files.length;
  const priority = later.priority === "standard" ? message.priority : later.priority;
  // Unchanged it keeps its id: should it have come to the server after all, it stands there once.
  const id = isAlone && priority === message.priority ? message.id : createUuidV4();
  composer.loadUnsent({ id, text, files, priority });
  composer.box?.focus();
  return true;
}
