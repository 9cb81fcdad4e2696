import { useStore } from "zustand";
import { createStore, type StoreApi } from "zustand/vanilla";
import { keysOf } from "../lib/keys-of";
import { runApart } from "../lib/run-apart";
import { useCore } from "./context";
import type { Core } from "./core";

/**
 * A feature's own part of an open team's state. It begins when somebody first asks for it and goes with the team:
 *
 *     export const polls = new FeatureState<PollState>(() => ({ list: [], busy: undefined }));
 *     polls.patch(core, { busy: poll.id });
 *     const busy = useFeatureState(polls, (state) => state.busy);
 */
export class FeatureState<State extends object> {
  private readonly stores = new WeakMap<Core, StoreApi<State>>();

  constructor(private readonly create: (core: Core) => State) {}

  store(core: Core): StoreApi<State> {
    const known = this.stores.get(core);
    if (known !== undefined) return known;
    const store = createStore(() => this.create(core));
    this.stores.set(core, store);
    return store;
  }

  get(core: Core): State {
    return this.store(core).getState();
  }

  /** A change that changes nothing wakes nobody. */
  patch(core: Core, change: Partial<State> | ((state: State) => Partial<State>)): void {
    const state = this.get(core);
    const next = { ...state, ...(typeof change === "function" ? change(state) : change) };
    if (keysOf(next).some((field) => !Object.is(next[field], state[field]))) this.store(core).setState(next);
  }

  /** Begins anew, as for another conversation. */
  reset(core: Core): void {
    this.patch(core, this.create(core));
  }

  /** Runs the effect after every change of the selected value; returns the way to stop. */
  watch<Value>(core: Core, select: (state: State) => Value, effect: (value: Value) => void): () => void {
    return this.store(core).subscribe((state, before) => {
      const value = select(state);
      if (!Object.is(value, select(before))) runApart(() => effect(value));
    });
  }
}

/** Draws again when the selected value changes; like `useSlice`, it must select something that the state holds. */
export function useFeatureState<State extends object, Value>(
  feature: FeatureState<State>,
  selector: (state: State) => Value,
): Value {
  return useStore(feature.store(useCore()), selector);
}
