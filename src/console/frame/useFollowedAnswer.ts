import { useEffect, useEffectEvent } from "react";
import { useAnswer } from "../../ui/useAnswer";

interface Following<Answer> {
  everyMs: number;
  /** Whether the answer goes on changing by itself; it always does where this is not said. */
  while?: (answer: Answer) => boolean;
}

/** `useAnswer` for what goes on changing by itself: it is asked for again and again as long as the page stands. */
export function useFollowedAnswer<Answer>(
  key: string,
  ask: (signal: AbortSignal) => Promise<Answer>,
  { everyMs, while: goesOn }: Following<Answer>,
) {
  const known = useAnswer(key, ask);
  const { answer, isPending, reload, update } = known;
  const isFollowed = !goesOn || (answer !== undefined && goesOn(answer));
  const renew = useEffectEvent(() => {
    // A slow answer would never come if the next question overtook it.
    if (!isPending) reload();
  });
  useEffect(() => {
    if (!isFollowed) return;
    const timer = setInterval(() => renew(), everyMs);
    return () => clearInterval(timer);
  }, [isFollowed, everyMs]);
  return {
    ...known,
    /** Puts in what a change was answered with. A question asked before it would bring back what was there then. */
    adopt(change: (answer: Answer) => Answer): void {
      update(change);
      reload();
    },
  };
}
