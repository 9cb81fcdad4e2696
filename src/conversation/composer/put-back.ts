import { maxMessageLength } from "../../contracts/fields";
import type { Core } from "../../core/core";
import { createUuidV4 } from "../../lib/uuid";
import { getDraft, updateDrafts } from "../drafts/drafts";
import type { Composer } from "./composer";
import { getUnsent } from "./composer-state";
import { type Content, joinTexts } from "./content";
import { getKeptFiles, keepFiles } from "./files/kept-files";
import { describeFileLimit } from "./files/picked-files";
import { type ComposerPlace, findMountedComposer } from "./mounted-composers";

/** A syllable often ends with the key that sends it: whoever presses that means what they see. */
const sendingMs = 100;
/** Nobody is still at a syllable that they have left alone for so long. */
const syllableMs = 2000;

/** Whether a text begins with these words, in paragraphs of their own. */
export const beginsWith = (text: string, first: string) =>
  first !== "" && `${text}\n\n`.startsWith(`${first}\n\n`);

/**
 * Puts words and files before those that wait in a place to be sent. Together they may be too much for one message, which the
 * composer says: their writer has to divide them.
 */
export function putBack(core: Core, place: ComposerPlace, content: Content): void {
  putBehind(core, place, "", content, true);
}

/** Does the same, but for what stands there `first`. Where all would be too much for one message, it gives false instead. */
export function putBackIfRoom(core: Core, place: ComposerPlace, first: string, content: Content): boolean {
  return putBehind(core, place, first, content, false);
}

function putBehind(
  core: Core,
  place: ComposerPlace,
  first: string,
  content: Content,
  isKept: boolean,
): boolean {
  const composer = findMountedComposer(core, place);
  if (composer !== undefined) return putBefore(composer, first, content, isKept);
  const later = getDraft(core, place) ?? { text: "", priority: content.priority };
  updateDrafts(core, place, {
    text: insertBehind(first, content.text, later.text),
    priority: later.priority,
  });
  keepFiles(core, place, [...content.files, ...getKeptFiles(core, place)]);
  return true;
}

function insertBehind(first: string, words: string, text: string): string {
  if (!beginsWith(text, first)) return joinTexts(words, text);
  return joinTexts(first, words, text.slice(first.length + 2));
}

function putBefore(composer: Composer, first: string, content: Content, isKept: boolean): boolean {
  const later = getUnsent(composer.state);
  const text = insertBehind(first, content.text, later.text);
  const files = [...content.files, ...later.files];
  const { maxFilesPerMessage } = composer.core.state.team.bootstrap.filePolicy;
  const isTooLong = text.length > maxMessageLength;
  const hasTooMany = files.length > maxFilesPerMessage;
  if (isTooLong) composer.refuseLength();
  else if (hasTooMany) composer.patch({ error: describeFileLimit(maxFilesPerMessage, composer.t) });
  if (!isKept && (isTooLong || hasTooMany)) return false;
  if (composer.box?.isComposing) {
    const { core, place, box, state } = composer;
    box.afterComposition(() => setTimeout(putBehind, sendingMs, core, place, first, content, true));
    setTimeout(() => composer.state.content === state.content && box.settle(), syllableMs);
    return true;
  }
  const isAlone = text === content.text && files.length === content.files.length;
  const priority = later.priority === "standard" ? content.priority : later.priority;
  // Unchanged it keeps its id: should it have come to the server after all, it stands there once.
  const id = isAlone && priority === content.priority ? content.id : createUuidV4();
  composer.loadUnsent({ id, text, files, priority });
  return true;
}
