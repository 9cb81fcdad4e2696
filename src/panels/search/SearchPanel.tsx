import { Suspense } from "react";
import { useActions, useCore, useSlice } from "../../core/context";
import { neighbours } from "../../core/neighbours";
import { lazyScreen } from "../../lib/lazy";

const SearchResultsPanel = lazyScreen(
  () => import("./SearchResultsPanel"),
  (module) => module.SearchResultsPanel,
);

export function SearchPanel() {
  const { search } = useCore();
  const { openSearchResult, navigate } = useActions();
  const workspaceData = useSlice(({ team }) => team.bootstrap);
  return (
    <Suspense>
      <SearchResultsPanel
        search={search}
        workspaceData={workspaceData}
        onOpenResult={openSearchResult}
        onNavigate={navigate}
        MailResults={neighbours.MailResults}
      />
    </Suspense>
  );
}
