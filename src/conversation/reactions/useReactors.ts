import { useEffect, useState } from "react";
import { listReactionUsers } from "../../api/reactions";
import type { ReactionUserList } from "../../contracts/reactions";
import { useAnswer } from "../../ui/useAnswer";

const restMs = 120;

/** One emoji on one message; a new count means other people. */
interface ReactionOf {
  conversationId: string;
  messageId: string;
  emoji: string;
  count: number;
}

/** The people behind a reaction once somebody stays with it, or "failed". They are asked for once per count. */
export function useReactors(
  isShown: boolean,
  { conversationId, messageId, emoji, count }: ReactionOf,
): ReactionUserList | "failed" | undefined {
  const [wantedCount, setWantedCount] = useState<number>();
  const isWanted = wantedCount === count;
  useEffect(() => {
    if (!isShown || isWanted) return;
    const timer = setTimeout(() => setWantedCount(count), restMs);
    return () => clearTimeout(timer);
  }, [isShown, isWanted, count]);

  const { answer, failure } = useAnswer(isWanted ? String(count) : undefined, (signal) =>
    listReactionUsers(conversationId, messageId, emoji, signal),
  );
  return failure ? "failed" : answer;
}
