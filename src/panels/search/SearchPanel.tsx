/*
 * Draws nothing until the lazily loaded results panel has arrived, then hands it the core's search
 * and the team data, and passes a chosen result on with the core to open it.
 */
import { Suspense } from "react";
import { useCore, useSlice } from "../../core/context";
import { lazyScreen } from "../../lib/lazy";
import { openSearchResult } from "./open-results";

const SearchResultsPanel = lazyScreen(
  () => import("./SearchResultsPanel"),
  (module) => module.SearchResultsPanel,
);

export function SearchPanel() {
  const { search } = useCore();
  const core = useCore();
  const workspaceData = useSlice(({ team }) => team.bootstrap);
  return (
    <Suspense>
      <SearchResultsPanel
        search={search}
        workspaceData={workspaceData}
        onOpenResult={(value) => openSearchResult(core, value)}
      />
    </Suspense>
  );
}
