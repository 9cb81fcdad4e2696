import { createStore } from "zustand/vanilla";
import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import type { SearchResult } from "../../contracts/search";
import type { KnownText } from "../../language/texts";
import { minSearchLength } from "../../ui/useRemoteSearch";
import { readFileListSummariesVisible, writeFileListSummariesVisible } from "../info/file-list-summaries";
import { readStoredSearch, type StoredSearch, writeStoredSearch } from "./stored-search";

export type SearchDateRange = "all" | "day" | "week" | "month";

/** What is searched for; the panel's own list of messages follows every change of it. */
interface SearchQuestion extends StoredSearch {
  /** A channel or a direct message; empty for all. */
  conversationId: string;
  author: string;
  dateRange: SearchDateRange;
  /** Where the date range begins, as of the moment when it was chosen. */
  after: Date | undefined;
}

export interface SearchState extends SearchQuestion {
  filtersOpen: boolean;
  results: readonly SearchResult[];
  /** Leads to the next page. Whoever holds it must use it or give it back. */
  nextCursor: string | undefined;
  searching: boolean;
  loadingMore: boolean;
  /** What failed, in Korean. */
  error: KnownText | undefined;
  /** The highlighted one of the results. */
  activeResult: number;
  showFileSummaries: boolean;
}

const pauseMs = 250;
const dayMs = 86_400_000;
const rangeDays = { day: 1, week: 7, month: 30 };

const noFilters = { conversationId: "", author: "", dateRange: "all", after: undefined } as const;
const nothingFound = {
  results: [],
  nextCursor: undefined,
  searching: false,
  loadingMore: false,
  error: undefined,
  activeResult: 0,
};

export function isSearchable({ query }: Pick<SearchState, "query">): boolean {
  return query.trim().length >= minSearchLength;
}

export function isFiltered({ conversationId, author, dateRange }: SearchQuestion): boolean {
  return conversationId !== "" || author.trim() !== "" || dateRange !== "all";
}

/** Whether both have the same messages as their answer. Mail is searched elsewhere; the other tabs share them. */
function asksTheSame(one: SearchQuestion, other: SearchQuestion): boolean {
  return (
    one.open === other.open &&
    (one.tab === "mail") === (other.tab === "mail") &&
    one.query.trim() === other.query.trim() &&
    one.conversationId === other.conversationId &&
    one.author.trim() === other.author.trim() &&
    one.after === other.after
  );
}

function releaseCursor(cursor: string | null | undefined): void {
  // The server drops forgotten searches by itself in time.
  if (cursor) closeSearchCursor(cursor).catch(() => {});
}

/**
 * The search through a team's conversations, apart from the workspace's state: a typed letter redraws the search
 * box and the results and nothing else.
 */
export function createWorkspaceSearch(userId: string, organizationId: string) {
  const store = createStore<SearchState>(() => ({
    ...readStoredSearch(userId, organizationId),
    ...noFilters,
    ...nothingFound,
    filtersOpen: false,
    showFileSummaries: readFileListSummariesVisible(),
  }));
  const { getState, setState } = store;
  let running = false;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let request = new AbortController();

  /** Drops what was found and whatever is under way, and searches anew if there is something to search for. */
  function startOver() {
    clearTimeout(pause);
    request.abort();
    const state = getState();
    releaseCursor(state.nextCursor);
    const searching = running && state.open && state.tab !== "mail" && isSearchable(state);
    setState({ ...nothingFound, searching });
    if (searching) pause = setTimeout(() => void loadPage(), pauseMs);
  }

  async function loadPage(cursor?: string) {
    request = new AbortController();
    const { signal } = request;
    const { query, conversationId, author, after } = getState();
    const filters = { conversationId, author: author.trim(), after };
    try {
      const page = await searchWorkspace(query.trim(), { ...filters, cursor, signal });
      if (signal.aborted) releaseCursor(page.nextCursor);
      signal.throwIfAborted();
      setState(({ results }) => ({
        results: [...results, ...page.results],
        nextCursor: page.nextCursor ?? undefined,
      }));
    } catch (error) {
      releaseCursor(cursor);
      if (signal.aborted) return;
      setState({ error: describeFailure(error, cursor !== undefined) });
    }
    setState({ searching: false, loadingMore: false });
  }

  function change(question: Partial<SearchState>) {
    const before = getState();
    setState(question);
    const now = getState();
    writeStoredSearch(userId, organizationId, now);
    if (!asksTheSame(before, now)) startOver();
  }

  return {
    store,
    get open() {
      return getState().open;
    },

    /** Searches from now until the returned function ends it; a panel that was left open searches again. */
    start() {
      running = true;
      startOver();
      return () => {
        running = false;
        startOver();
      };
    },

    setQuery(query: string) {
      const { open, query: before, tab } = getState();
      change({ query, tab: open && before.trim() !== "" ? tab : "all" });
    },
    setOpen: (open: boolean) => change({ open }),
    /** Hides the panel; query, tab and filters stay for the next time. */
    close: () => change({ open: false, filtersOpen: false }),
    setTab: (tab: SearchState["tab"]) => change({ tab }),

    setFiltersOpen: (filtersOpen: boolean) => setState({ filtersOpen }),
    setConversationId: (conversationId: string) => change({ conversationId }),
    setAuthor: (author: string) => change({ author }),
    setDateRange(dateRange: SearchDateRange) {
      const after = dateRange === "all" ? undefined : new Date(Date.now() - rangeDays[dateRange] * dayMs);
      change({ dateRange, after });
    },
    resetFilters: () => change(noFilters),

    setActiveResult: (activeResult: number) => setState({ activeResult }),
    /** Moves the highlight, as far as there are results. */
    moveActiveResult(step: number) {
      setState(({ activeResult, results }) => ({
        activeResult: Math.max(0, Math.min(activeResult + step, results.length - 1)),
      }));
    },
    /** Adds the next page to the results. A page that fails takes its cursor along: no other follows. */
    loadMore() {
      const { nextCursor, loadingMore } = getState();
      if (nextCursor === undefined || loadingMore) return;
      setState({ nextCursor: undefined, loadingMore: true, error: undefined });
      void loadPage(nextCursor);
    },
    setShowFileSummaries(showFileSummaries: boolean) {
      setState({ showFileSummaries });
      writeFileListSummariesVisible(showFileSummaries);
    },
  };
}

export type WorkspaceSearch = ReturnType<typeof createWorkspaceSearch>;

function describeFailure(error: unknown, isFurtherPage: boolean): KnownText {
  if (error instanceof HttpError && error.status === 429) {
    return "검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.";
  }
  return isFurtherPage
    ? "다음 검색 결과를 불러오지 못했습니다."
    : "검색하지 못했습니다. 잠시 후 다시 시도해 주세요.";
}
