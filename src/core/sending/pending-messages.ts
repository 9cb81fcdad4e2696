import type { Message, MessagePriority } from "../../contracts/messages";
import type { KnownText } from "../../language/texts";

type PendingMessageStatus = "queued" | "uploading" | "sending" | "cancelled" | "failed";

/** A message on its way, from the moment it was sent until the server's copy has arrived. */
export interface PendingMessage {
  /** The client message id, which makes a repeated request harmless. */
  id: string;
  conversationId: string;
  text: string;
  files: readonly File[];
  priority: MessagePriority;
  completedUploads: number;
  createdAt: number;
  status: PendingMessageStatus;
  replyToMessageId?: string | undefined;
  /** Why it has failed, in the reader's words, where more is known than that. */
  reason?: string | undefined;
}

/** Tells the writer in words why a message was not sent. */
export class UnsentReason extends Error {}

export interface SendingState {
  pending: PendingMessage[];
}

/** Whether a message stays unsent, and stands there until the person takes it back. */
export function hasStopped({ status }: PendingMessage): boolean {
  return status === "failed" || status === "cancelled";
}

/** Why a message was not sent, as far as is known. */
export function describeFailure({ files }: PendingMessage): KnownText {
  return files.length === 0
    ? "메시지를 보내지 못했습니다."
    : "메시지를 보내지 못했습니다. 파일 업로드 상태를 확인해 주세요.";
}

/** Changes one message on its way; one that has arrived meanwhile stays gone. */
export function changePending(
  pending: PendingMessage[],
  id: string,
  change: (message: PendingMessage) => Partial<PendingMessage>,
): PendingMessage[] {
  const index = pending.findIndex((message) => message.id === id);
  const message = pending[index];
  return message === undefined ? pending : pending.with(index, { ...message, ...change(message) });
}

export function cancelPending(pending: PendingMessage[]): PendingMessage[] {
  return pending.map((message) =>
    message.status === "failed" ? message : { ...message, status: "cancelled" },
  );
}

/** What is still on its way once these messages have come back from the server. */
export function dropArrived(pending: PendingMessage[], arrived: readonly Message[]): PendingMessage[] {
  const ids = new Set(arrived.map(({ clientMessageId }) => clientMessageId));
  return pending.some(({ id }) => ids.has(id)) ? pending.filter(({ id }) => !ids.has(id)) : pending;
}
