import { useWorkspaceSearch } from "../../panels/search/useWorkspaceSearch";
import { useCore, useSlice } from "../context";
import { getSidePanel, type SidePanelKind } from "./side-panel";

/** The one panel that stands beside the conversation; opening another closes it. */
export function useSidePanel(): SidePanelKind | undefined {
  const { search } = useCore();
  const isSearchOpen = useWorkspaceSearch(search, ({ open }) => open);
  return useSlice((state) => getSidePanel(state, isSearchOpen));
}
