import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useCore, useSlice } from "../context";

/** Whoever is connected sees the screen before that. */
const messageDelayMs = 1000;
/** On a slow line the first conversation can be read long before the page is connected. */
const firstConnectionMs = 10_000;

/** Says, while a screen's code is on its way, that there is no connection to bring it. */
export function useMissingConnection(onMissing?: () => void): void {
  const core = useCore();
  const isConnected = useSlice(({ connection }) => connection.connected);
  const tell = useEffectEvent(() => {
    core.fail("지금은 연결되어 있지 않습니다. 다시 연결되면 바로 열립니다.", "opening");
    onMissing?.();
  });
  useEffect(() => {
    if (isConnected) return;
    const isFirst = !core.hasCaughtUp && navigator.onLine;
    const timer = setTimeout(() => tell(), isFirst ? firstConnectionMs : messageDelayMs);
    return () => {
      clearTimeout(timer);
      core.clearError("opening");
    };
  }, [core, isConnected]);
}

/** Stands in for a screen whose code is on its way; `children` show meanwhile. */
export function PendingScreen({ children }: { children?: ReactNode }) {
  useMissingConnection();
  return children;
}
