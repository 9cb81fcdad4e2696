import { useEffect, useState } from "react";
import { type DesktopShellState, isDesktopShellState } from "../../../lib/desktop-reports";
import { followReport } from "../follow-report";

/** The servers that the shell knows, once it has told. */
export function useShellState(): DesktopShellState | undefined {
  const [state, setState] = useState<DesktopShellState>();
  useEffect(
    () => followReport("getDesktopShellState", "onDesktopShellState", isDesktopShellState, setState),
    [],
  );
  return state;
}
