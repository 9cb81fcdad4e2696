import type { Message } from "../../contracts/messages";
import { refreshMessage } from "./message-changes";
import { mergeMessages } from "./timeline";

/** All that the server has of a conversation from one sequence up to another: what is missing has been deleted. */
export interface Stretch {
  from: number;
  to: number;
  messages: readonly Message[];
}

/**
 * Brings messages up to a fetched stretch. What events have changed here since it was asked for, after `before`, is
 * newer; a message that was not here yet may have come with a page that is older.
 */
export function refreshMessages(
  now: readonly Message[],
  before: readonly Message[],
  { from, to, messages }: Stretch,
): Message[] {
  const copies = (list: readonly Message[]) => new Map(list.map((message) => [message.id, message]));
  const [earlier, current, fetched] = [copies(before), copies(now), copies(messages)];
  const arrived = now.filter(({ id }) => !earlier.has(id));
  const kept = now.filter((message) => {
    const { id, sequence } = message;
    const isCovered = sequence >= from && sequence < to && earlier.has(id);
    return !isCovered || fetched.has(id) || earlier.get(id) !== message;
  });
  const refreshed = messages.flatMap((message) => {
    const [known, shown] = [earlier.get(message.id), current.get(message.id)];
    if (known === undefined || known === shown) return message;
    // It was deleted meanwhile.
    return shown === undefined ? [] : refreshMessage(message, known, shown, arrived);
  });
  return mergeMessages(kept, refreshed);
}
