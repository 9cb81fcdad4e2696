import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { retrySearch, startSearch } from "./search";
import { readStoredSearch } from "./stored-search";

const SearchResultsPanel = lazyScreen(
  () => import("./SearchResultsPanel"),
  (module) => module.SearchResultsPanel,
);

export const search: Feature = {
  start: startSearch,
  on: { changesMissed: retrySearch },
  panels: { search: SearchResultsPanel },
  restorePanel: ({ userId, organizationId }) =>
    readStoredSearch(userId, organizationId).open ? { name: "search" } : undefined,
};
