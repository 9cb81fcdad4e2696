import { minSearchLength, type SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { closePanel, openPanel } from "../../core/navigation/navigate";
import { getOpenConversation, type ViewState } from "../../core/navigation/view";
import { countOf } from "../../language/count-of";
import type { KnownText } from "../../language/texts";
import { isNarrowScreen } from "../../lib/screen";
import { readStoredSearch, writeStoredSearch } from "./stored-search";

export type SearchDateRange = "all" | "day" | "week" | "month";

/** What is searched for. */
interface SearchQuestion {
  query: string;
  /** "all", one of the search's own tabs, or one that another feature brings. */
  tab: string;
  /** A channel or a direct message; empty for all. */
  conversationId: string;
  author: string;
  dateRange: SearchDateRange;
  /** Where the date range begins, as of the moment of the search. */
  after: Date | undefined;
}

export interface SearchState extends SearchQuestion {
  filtersOpen: boolean;
  /** Conversations and messages; other tabs have lists of their own. */
  results: readonly SearchResult[];
  /** The messages that were deleted since; their files are among other lists, too. */
  deletedIds: readonly string[];
  /** How often all that was found has been brought up to date. */
  renewals: number;
  /** Leads to the next page. Whoever holds it must use it or give it back. */
  nextCursor: string | undefined;
  searching: boolean;
  loadingMore: boolean;
  error: KnownText | undefined;
  /** The highlighted one of the results. It shows once the arrow keys have moved it. */
  activeResult: number;
  showsActive: boolean;
}

/** The others search by themselves. */
export const ownTabs = ["all", "messages", "files"];

const noFilters = { conversationId: "", author: "", dateRange: "all", after: undefined } as const;
/** A search without an answer. */
export const nothingFound = {
  results: [],
  deletedIds: [],
  renewals: 0,
  nextCursor: undefined,
  searching: false,
  loadingMore: false,
  error: undefined,
  activeResult: 0,
  showsActive: false,
};

/** The search through a team's conversations. */
export const searchState = new FeatureState<SearchState>(({ userId, organizationId, features }) => {
  const { query, tab } = readStoredSearch(userId, organizationId);
  const tabs = [...ownTabs, ...features.flatMap(({ searchTabs = [] }) => searchTabs.map(({ id }) => id))];
  return {
    query,
    tab: tabs.includes(tab) ? tab : "all",
    ...noFilters,
    ...nothingFound,
    filtersOpen: false,
  };
});

export function isSearchable({ query }: Pick<SearchState, "query">): boolean {
  return query.trim().length >= minSearchLength;
}

export function isFiltered({ conversationId, author, dateRange }: SearchQuestion): boolean {
  return conversationId !== "" || author.trim() !== "" || dateRange !== "all";
}

/** Has screen readers say how much an answer has brought, and whether there is more. */
export function tellCount(core: Core, count: number, hasMore = false): void {
  const english = countOf(count, "search result");
  core.speak(
    hasMore
      ? core.t(`검색 결과 ${count}개 이상`, `${english} or more`)
      : core.t(`검색 결과 ${count}개`, english),
  );
}

const searchPanel = { name: "search" };

/** Whether the panel stands beside the conversation. */
export function isSearchShown({ panel }: ViewState): boolean {
  return panel?.name === searchPanel.name;
}

/** Whether it stands there, or waits under a thread. */
export function isSearchOpen(view: ViewState): boolean {
  return isSearchShown(view) || view.panel?.over?.name === searchPanel.name;
}

export function openSearch(core: Core): void {
  if (!isSearchShown(core.state.view)) openPanel(core, searchPanel);
}

/** Query, tab and filters stay for the next time. */
export function closeSearch(core: Core): void {
  if (isSearchShown(core.state.view)) closePanel(core);
}

export function setQuery(core: Core, query: string): void {
  const { query: before, tab } = searchState.get(core);
  const isNew = !isSearchOpen(core.state.view) || before.trim() === "";
  changeSearch(core, { query, tab: isNew ? "all" : tab });
}

export function setDateRange(core: Core, dateRange: SearchDateRange): void {
  changeSearch(core, { dateRange });
}

export function resetFilters(core: Core): void {
  changeSearch(core, noFilters);
}

/** Leads to the field of the search, where the words of the last one give way to new ones. */
export function focusSearchField(): void {
  const field = document.getElementById("global-search-input");
  field?.focus();
  if (field instanceof HTMLInputElement) field.select();
}

/** Narrows the search to the conversation on screen. */
export function searchOpenConversation(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  changeSearch(core, { conversationId: conversation.id });
  showNarrowing(core);
}

/** Shows the filters where some are set: a search that is narrowed in secret seems to find too little. */
export function showNarrowing(core: Core): void {
  // Phones have no button that would hide them again: there they show as long as they narrow it.
  if (!isNarrowScreen() && isFiltered(searchState.get(core))) searchState.patch(core, { filtersOpen: true });
}

/** Moves the highlight, as far as there are results. One that did not show begins where it is. */
export function moveActiveResult(core: Core, step: number): void {
  searchState.patch(core, ({ activeResult, showsActive, results }) => ({
    activeResult: Math.max(0, Math.min(activeResult + (showsActive ? step : 0), results.length - 1)),
    showsActive: results.length > 0,
  }));
}

/** Changes what is searched for. */
export function changeSearch(core: Core, change: Partial<SearchQuestion>): void {
  searchState.patch(core, change);
  rememberSearch(core);
}

/** Has the search as it is now in the browser for the next visit. */
export function rememberSearch(core: Core): void {
  const { query, tab } = searchState.get(core);
  writeStoredSearch(core.userId, core.organizationId, { open: isSearchOpen(core.state.view), query, tab });
}
