/*
 * Looks up a poll by its message and shows its card there; without one the message's ordinary
 * content stays.
 */
import { type ReactNode, Suspense } from "react";
import type { Message } from "../../contracts/messages";
import { useFeatureState } from "../../core/feature-state";
import { lazyScreen } from "../../lib/lazy";
import { pollState } from "./poll-state";

export const PollCard = lazyScreen(
  () => import("../prepared"),
  (module) => module.PollCard,
);

/** A poll in the place of the message that asks its question. */
export function PollMessage({ message, children }: { message: Message; children: ReactNode }) {
  // Searches by messageId, since the message itself is not asked for a poll.
  const poll = useFeatureState(pollState, ({ list }) =>
    list.find(({ messageId }) => messageId === message.id),
  );
  // Also the case until the list has loaded.
  if (poll === undefined) return children;
  return (
    <Suspense fallback={children}>
      <PollCard poll={poll} />
    </Suspense>
  );
}
