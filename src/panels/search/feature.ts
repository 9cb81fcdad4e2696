import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { retrySearch, startSearch } from "./search";
import { readStoredSearch } from "./stored-search";

const SearchResultsPanel = lazyScreen(
  () => withEnglish(import("./SearchResultsPanel"), () => import("./english")),
  (module) => module.SearchResultsPanel,
);

export const search: Feature = {
  start: startSearch,
  on: { changesMissed: retrySearch },
  panels: { search: SearchResultsPanel },
  restorePanel: ({ userId, organizationId }) =>
    readStoredSearch(userId, organizationId).open ? { name: "search" } : undefined,
};
