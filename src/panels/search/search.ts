import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import { serverNow } from "../../api/server-clock";
import type { SearchResult } from "../../contracts/search";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { Guard } from "../../core/guard";
import { closePanel, openPanel } from "../../core/navigation/navigate";
import { getOpenConversation, type ViewState } from "../../core/navigation/view";
import { watch } from "../../core/watch";
import type { KnownText } from "../../language/texts";
import { minSearchLength } from "../../ui/useRemoteSearch";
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
  /** Leads to the next page. Whoever holds it must use it or give it back. */
  nextCursor: string | undefined;
  searching: boolean;
  loadingMore: boolean;
  error: KnownText | undefined;
  /** The highlighted one of the results. */
  activeResult: number;
}

const pauseMs = 250;
const dayMs = 86_400_000;
const rangeDays = { day: 1, week: 7, month: 30 };
const ownTabs = ["all", "messages", "files"];

const noFilters = { conversationId: "", author: "", dateRange: "all", after: undefined } as const;
const nothingFound = {
  results: [],
  nextCursor: undefined,
  searching: false,
  loadingMore: false,
  error: undefined,
  activeResult: 0,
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

const searchPanel = { name: "search" };

/** Whether the panel stands beside the conversation, or waits under a thread. */
export function isSearchOpen({ panel }: ViewState): boolean {
  return panel?.name === searchPanel.name || panel?.over?.name === searchPanel.name;
}

export function openSearch(core: Core): void {
  if (!isSearchOpen(core.state.view)) openPanel(core, searchPanel);
}

/** Query, tab and filters stay for the next time. */
export function closeSearch(core: Core): void {
  if (core.state.view.panel?.name === searchPanel.name) closePanel(core);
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

/** Narrows the search to the conversation on screen. */
export function searchOpenConversation(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation !== undefined) changeSearch(core, { conversationId: conversation.id });
}

/** Moves the highlight, as far as there are results. */
export function moveActiveResult(core: Core, step: number): void {
  searchState.patch(core, ({ activeResult, results }) => ({
    activeResult: Math.max(0, Math.min(activeResult + step, results.length - 1)),
  }));
}

/** Changes what is searched for, and searches anew where that changes the answer. */
export function changeSearch(core: Core, change: Partial<SearchQuestion>): void {
  const before = searchState.get(core);
  searchState.patch(core, change);
  remember(core);
  if (asksTheSame(before, searchState.get(core))) return;
  const { dateRange } = searchState.get(core);
  const after = dateRange === "all" ? undefined : new Date(serverNow() - rangeDays[dateRange] * dayMs);
  searchState.patch(core, { after });
  startOver(core);
}

function asksTheSame(one: SearchQuestion, other: SearchQuestion): boolean {
  return (
    ownTabs.includes(one.tab) === ownTabs.includes(other.tab) &&
    one.query.trim() === other.query.trim() &&
    one.conversationId === other.conversationId &&
    one.author.trim() === other.author.trim() &&
    one.dateRange === other.dateRange
  );
}

function remember(core: Core): void {
  const { query, tab } = searchState.get(core);
  writeStoredSearch(core.userId, core.organizationId, { open: isSearchOpen(core.state.view), query, tab });
}

/** Drops what was found and whatever is under way. */
function dropResults(core: Core): void {
  core.guards.bump("search");
  releaseCursor(searchState.get(core).nextCursor);
  searchState.patch(core, nothingFound);
}

function startOver(core: Core): void {
  dropResults(core);
  const state = searchState.get(core);
  if (!isSearchOpen(core.state.view) || !ownTabs.includes(state.tab) || !isSearchable(state)) return;
  searchState.patch(core, { searching: true });
  const guard = core.guards.latest("search");
  setTimeout(() => guard.apply(() => void loadPage(core, guard)), pauseMs);
}

/** Searches again where the first page could not be had. */
export function retrySearch(core: Core): void {
  const { error, results } = searchState.get(core);
  if (error !== undefined && results.length === 0) startOver(core);
}

/** Adds the next page to the results. One that fails can be asked for again. */
export function loadMoreResults(core: Core): void {
  const { nextCursor, loadingMore } = searchState.get(core);
  if (nextCursor === undefined || loadingMore) return;
  searchState.patch(core, { nextCursor: undefined, loadingMore: true, error: undefined });
  void loadPage(core, core.guards.latest("search"), nextCursor);
}

async function loadPage(core: Core, guard: Guard, cursor?: string): Promise<void> {
  const { query, conversationId, author, after } = searchState.get(core);
  const filters = { conversationId, author: author.trim(), after };
  try {
    const page = await searchWorkspace(query.trim(), { ...filters, cursor, signal: guard.signal });
    if (guard.signal.aborted) releaseCursor(page.nextCursor);
    guard.signal.throwIfAborted();
    searchState.patch(core, ({ results }) => ({
      results: [...results, ...page.results],
      nextCursor: page.nextCursor ?? undefined,
    }));
  } catch (error) {
    if (guard.signal.aborted) releaseCursor(cursor);
    else if (cursor !== undefined && isExpired(error)) startOver(core);
    else searchState.patch(core, { nextCursor: cursor, error: describeFailure(error, cursor !== undefined) });
  }
  guard.apply(() => searchState.patch(core, { searching: false, loadingMore: false }));
}

function releaseCursor(cursor: string | null | undefined): void {
  // The server drops forgotten searches by itself in time.
  if (cursor) closeSearchCursor(cursor).catch(() => {});
}

/** The server keeps a search for a while only. */
function isExpired(error: unknown): boolean {
  return error instanceof HttpError && (error.status === 404 || error.status === 410);
}

function describeFailure(error: unknown, isFurtherPage: boolean): KnownText {
  if (error instanceof HttpError && error.status === 429) {
    return "검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.";
  }
  return isFurtherPage
    ? "다음 검색 결과를 불러오지 못했습니다."
    : "검색하지 못했습니다. 잠시 후 다시 시도해 주세요.";
}

/** Searches for as long as the panel is open; one that was left open in this browser searches again. */
export function startSearch(core: Core): () => void {
  const follow = () => {
    if (!isSearchOpen(core.state.view)) searchState.patch(core, { filtersOpen: false });
    remember(core);
    startOver(core);
  };
  follow();
  const stopWatching = watch(core, ({ view }) => isSearchOpen(view), follow);
  return () => {
    stopWatching();
    dropResults(core);
  };
}
