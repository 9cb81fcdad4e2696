import { useCallback, useEffect, useState } from "react";
import type { MiniGameResult } from "../../contracts/mini-games";
import { isMotionReduced } from "../../ui/appearance";
import { getRevealDuration } from "./reveal/durations";

interface Reveal {
  readonly result: MiniGameResult;
  /** The result is still being shuffled for the eye. */
  readonly isRevealing: boolean;
}

const closeAfterMs = 10_000;

/** Shows a result after a moment of suspense, and calls `onRead` once there was time to read it. */
export function useReveal(onRead: () => void) {
  const [reveal, setReveal] = useState<Reveal>();

  useEffect(() => {
    if (reveal === undefined) return;
    const { result, isRevealing } = reveal;
    // A fortune is read for as long as one likes.
    if (!isRevealing && result.kind === "fortune_cookie") return;
    const timer = isRevealing
      ? setTimeout(
          () => setReveal({ result, isRevealing: false }),
          getRevealDuration(result.kind, isMotionReduced()),
        )
      : setTimeout(onRead, closeAfterMs);
    return () => clearTimeout(timer);
  }, [reveal, onRead]);

  return {
    reveal,
    show: useCallback(
      (result: MiniGameResult) =>
        setReveal({ result, isRevealing: getRevealDuration(result.kind, isMotionReduced()) > 0 }),
      [],
    ),
    forget: useCallback(() => setReveal(undefined), []),
  };
}
