import { useEffect, useState } from "react";
import { listReactionUsers } from "../../api/messages";
import type { ReactionUserList } from "../../contracts/messages";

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
  const [isWanted, setWanted] = useState(false);
  const [answer, setAnswer] = useState<ReactionUserList | "failed">();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count begins a new wait
  useEffect(() => {
    if (!isShown || isWanted) return;
    const timer = setTimeout(() => setWanted(true), restMs);
    return () => clearTimeout(timer);
  }, [isShown, isWanted, count]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count makes the answer an old one
  useEffect(() => {
    if (!isWanted) return;
    const request = new AbortController();
    const receive = (received: ReactionUserList | "failed") => {
      if (!request.signal.aborted) setAnswer(received);
    };
    listReactionUsers(conversationId, messageId, emoji, request.signal).then(receive, () =>
      receive("failed"),
    );
    return () => {
      request.abort();
      setAnswer(undefined);
      setWanted(false);
    };
  }, [isWanted, conversationId, messageId, emoji, count]);

  return answer;
}
