import type { ReactNode } from "react";
import type { Message } from "../../contracts/messages";
import { useFeatureState } from "../../core/feature-state";
import { PollCard } from "./PollCard";
import { pollState } from "./polls";

/** A poll in the place of the message that asks its question. */
export function PollMessage({ message, children }: { message: Message; children: ReactNode }) {
  const poll = useFeatureState(pollState, ({ list }) =>
    list.find(({ messageId }) => messageId === message.id),
  );
  return poll === undefined ? children : <PollCard poll={poll} />;
}
