import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { readStoredSearch } from "./stored-search";

const SearchResultsPanel = lazyScreen(
  () => import("./SearchResultsPanel"),
  (module) => module.SearchResultsPanel,
);

export const search: Feature = {
  later: () => import("./later"),
  panels: { search: SearchResultsPanel },
  restorePanel: ({ userId, organizationId }) =>
    readStoredSearch(userId, organizationId).open ? { name: "search" } : undefined,
};
