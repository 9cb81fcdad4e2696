import { usePaneCount } from "../../lib/screen";
import { useSlice } from "../context";
import { isComposerCovered } from "./view";

/** Whether the composer is out of sight, and with it the line that says what went wrong. */
export function useComposerCovered(): boolean {
  const panes = usePaneCount();
  return useSlice(({ view }) => isComposerCovered(view, panes));
}
