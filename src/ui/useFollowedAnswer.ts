import { useAnswer } from "./useAnswer";
import { usePolling } from "./usePolling";

interface Following<Answer> {
  everyMs: number;
  /** Whether the answer goes on changing by itself; it always does where this is not said. */
  while?: (answer: Answer) => boolean;
}

/** `useAnswer` for what goes on changing by itself: it is asked for again and again as long as the page stands. */
export function useFollowedAnswer<Answer>(
  key: string | undefined,
  ask: (signal: AbortSignal) => Promise<Answer>,
  { everyMs, while: goesOn }: Following<Answer>,
) {
  const known = useAnswer(key, ask);
  const { answer, isPending, failure, reload, update } = known;
  /** Asks again. A slow answer would never come if the next question overtook it. */
  const renew = () => {
    if (!isPending) reload();
  };
  const isFollowed = !goesOn || (answer !== undefined && goesOn(answer));
  usePolling(
    async () => {
      if (isFollowed) renew();
      // A server in trouble is asked less often.
      if (failure !== undefined) throw failure.error;
    },
    { everyMs },
  );
  return {
    ...known,
    renew,
    /** Puts in what a change was answered with. A question asked before it would bring back what was there then. */
    adopt(change: (answer: Answer) => Answer): void {
      update(change);
      reload();
    },
  };
}
