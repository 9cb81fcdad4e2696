import { useEffect, useState } from "react";
import { getDesktopBridge } from "../../../lib/desktop";
import { type DesktopShellState, isDesktopShellState } from "../../../lib/desktop-reports";

/** The servers that the shell knows, once it has told. */
export function useShellState(): DesktopShellState | undefined {
  const [state, setState] = useState<DesktopShellState>();
  useEffect(() => {
    const bridge = getDesktopBridge();
    let hasNews = false;
    const accept = (news: unknown) => {
      if (!isDesktopShellState(news)) return;
      hasNews = true;
      setState(news);
    };
    const stop = bridge?.onDesktopShellState?.(accept);
    // What the shell has told meanwhile is newer than this answer.
    bridge?.getDesktopShellState?.().then(
      (answer) => hasNews || accept(answer),
      () => {},
    );
    return () => {
      hasNews = true;
      stop?.();
    };
  }, []);
  return state;
}
