import { usePaneCount } from "../../lib/screen";
import { useSlice } from "../context";
import { isComposerCovered, isMiddleCovered } from "./view";

/** Whether the composer is out of sight, and with it the line that says what went wrong. */
export function useComposerCovered(): boolean {
  const panes = usePaneCount();
  return useSlice(({ view }) => isComposerCovered(view, panes));
}

/** Whether a screen in the conversation's place lies under something, where nobody must press anything unseen. */
export function useMiddleCovered(): boolean {
  const panes = usePaneCount();
  return useSlice(({ view }) => isMiddleCovered(view, panes));
}
