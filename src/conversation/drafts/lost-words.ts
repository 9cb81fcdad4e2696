import { toShownName } from "../../contracts/fields";
import type { Core } from "../../core/core";
import { describeGone } from "../../core/navigation/navigate";
import { getThreadRootId } from "../../core/navigation/view";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { canPostInConversation } from "../../core/team/rights";
import { type Conversation, findConversation, findKnownConversation } from "../../core/team/team";
import { flushDraftsEvent } from "../../lib/update-restart";
import { readUnsavedText } from "../../ui/unsaved-text";
import { getUnsent } from "../composer/composer-state";
import { createContent, joinTexts, pickFile } from "../composer/content";
import { findUnfinished, isUnchanged } from "../composer/editing";
import { getKeptFiles } from "../composer/files/kept-files";
import { type ComposerPlace, findMountedComposer, listMountedComposers } from "../composer/mounted-composers";
import { putBack } from "../composer/put-back";
import { tellOfWords } from "../composer/tell-of-words";
import { addToDraft, deleteDraft, getDraft, updateDrafts } from "./drafts";
import { keepReplyOfGone } from "./lost-replies";
import { tellOfDraft, tellOfLoss } from "./tell-of-draft";

// What was being written where nobody can write any more is kept where its writer can find it.

/** Puts words behind those that are still to be sent from a place, also while a message is edited in its composer. */
function keepWords(core: Core, place: ComposerPlace, ...words: readonly string[]): void {
  const text = joinTexts(...words);
  if (text === "") return;
  const composer = findMountedComposer(core, place);
  if (composer === undefined) {
    addToDraft(core, place, text);
    return;
  }
  const unsent = getUnsent(composer.state);
  composer.loadUnsent(createContent({ ...unsent, text: joinTexts(unsent.text, text) }));
  dispatchEvent(new Event(flushDraftsEvent));
}

/** Takes the words of a reply from its thread, which is about to go. */
function takeReply(core: Core, place: ComposerPlace): string {
  dispatchEvent(new Event(flushDraftsEvent));
  const text = getDraft(core, place)?.text ?? "";
  deleteDraft(core, place);
  return text;
}

/** Goes on in the conversation's composer with a reply whose thread is gone for good, if that is open. */
export function rescueReply(core: Core, rootId: string): void {
  const { view } = core.state;
  const id = view.conversation?.id;
  if (id === undefined || getThreadRootId(view) !== rootId) {
    keepReplyOfGone(core, rootId);
    return;
  }
  const reply = takeReply(core, { id, replyToMessageId: rootId });
  if (reply === "") return;
  keepWords(core, { id }, reply);
  tellOfWords(core, id, core.t("답글을 쓰던 메시지가 삭제되었습니다. 쓰던 글은 대화의 입력란에 있습니다."));
}

/** Keeps everything that is being written in a conversation as its draft. */
function gatherWords(core: Core, id: string): void {
  const { view } = core.state;
  const edits = listMountedComposers(core).map(({ state: { editing, content } }) =>
    editing && !isUnchanged(editing, content) ? content.text : "",
  );
  const rootId = getThreadRootId(view);
  const reply = rootId === undefined ? "" : takeReply(core, { id, replyToMessageId: rootId });
  const hasDialog = view.dialogs.some(({ conversationId }) => conversationId === id);
  keepWords(core, { id }, ...edits, reply, ...(hasDialog ? readUnsavedText() : []));
  dispatchEvent(new Event(flushDraftsEvent));
}

/**
 * Says what has become of a conversation, and of the words and files that were meant for it. Whoever knows of it hears only of
 * those.
 */
function tellWhatIsLeft(core: Core, id: string, what: string, isKnown: boolean): void {
  const names = getKeptFiles(core, { id }).map(({ file }) => toShownName(file.name));
  const files = names.join(", ");
  // A message on its way may have failed only after that was said.
  for (const notice of core.state.feedback.notices) if (notice.text === what) core.dismissNotice(notice);
  const text = files ? `${what} ${core.t(`보내지 못한 파일: ${files}.`, `Not sent: ${files}.`)}` : what;
  if (getDraft(core, { id }) !== undefined) tellOfDraft(core, id, text);
  else if (files || !isKnown) tellOfLoss(core, id, { text });
}

/** Keeps the words that were being written in a conversation that goes. */
export function rescueWords(core: Core, gone: Conversation, isAsked: boolean): void {
  keepUnsent(core, gone.id);
  gatherWords(core, gone.id);
  tellWhatIsLeft(core, gone.id, describeGone(core, gone), isAsked);
}

/** Keeps what was being written, or is still on its way, where nobody may write any more. */
export function startRescuingWords(core: Core): () => void {
  return core.store.subscribe((state, before) => {
    if (state.sending !== before.sending || state.team !== before.team) rescueUnsendable(core);
    if (state.team === before.team || state.view.conversation !== before.view.conversation) return;
    const canPost = canPostInConversation(state);
    if (canPost === canPostInConversation(before)) return;
    if (canPost) dropCopyOfEdit(core);
    else rescueFromReadOnly(core);
  });
}

/** Says where the words are that were being written in a conversation that can only be read from now on. */
function rescueFromReadOnly(core: Core): void {
  const { team, view } = core.state;
  const conversation = findConversation(team.bootstrap, view.conversation?.id);
  if (conversation === undefined) return;
  const { id, displayName: name } = conversation;
  gatherWords(core, id);
  const what = core.t(`‘${name}’에는 더 이상 글을 쓸 수 없습니다.`, `You can no longer write in “${name}”.`);
  tellWhatIsLeft(core, id, what, true);
}

/** An edit goes on where it was left: its copy among the drafts would go out as a message of its own. */
function dropCopyOfEdit(core: Core): void {
  const { conversation, editingMessageId } = core.state.view;
  const edit = editingMessageId && findUnfinished(core, editingMessageId);
  const draft = conversation && getDraft(core, { id: conversation.id });
  if (!edit || !draft) return;
  const begin = draft.text.lastIndexOf(edit.text);
  if (begin === -1) return;
  const rest = [draft.text.slice(0, begin), draft.text.slice(begin + edit.text.length)];
  const text = joinTexts(...rest.map((part) => part.trim()));
  updateDrafts(core, { id: conversation.id }, { text, priority: draft.priority });
}

/** Messages that could not be sent have no cards any more once their conversation has gone. */
function rescueUnsendable(core: Core): void {
  const { sending, team } = core.state;
  const ids = sending.pending.filter(hasFailed).map(({ conversationId }) => conversationId);
  for (const id of new Set(ids)) {
    if (findConversation(team.bootstrap, id) !== undefined) continue;
    keepUnsent(core, id);
    const gone = findKnownConversation(team, id);
    if (gone !== undefined) tellWhatIsLeft(core, id, describeGone(core, gone), false);
  }
}

const hasFailed = ({ status }: PendingMessage) => status === "failed";

/** Puts what could not be sent from a conversation before all that has been written there since. */
function keepUnsent(core: Core, id: string): void {
  const { pending } = core.state.sending;
  const unsent = pending.filter((message) => hasFailed(message) && message.conversationId === id);
  if (unsent.length === 0) return;
  // All at once: each change of them leads here again.
  core.patch("sending", { pending: pending.filter((message) => !unsent.includes(message)) });
  for (const message of unsent.toReversed())
    putBack(core, { id }, { ...message, files: message.files.map(pickFile) });
}
