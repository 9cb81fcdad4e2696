import * as z from "zod/mini";
import { type Message, MessagePriority } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { findMessage } from "../../core/messages/timeline";
import { openFoundMessage } from "../../core/navigation/navigate";
import { getThreadRootId } from "../../core/navigation/view";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { beginWaiting } from "../../lib/waiting";
import { confirmDiscard } from "../../ui/unsaved-text";
import { startEditing, stopEditing } from "../message-actions/edit-message";
import type { Composer } from "./composer";
import { type Content, createContent, joinTexts } from "./content";
import { loadActing } from "./load-acting";
import type { Check } from "./mention-check/mention-check";
import { listMountedComposers } from "./mounted-composers";

const UnfinishedEdit = z.object({
  text: z.string(),
  priority: MessagePriority,
  /** What the message said when the edit began. */
  before: z.optional(z.string()),
});
type UnfinishedEdit = z.infer<typeof UnfinishedEdit>;

const buildKey = ({ accountKey }: Core) => `pellora:unfinished-edits:${accountKey}`;

const readStored = (core: Core) =>
  z.record(z.string(), UnfinishedEdit).safeParse(parseJson(readStorageItem("persistent", buildKey(core))))
    .data;

/** The edits that were neither saved nor thrown away here, by message, also where the browser has no room for them. */
const unfinished = new FeatureState<Readonly<Record<string, UnfinishedEdit | undefined>>>(() => ({}));

/** An edit comes back when its message is edited again, in whichever composer, also after its tab was closed. */
export const findUnfinished = (core: Core, messageId: string): UnfinishedEdit | undefined =>
  unfinished.get(core)[messageId] ?? readStored(core)?.[messageId];

/** Keeps an edit for a page that may go, or forgets it; other tabs may keep others. */
export function noteUnfinished(core: Core, messageId: string, edit?: UnfinishedEdit): void {
  unfinished.patch(core, { [messageId]: edit });
  writeStorageItem("persistent", buildKey(core), JSON.stringify({ ...readStored(core), [messageId]: edit }));
}

export function isUnchanged(message: Message, { text, priority }: Content): boolean {
  return text.trim() === message.text && priority === message.priority;
}

/** Call when the composer, the page or the edit goes. */
export function keepUnfinishedEdit(composer: Composer): void {
  const { core, editedFrom, settledEdit, state } = composer;
  const { editing, content } = state;
  if (!editing || content === settledEdit || isUnchanged(editing, content)) return;
  const { text, priority } = content;
  noteUnfinished(core, editing.id, { text, priority, before: editedFrom?.text });
}

/** Goes on with the edit of a message as it was left, or begins one. */
function startEdit(composer: Composer, message: Message): void {
  const { core } = composer;
  const left = findUnfinished(core, message.id);
  const { text, priority } = left ?? message;
  composer.editedFrom = { ...message, text: left?.before ?? message.text };
  noteUnfinished(core, message.id);
  composer.load(createContent({ text, priority }));
}

/**
 * The message that is being edited in the composer of a thread, or in that of the conversation while none is open. It may
 * have left the screen since, as its writer has gone on to later ones.
 */
export function findEditedMessage(
  state: Core["state"],
  isThread: boolean,
  edited?: Message,
): Message | undefined {
  const { editingMessageId } = state.view;
  const isHere = (getThreadRootId(state.view) !== undefined) === isThread;
  if (!isHere || editingMessageId === undefined) return undefined;
  return findMessage(state, editingMessageId) ?? (edited?.id === editingMessageId ? edited : undefined);
}

/** Edits the given message from now on, or none: then the unsent content comes back as it was left. */
export function followEditedMessage(composer: Composer, message: Message | undefined): void {
  const { editing, content, stash } = composer.state;
  const isGone = message?.systemEvent === "deleted";
  // An edit that was left unsaved comes back first: its words would be out of reach.
  if (isGone && (message.id === editing?.id || !findUnfinished(composer.core, message.id))) {
    rescueEdit(composer.core, message.id);
    return;
  }
  if (message?.id === editing?.id) {
    const isUntouched = editing !== undefined && isUnchanged(editing, content);
    composer.patch({ editing: message });
    if (message === undefined || !isUntouched) return;
    composer.editedFrom = message;
    // Edited on another device meanwhile: saving what stands here would undo that.
    if (!isUnchanged(message, content)) {
      const { text, priority } = message;
      composer.load(createContent({ text, priority }));
    }
    return;
  }
  composer.typing.stop();
  composer.patch({
    mentionError: undefined,
    error: undefined,
    commandError: undefined,
    editError: undefined,
  });
  keepUnfinishedEdit(composer);
  composer.editedFrom = undefined;
  if (message) {
    composer.patch({ editing: message, stash: stash ?? content });
    startEdit(composer, message);
    if (isGone) rescueEdit(composer.core, message.id);
    composer.box?.focus();
  } else {
    composer.load(stash ?? createContent());
    composer.patch({ editing: undefined, stash: undefined });
  }
}

/** A message is gone while somebody changes it: their words are there to be sent. */
export function rescueEdit(core: Core, messageId: string): void {
  for (const composer of listMountedComposers(core)) {
    const { editing, content } = composer.state;
    if (editing?.id !== messageId) continue;
    if (!isUnchanged(editing, content)) {
      const unsent = composer.state.stash ?? createContent();
      const text = joinTexts(unsent.text, content.text);
      composer.patch({ stash: createContent({ ...unsent, text }) });
      void loadActing().then(
        ({ tellOfDeletion }) => tellOfDeletion(composer),
        () => {},
      );
    }
    composer.settledEdit = content;
    composer.rescuedAt = Date.now();
  }
  stopEditing(core, messageId);
}

/** Whether an edit may go at a key that can be a slip: the person is asked where changed words would be lost. */
export function mayDropEdit({ state: { content, editing }, t }: Composer): boolean {
  return !editing || isUnchanged(editing, content) || confirmDiscard(t);
}

export function cancelEdit(composer: Composer): void {
  const { content, editing } = composer.state;
  if (editing) leaveEdit(composer, editing.id, content);
}

/** What was kept of the edit for a page that might have gone is of no use any more. */
function leaveEdit(composer: Composer, messageId: string, settled: Content): void {
  const { core } = composer;
  composer.settledEdit = settled;
  noteUnfinished(core, messageId);
  stopEditing(core, messageId);
  // At once, and not only when the screen is drawn: what was typed behind the edit may follow in the same moment.
  followEditedMessage(composer, undefined);
}

/** Tells somebody who may have gone on that an edit was not saved, and leads back to it. */
export function tellUnsaved(core: Core, message: Message, text: string): void {
  core.notify({
    text,
    about: message.id,
    action: {
      label: "메시지 수정",
      run() {
        openFoundMessage(core, message);
        startEditing(core, message);
      },
    },
  });
}

/**
 * Saves an edit. The field is free at once for what is written next; words that were not saved come back to whoever still
 * waits for it, and are otherwise there when the message is edited again.
 */
export async function saveEdit(
  composer: Composer,
  message: Message,
  content: Content,
  check?: Check,
): Promise<void> {
  const { core, editedFrom = message } = composer;
  if (isUnchanged(message, content)) {
    cancelEdit(composer);
    return;
  }
  const { text, priority } = content;
  const isStillWaiting = beginWaiting();
  leaveEdit(composer, message.id, content);
  noteUnfinished(core, message.id, { text, priority, before: editedFrom.text });
  const acting = await loadActing().catch(() => undefined);
  if (acting !== undefined) await acting.sendEdit(composer, editedFrom, content, isStillWaiting, check);
  else tellUnsaved(core, message, core.t("메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요."));
}
