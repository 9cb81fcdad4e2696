import type { MessageAuthor } from "../../contracts/messages";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { formatDayKey } from "../../lib/format";
import { startsMessageGroup, type TimelineRow } from "./rows";

// What only this person sees among the messages of a conversation.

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
