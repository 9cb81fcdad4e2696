import { useStore } from "zustand";
import type { SearchState, WorkspaceSearch } from "./workspace-search";

/** Draws again when the selected value changes; it must be something that the state holds, or a plain value. */
export function useWorkspaceSearch<Value>(
  search: WorkspaceSearch,
  selector: (state: SearchState) => Value,
): Value {
  return useStore(search.store, selector);
}
