import { useEffect } from "react";

const pollMs = 2500;

/** Asks again shortly after each answer, for as long as it tells of something under way. */
export function useFollowedRun(isUnderWay: boolean, isPending: boolean, reload: () => void): void {
  useEffect(() => {
    if (!isUnderWay || isPending) return;
    const timer = setTimeout(reload, pollMs);
    return () => clearTimeout(timer);
  }, [isUnderWay, isPending, reload]);
}
