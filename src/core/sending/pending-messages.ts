import type { Message } from "../../contracts/messages";

type PendingMessageStatus = "queued" | "uploading" | "sending" | "cancelled" | "failed";

/** A message on its way, from the moment it was sent until the server's copy has arrived. */
export interface PendingMessage {
  /** The client message id, which makes a repeated request harmless. */
  id: string;
  conversationId: string;
  text: string;
  files: { name: string; size: number }[];
  completedUploads: number;
  createdAt: number;
  status: PendingMessageStatus;
  replyToMessageId?: string | undefined;
}

/** Whether a message stays unsent, and stands there until the person closes it. */
export function hasStopped({ status }: PendingMessage): boolean {
  return status === "failed" || status === "cancelled";
}

export interface SendingState {
  pending: PendingMessage[];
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
