import type { Feature } from "../../core/feature";
import { startSearch } from "./open-results";
import { SearchPanel } from "./SearchPanel";
import { readStoredSearch } from "./stored-search";

export const search: Feature = {
  start: startSearch,
  panels: { search: SearchPanel },
  restorePanel: ({ userId, organizationId }) =>
    readStoredSearch(userId, organizationId).open ? { name: "search" } : undefined,
};
