import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import { serverNow } from "../../api/server-clock";
import { isGone } from "../../api/unanswered";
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

function startOver(core: Core): void {
  dropResults(core);
  const { dateRange } = searchState.get(core);
  const after = dateRange === "all" ? undefined : new Date(serverNow() - rangeDays[dateRange] * dayMs);
  searchState.patch(core, { after });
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
    tellCount(core, page.results.length);
  } catch (error) {
    if (guard.signal.aborted) releaseCursor(cursor);
    // The server keeps a search for a while only.
    else if (cursor !== undefined && isGone(error)) startOver(core);
    else searchState.patch(core, { nextCursor: cursor, error: describeFailure(error, cursor !== undefined) });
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
