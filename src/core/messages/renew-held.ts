import type { Message } from "../../contracts/messages";
import type { RecentChanges } from "./recent-changes";

/**
 * What holds messages, with what has been told of them since it was asked for, as `RecentChanges` knows; what holds a message
 * that was deleted is left out.
 */
export function renewHeld<Holder extends { message: Message }>(
  holders: readonly Holder[],
  renew: ReturnType<RecentChanges["watch"]>,
): Holder[] {
  return holders.flatMap((holder) =>
    renew([holder.message])
      .filter(({ systemEvent }) => systemEvent !== "deleted")
      .map((message) => ({ ...holder, message })),
  );
}
