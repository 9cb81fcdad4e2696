import type { Message } from "../../contracts/messages";

/** The message after a change; nothing once it is gone for good. */
type Change = (message: Message) => Message | undefined;

/** More than happens while an answer is on its way. */
const kept = 500;

/**
 * What has become of messages lately, wherever they stand. An answer that was written before a change brings the older copy
 * of a message, or one that was deleted: the newer one wins.
 */
export class RecentChanges {
  private changes: { readonly id: string; readonly change: Change }[] = [];
  private count = 0;

  note(id: string, change: Change): void {
    this.changes.push({ id, change });
    this.count += 1;
    if (this.changes.length > 2 * kept) this.changes = this.changes.slice(-kept);
  }

  /** Begins to fetch messages; the returned function brings them up to what has been told meanwhile. */
  watch(): (messages: readonly Message[]) => Message[] {
    const before = this.count;
    return (messages) => {
      const missed = this.count === before ? [] : this.changes.slice(before - this.count);
      return missed.reduce<Message[]>(
        (current, { id, change }) =>
          current.flatMap((message) => (message.id === id ? (change(message) ?? []) : message)),
        [...messages],
      );
    };
  }
}
