import { runApart } from "../lib/run-apart";
import type { Core, WorkspaceState } from "./core";

/** Runs the effect after every change of the selected value; returns the way to stop. */
export function watch<Value>(
  core: Core,
  select: (state: WorkspaceState) => Value,
  effect: (value: Value) => void,
): () => void {
  return core.store.subscribe((state, before) => {
    const value = select(state);
    if (!Object.is(value, select(before))) runApart(() => effect(value));
  });
}
