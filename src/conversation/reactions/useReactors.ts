import { useEffect, useEffectEvent, useState } from "react";
import { listReactionUsers } from "../../api/reactions";
import type { Message } from "../../contracts/messages";
import type { Reaction, ReactionUserList } from "../../contracts/reactions";
import { useAnswer } from "../../ui/useAnswer";

const restMs = 120;

/**
 * The people behind a reaction once somebody stays with it, or "failed". They are asked for once per count: a new one
 * means other people.
 */
export function useReactors(
  isShown: boolean,
  { id, channelId }: Message,
  { emoji, count }: Reaction,
): ReactionUserList | "failed" | undefined {
  const [wantedCount, setWantedCount] = useState<number>();
  const isWanted = wantedCount === count;
  useEffect(() => {
    if (!isShown || isWanted) return;
    const timer = setTimeout(() => setWantedCount(count), restMs);
    return () => clearTimeout(timer);
  }, [isShown, isWanted, count]);

  const { answer, failure, reload } = useAnswer(isWanted ? String(count) : undefined, (signal) =>
    listReactionUsers(channelId, id, emoji, signal),
  );
  // Whoever comes back to it has them looked for once more.
  const tryAgain = useEffectEvent(() => {
    if (failure) reload();
  });
  useEffect(() => {
    if (isShown) tryAgain();
  }, [isShown]);
  return failure ? "failed" : answer;
}
