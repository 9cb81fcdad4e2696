import { useEffect, useState } from "react";

const newForMs = 500;

/** Whether something has come in this very moment: a press now is meant for what lay there before. */
export function useHasJustCome(isThere = true): boolean {
  const [hasStayed, setStayed] = useState(false);
  useEffect(() => {
    if (!isThere) return;
    const timer = setTimeout(() => setStayed(true), newForMs);
    return () => {
      clearTimeout(timer);
      setStayed(false);
    };
  }, [isThere]);
  return isThere && !hasStayed;
}
