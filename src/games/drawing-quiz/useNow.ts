import { useEffect, useState } from "react";
import { serverNow } from "../../api/server-clock";

const tickMs = 250;

/** The server's time, four times a second while it matters. */
export function useNow(isRunning: boolean): number {
  const [now, setNow] = useState(serverNow);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => setNow(serverNow()), tickMs);
    return () => clearInterval(timer);
  }, [isRunning]);
  return now;
}
