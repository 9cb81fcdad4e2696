import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import { serverNow } from "../../api/server-clock";
import { isGone } from "../../api/unanswered";
import type { SearchResult, SearchResultPage } from "../../contracts/search";
import type { Core } from "../../core/core";
import type { Guard } from "../../core/guard";
import { findConversation } from "../../core/team/team";
import { watch } from "../../core/watch";
import type { KnownText } from "../../language/texts";
import {
  changeSearch,
  isSearchable,
  isSearchOpen,
  nothingFound,
  ownTabs,
  rememberSearch,
  type SearchState,
  searchState,
  showNarrowing,
  tellCount,
} from "./search";

const pauseMs = 250;
const dayMs = 86_400_000;
const rangeDays = { day: 1, week: 7, month: 30 };

/** Drops what was found and whatever is under way. */
function dropResults(core: Core): void {
  core.guards.bump("search");
  releaseCursor(searchState.get(core).nextCursor);
  searchState.patch(core, nothingFound);
}

/** What the answer depends on. */
const describeQuestion = ({ tab, query, conversationId, author, dateRange }: SearchState) =>
  JSON.stringify([ownTabs.includes(tab), query.trim(), conversationId, author.trim(), dateRange]);

function findStart({ dateRange }: SearchState): Date | undefined {
  return dateRange === "all" ? undefined : new Date(serverNow() - rangeDays[dateRange] * dayMs);
}

const isWanted = ({ state: { view } }: Core, state: SearchState) =>
  isSearchOpen(view) && ownTabs.includes(state.tab) && isSearchable(state);

function startOver(core: Core): void {
  dropResults(core);
  searchState.patch(core, { after: findStart(searchState.get(core)) });
  if (!isWanted(core, searchState.get(core))) return;
  searchState.patch(core, { searching: true });
  const guard = core.guards.latest("search");
  setTimeout(() => guard.apply(() => void loadPage(core, guard)), pauseMs);
}

/**
 * Searches again after the page has missed changes, so that nobody reads on in what was deleted meanwhile. What was found
 * before stays until all of it has come anew.
 */
export async function renewSearch(core: Core): Promise<void> {
  const state = searchState.get(core);
  const { error, results } = state;
  if (!isWanted(core, state) || state.searching || state.loadingMore) return;
  if (error !== undefined && results.length === 0) {
    startOver(core);
    return;
  }
  await searchAnew(core, core.guards.latest("search"), results.length).catch(() => {
    // The next connection asks again.
  });
}

/** Searches for the same once more, until so many results are there or all that there are. */
async function searchAnew(core: Core, guard: Guard, count: number): Promise<void> {
  const state = searchState.get(core);
  const after = findStart(state);
  const found: SearchResult[] = [];
  let cursor: string | undefined;
  try {
    do {
      const page = await searchPage(core, guard, { ...state, after }, cursor);
      found.push(...page.results);
      cursor = page.nextCursor ?? undefined;
    } while (cursor !== undefined && found.length < count);
  } catch (error) {
    releaseCursor(cursor);
    throw error;
  }
  releaseCursor(searchState.get(core).nextCursor);
  searchState.patch(core, ({ renewals }) => ({
    results: found,
    nextCursor: cursor,
    after,
    error: undefined,
    renewals: renewals + 1,
  }));
}

/** Adds the next page to the results. One that fails can be asked for again. */
export function loadMoreResults(core: Core): void {
  const { nextCursor, loadingMore } = searchState.get(core);
  if (nextCursor === undefined || loadingMore) return;
  searchState.patch(core, { nextCursor: undefined, loadingMore: true, error: undefined });
  void loadPage(core, core.guards.latest("search"), nextCursor);
}

async function searchPage(
  core: Core,
  { signal }: Guard,
  { query, conversationId, author, after }: SearchState,
  cursor?: string,
): Promise<SearchResultPage> {
  const renew = core.messageChanges.watch();
  const filters = { conversationId, author: author.trim(), after };
  const page = await searchWorkspace(query.trim(), { ...filters, cursor, signal });
  if (signal.aborted) releaseCursor(page.nextCursor);
  signal.throwIfAborted();
  const results = page.results.flatMap<SearchResult>((result) =>
    result.type === "message" ? renew([result.message]).map((message) => ({ ...result, message })) : result,
  );
  return { ...page, results };
}

async function loadPage(core: Core, guard: Guard, cursor?: string): Promise<void> {
  const fail = (error: unknown) =>
    guard.apply(() =>
      searchState.patch(core, { nextCursor: cursor, error: describeFailure(error, cursor !== undefined) }),
    );
  try {
    const page = await searchPage(core, guard, searchState.get(core), cursor);
    searchState.patch(core, ({ results }) => ({
      results: [...results, ...page.results],
      nextCursor: page.nextCursor ?? undefined,
    }));
    tellCount(core, page.results.length, cursor === undefined && page.nextCursor !== null);
  } catch (error) {
    if (guard.signal.aborted) releaseCursor(cursor);
    // The server keeps a search for a while only, and each page once: its answer may have been lost.
    else if (cursor !== undefined && isGone(error))
      await searchAnew(core, guard, searchState.get(core).results.length + 1).catch(fail);
    else fail(error);
  }
  guard.apply(() => searchState.patch(core, { searching: false, loadingMore: false }));
}

function releaseCursor(cursor: string | null | undefined): void {
  // The server drops forgotten searches by itself in time.
  if (cursor) closeSearchCursor(cursor).catch(() => {});
}

function describeFailure(error: unknown, isFurtherPage: boolean): KnownText {
  if (error instanceof HttpError && error.status === 429) {
    return "검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.";
  }
  return isFurtherPage
    ? "다음 검색 결과를 불러오지 못했습니다."
    : "검색하지 못했습니다. 잠시 후 다시 시도해 주세요.";
}

/** Nobody could see, or choose any more, what a conversation that has gone would still narrow the search to. */
function forgetGoneConversation(core: Core): void {
  const { conversationId } = searchState.get(core);
  if (conversationId !== "" && findConversation(core.state.team.bootstrap, conversationId) === undefined)
    changeSearch(core, { conversationId: "" });
}

/** Searches for as long as the panel is open; one that was left open in this browser searches again. */
export function startSearch(core: Core): () => void {
  const follow = () => {
    if (isSearchOpen(core.state.view)) showNarrowing(core);
    else searchState.patch(core, { filtersOpen: false });
    rememberSearch(core);
    startOver(core);
  };
  follow();
  const stops = [
    watch(core, ({ view }) => isSearchOpen(view), follow),
    watch(
      core,
      ({ team }) => team.bootstrap,
      () => forgetGoneConversation(core),
    ),
    searchState.watch(core, describeQuestion, () => startOver(core)),
  ];
  return () => {
    for (const stop of stops) stop();
    dropResults(core);
  };
}
