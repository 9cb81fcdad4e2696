import { HttpError } from "../../api/request";
import { serverNow } from "../../api/server-clock";
import type { Message, SendMessageRequest } from "../../contracts/messages";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { loadChunkWithRetry } from "../../lib/lazy";
import { buildThreadLink } from "../../lib/message-links";
import { countPanes } from "../../lib/screen";
import { speaksToPeople } from "../../lib/speaks-to-people";
import type { Core, WorkspaceState } from "../core";
import type { Notice } from "../feedback";
import { followLatest } from "../messages/open";
import { findConversationPath, goTo } from "../navigation/navigate";
import { isPlaceInSight, type OpenConversation } from "../navigation/view";
import { notifyWhile } from "../notify-while";
import { findConversation } from "../team/team";
import { watch } from "../watch";
import {
  cancelPending,
  changePending,
  describeFailure,
  dropArrived,
  hasStopped,
  type PendingMessage,
  UnsentReason,
} from "./pending-messages";

/** A request without an answer holds others back no longer. */
export const answerTimeoutMs = 30_000;

/** Fetches what uploads and posts, so that a first message goes out at once. */
export const prepareSending = () =>
  loadChunkWithRetry(() => import("./upload-and-post"), { holdsPage: true });

/** Where a message is written: a conversation, and the message that begins the thread in it. */
export interface MessagePlace extends OpenConversation {
  replyToMessageId?: string | undefined;
}

/** A message as it was written. */
export interface NewMessage extends Omit<SendMessageRequest, "attachmentIds" | "replyToMessageId"> {
  files: readonly File[];
}

/** Whom the person has agreed to call, or not to. */
export type MentionConsent = Pick<SendMessageRequest, "allowNonMemberMentions" | "confirmChannelMention">;

/**
 * What has to be settled before a message goes out, such as whom it may call. Where nothing is left to send, it gives
 * nothing; its failure is that of the message.
 */
type Settlement = () => Promise<MentionConsent | undefined>;

/**
 * Sends a message where it was written, after all earlier ones of the conversation. Its card tells how that goes,
 * and keeps the text when it fails. Before an outbox the promise fails with the message.
 */
export async function sendMessage(
  core: Core,
  place: MessagePlace,
  message: NewMessage,
  settle?: Settlement,
): Promise<void> {
  const { signal, hasEnded } = core.sendingSession;
  if (hasEnded) throw new DOMException("The sending session has ended", "AbortError");

  const { replyToMessageId } = place;
  // A reply shows in its thread: the place that the reader has found in the conversation stays.
  if (replyToMessageId === undefined) followLatest(core, place.id);
  const { clientMessageId, text, files, priority } = message;
  const added: PendingMessage = {
    id: clientMessageId,
    conversationId: place.id,
    text,
    files,
    priority,
    completedUploads: 0,
    createdAt: serverNow(),
    status: "queued",
    replyToMessageId,
  };
  core.patch("sending", ({ pending }) => ({ pending: [...pending, added] }));
  core.tell("messageSubmitted", place);
  core.clearError();

  const send = async () => {
    try {
      const consent = settle ? await settle() : {};
      const { uploadAndPost } = await prepareSending();
      if (consent) await uploadAndPost(core, place, { ...message, ...consent }, signal);
      dismissPendingMessage(core, clientMessageId);
    } catch (error) {
      if (!signal.aborted) reportFailure(core, clientMessageId, error);
      // Its words go back to where they were written.
      if (core.outbox) throw error;
    }
  };
  if (core.outbox) await core.sendingSession.enqueue(place.id, send);
  else {
    void core.sendingSession.enqueue(place.id, () =>
      // Events overtake the answer to the post, and no message needs to wait for one that has arrived.
      Promise.race([send(), untilGone(core, clientMessageId)]),
    );
  }
}

const isPending = ({ sending }: Pick<WorkspaceState, "sending">, id: string): boolean =>
  sending.pending.some((message) => message.id === id);

/** Waits until a message has arrived, or has been taken back. */
function untilGone(core: Core, id: string): Promise<void> {
  return new Promise((resolve) => {
    const stop = watch(
      core,
      (state) => isPending(state, id),
      () => {
        stop();
        resolve();
      },
    );
  });
}

/** The words of whoever has refused a message, where they tell its writer more than that it was not sent. */
function findReason({ outbox, language }: Core, error: unknown): string | undefined {
  // Whoever may not write any more would try again in vain.
  const isForbidden = error instanceof HttpError && error.status === 403;
  const isTelling = (outbox !== undefined || isForbidden) && speaksToPeople(error);
  return error instanceof UnsentReason || isTelling ? translateMessage(language, error.message) : undefined;
}

function reportFailure(core: Core, clientMessageId: string, error: unknown): void {
  const message = core.state.sending.pending.find(({ id }) => id === clientMessageId);
  // Only the answer was lost: the message itself has come back in the meantime.
  if (message === undefined) return;
  const reason = findReason(core, error);
  const text = reason ?? core.t(describeFailure(message));
  if (core.outbox) {
    dismissPendingMessage(core, clientMessageId);
    tellFailure(core, message, text);
    return;
  }
  changePendingMessage(core, clientMessageId, () => ({ status: "failed", reason }));
  if (isPending(core.state, clientMessageId) && !isCardInSight(core, message)) {
    tellFailure(core, message, text);
  }
  // Perhaps only the answer was lost: then the conversation's newest messages hold this one. A page without a
  // connection asks for them as soon as it has one.
  if (core.state.connection.connected) core.services.scheduleResync("refresh");
}

/** Tells why a message was not sent: above the composer where it was written, or else by name and with the way there. */
function tellFailure(core: Core, message: PendingMessage, failure: string): void {
  const { conversationId, replyToMessageId } = message;
  const name = findConversation(core.state.team.bootstrap, conversationId)?.displayName;
  if (name === undefined || isInSight(core, message)) {
    core.patch("feedback", { error: failure, errorSource: "sending" });
    return;
  }
  const path = findConversationPath(core, conversationId);
  const about = replyToMessageId ? buildThreadLink(path, replyToMessageId) : path;
  const run = () => goTo(core, about);
  const notice: Notice = { text: `${name} · ${failure}`, about, action: { label: "열기", run } };
  notifyWhile(core, notice, (state) => isPending(state, message.id));
}

const isInSight = ({ state }: Core, { conversationId: id, replyToMessageId }: PendingMessage): boolean =>
  isPlaceInSight(state.view, { id, replyToMessageId }, countPanes());

/** Where the reader sees the card of a message, it tells by itself that the message was not sent. */
const isCardInSight = (core: Core, message: PendingMessage): boolean =>
  isInSight(core, message) && (message.replyToMessageId !== undefined || !core.state.timeline.farFromLatest);

/** Tells how far a message has come. */
export function changePendingMessage(
  core: Core,
  id: string,
  changeMessage: (message: PendingMessage) => Partial<PendingMessage>,
): void {
  core.patch("sending", ({ pending }) => ({ pending: changePending(pending, id, changeMessage) }));
}

/** Takes the card of a message away, and with it what was said of its failure. */
export function dismissPendingMessage(core: Core, id: string): void {
  keepPending(
    core,
    core.state.sending.pending.filter((message) => message.id !== id),
  );
}

function keepPending(core: Core, pending: PendingMessage[]): void {
  core.patch("sending", { pending });
  if (!pending.some(hasStopped)) core.clearError("sending");
}

/**
 * Asks before the person leaves the team in the middle of a send, and ends the sending session. Whoever then fails
 * to leave renews the session.
 */
export function confirmCancelPendingSends(core: Core): boolean {
  const { sendingSession } = core;
  if (sendingSession.hasEnded) return false;
  const question = findLeavingQuestion(core);
  if (question !== undefined && !confirm(core.t(question))) return false;
  sendingSession.end();
  core.patch("sending", ({ pending }) => ({ pending: cancelPending(pending) }));
  return true;
}

function findLeavingQuestion(core: Core): KnownText | undefined {
  if (core.outbox?.mayHoldMessages(core)) {
    return "전송함에 보관된 글이 있거나 전송함 상태를 확인하지 못했습니다. 계속하면 보관된 글과 대기 중인 전송이 삭제됩니다. 계속할까요?";
  }
  if (!core.sendingSession.isSending) return undefined;
  return "전송 중인 메시지가 있습니다. 대기 중인 전송을 취소하고 계속할까요? 이미 전송된 메시지는 남습니다.";
}

/**
 * A message that arrives by any road is no longer on its way. Events overtake the answer to the post, and where
 * that answer was lost they are the only proof that the message was sent.
 */
export function confirmSent(core: Core, arrived: readonly Message[]): void {
  const pending = dropArrived(core.state.sending.pending, arrived);
  if (pending !== core.state.sending.pending) keepPending(core, pending);
}

/** Finds the person's messages in whatever is loaded; events bring theirs themselves. */
export function startSending(core: Core): () => void {
  return core.store.subscribe(({ timeline, thread, sending }, before) => {
    if (sending.pending.length === 0) return;
    if (timeline.messages === before.timeline.messages && thread.thread === before.thread.thread) return;
    confirmSent(core, [...timeline.messages, ...(thread.thread?.replies ?? [])]);
  });
}
