import type { Message, MessageAuthor } from "../../contracts/messages";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { formatDayKey } from "../../lib/format";
import { startsMessageGroup, type TimelineRow } from "../timeline/rows";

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
  /** Answers to commands that only this person sees, by conversation. */
  responses: Readonly<Record<string, SlashCommandResponse[]>>;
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

/** A message on its way as the list draws it, below the messages that have arrived. */
export interface PendingRow {
  message: PendingMessage;
  /** It starts a group and shows avatar and name. */
  lead: boolean;
}

/** Continues the rows of a conversation with what its user is sending there. Replies wait in their thread. */
export function buildPendingRows(
  pending: readonly PendingMessage[],
  conversationId: string,
  author: Pick<MessageAuthor, "id" | "displayName">,
  lastRow: TimelineRow | undefined,
  timeZone: string,
): PendingRow[] {
  let previous:
    | { message: Parameters<typeof startsMessageGroup>[0]; createdAt: number; day: string }
    | undefined = lastRow;
  return pending.flatMap((message) => {
    if (message.conversationId !== conversationId || message.replyToMessageId !== undefined) return [];
    const { createdAt } = message;
    const day = formatDayKey(createdAt, timeZone);
    const gap = previous === undefined ? 0 : createdAt - previous.createdAt;
    const lead = startsMessageGroup(previous?.message, { author }, gap, day !== previous?.day);
    previous = { message: { author }, createdAt, day };
    return { message, lead };
  });
}

const maxResponses = 50;

/** One copy of each answer to a command, the later one winning, in order of their time; the newest are kept. */
export function mergeResponses(
  older: readonly SlashCommandResponse[],
  newer: readonly SlashCommandResponse[],
): SlashCommandResponse[] {
  const responses = [...older, ...newer].map(
    (response) => [`${response.invocationId} ${response.createdAt}`, response] as const,
  );
  return [...new Map(responses).values()]
    .sort((a, b) => (a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt)))
    .slice(-maxResponses);
}

/**
 * Places each answer before the first message that is later than it. The answers that are later than every
 * message stand under no id.
 */
export function groupResponses(
  rows: readonly Pick<TimelineRow, "message" | "createdAt">[],
  responses: readonly SlashCommandResponse[],
): Map<string | undefined, SlashCommandResponse[]> {
  const groups = new Map<string | undefined, SlashCommandResponse[]>();
  for (const response of responses) {
    const time = Date.parse(response.createdAt);
    const next = rows.find(({ createdAt }) => createdAt > time)?.message.id;
    groups.set(next, [...(groups.get(next) ?? []), response]);
  }
  return groups;
}
