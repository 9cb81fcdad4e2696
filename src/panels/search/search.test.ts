/*
 * Drives the search panel's state and its requests on a test core, with a faked clock and a mocked
 * search API. A request stays parked in asked until the test answers or fails it, so the test
 * decides what arrives before, during or after a change of the question. Time has to move on
 * before a new query is sent, and again before its answer reaches the state. Cursors are followed
 * from the page that brought them to closeSearchCursor, which shows whether an unused one is given
 * back.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import type { SearchResult, SearchResultPage } from "../../contracts/search";
import type { Core } from "../../core/core";
import { removeConversation } from "../../core/team/team";
import { aChannel, createTestCore } from "../../core/test-core";
import {
  changeSearch,
  closeSearch,
  moveActiveResult,
  openSearch,
  searchState,
  setDateRange,
  setQuery,
} from "./search";
import { loadMoreResults, renewSearch, startSearch } from "./searching";

// closeSearchCursor has to return a promise here too, because releaseCursor calls catch on its
// result.
vi.mock("../../api/search", () => ({
  searchWorkspace: vi.fn(),
  closeSearchCursor: vi.fn(async () => {}),
}));

/** One request: what it asked for, and the way to answer it. */
interface Asked {
  q: string;
  options: NonNullable<Parameters<typeof searchWorkspace>[1]>;
  answer: (page: SearchResultPage) => void;
  fail: (error: unknown) => void;
}

let core: Core;
let asked: Asked[];

const hit = (id: string): SearchResult => ({
  type: "channel",
  channel: { id, name: id, displayName: id, visibility: "public" },
});
const page = (id: string, nextCursor: string | null = null) => ({ results: [hit(id)], nextCursor });
const state = () => searchState.get(core);
const released = () => vi.mocked(closeSearchCursor).mock.calls.map(([cursor]) => cursor);
/**
 * Matches the pause in startOver. The async form also lets pending promises run, so the same call
 * sends a waiting request or takes in an answer.
 */
const settle = () => vi.advanceTimersByTimeAsync(250);

async function find(query: string, answer: SearchResultPage) {
  setQuery(core, query);
  openSearch(core);
  await settle();
  asked.at(-1)?.answer(answer);
  await settle();
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-03-02T09:00:00Z") });
  asked = [];
  vi.mocked(closeSearchCursor).mockClear();
  // The mock ignores the abort signal, so a request that was given up can still be answered; the
  // tests of late answers rely on that.
  vi.mocked(searchWorkspace).mockImplementation(
    (q, options = {}) =>
      new Promise((answer, fail) => {
        asked.push({ q, options, answer, fail });
      }),
  );
  core = createTestCore();
  startSearch(core);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("searches once typing pauses, from two letters on", async () => {
  openSearch(core);
  // The first two trim to one letter and ask for nothing. "보고" starts a pause that "보고서" cuts off
  // after 100 ms. The trailing space leaves the trimmed question as it was, so that pause runs on:
  // 200 ms have passed after the loop, and the search is still waiting.
  for (const query of ["보", "보 ", "보고", "보고서", "보고서 "]) {
    setQuery(core, query);
    await vi.advanceTimersByTimeAsync(100);
  }
  expect(state().searching).toBe(true);
  await settle();
  expect(asked.map(({ q }) => q)).toEqual(["보고서"]);
});

test("a late answer is dropped, and its cursor given back", async () => {
  await find("보고서", page("first", "c1"));
  setQuery(core, "회의록");
  await settle();
  setQuery(core, "회의");
  // "회의" is still waiting out its pause, so the last request is the one for "회의록", which the new
  // query has already aborted.
  asked.at(-1)?.answer(page("late", "c2"));
  await settle();
  asked.at(-1)?.answer(page("right"));
  await settle();
  expect([state().results, released()]).toEqual([[hit("right")], ["c1", "c2"]]);
});

test("pages follow each other, and one that fails can be asked for again", async () => {
  await find("보고서", page("a", "c1"));
  loadMoreResults(core);
  // The first call took the cursor out of the state and set loadingMore, so this one returns
  // without a request. A cursor spent on a page that arrives is not released either.
  loadMoreResults(core);
  asked.at(-1)?.answer(page("b", "c2"));
  await settle();
  expect([asked.length, state().results.length, released()]).toEqual([2, 2, []]);

  loadMoreResults(core);
  asked.at(-1)?.fail(new Error("offline"));
  await settle();
  expect(state()).toMatchObject({
    results: [hit("a"), hit("b")],
    loadingMore: false,
    error: "다음 검색 결과를 불러오지 못했습니다.",
  });
  loadMoreResults(core);
  expect([asked.at(-1)?.options.cursor, state().error]).toEqual(["c2", undefined]);

  // The server keeps no search for ever: one that it has forgotten is searched for again, and the reader goes on.
  asked.at(-1)?.fail(new HttpError(410, "SEARCH_CURSOR_EXPIRED", ""));
  await settle();
  // Two results were there, so the new search goes on until it has three, one more than before.
  // Until then the old list stays; afterwards it is replaced, not added to.
  for (const [id, next] of [
    ["a", "c3"],
    ["b", "c4"],
    ["c", "c5"],
  ] as const) {
    expect(state()).toMatchObject({ results: [hit("a"), hit("b")], loadingMore: true });
    asked.at(-1)?.answer(page(id, next));
    await settle();
  }
  expect(state()).toMatchObject({
    results: [hit("a"), hit("b"), hit("c")],
    nextCursor: "c5",
    loadingMore: false,
    error: undefined,
  });
});

test("all that was found is searched for again after the page has missed changes", async () => {
  await find("보고서", page("a", "c1"));
  loadMoreResults(core);
  asked.at(-1)?.answer(page("b", "c2"));
  await settle();
  // A renewal asks at once, without the typing pause, so its request is already the last one when
  // the next line answers it.
  void renewSearch(core);
  asked.at(-1)?.answer(page("new", "c3"));
  await settle();
  expect([state().results, asked.at(-1)?.options.cursor]).toEqual([[hit("a"), hit("b")], "c3"]);
  asked.at(-1)?.answer(page("b", "c4"));
  await settle();
  expect(state()).toMatchObject({ results: [hit("new"), hit("b")], nextCursor: "c4" });
  // c1 and c3 were spent on further pages; c2 was still held for the old list when the new one
  // took its place.
  expect(released()).toEqual(["c2"]);

  // Whoever goes on searching meanwhile sees what they have asked for.
  void renewSearch(core);
  setQuery(core, "회의록");
  asked.at(-1)?.answer(page("late", "c5"));
  await settle();
  expect([state().results, released()]).toEqual([[], ["c2", "c4", "c5"]]);
});

test.each<[string, () => void]>([
  ["the panel closes", () => closeSearch(core)],
  ["mail is searched instead", () => changeSearch(core, { tab: "mail" })],
  ["the query gets too short", () => setQuery(core, "보")],
])("nothing is left on the server when %s", async (_, leave) => {
  await find("보고서", page("a", "c1"));
  leave();
  // No time passes between leaving and this check: the results and the cursor must go within the
  // same call.
  expect([state().results, state().searching, released()]).toEqual([[], false, ["c1"]]);
});

test("a further page that comes after the panel has closed leaves nothing on the server", async () => {
  await find("보고서", page("a", "c1"));
  loadMoreResults(core);
  closeSearch(core);
  asked.at(-1)?.answer(page("b", "c2"));
  await settle();
  // loadMoreResults had taken c1 out of the state, so closing finds no cursor to release. The late
  // answer gives back its own c2 first and then c1, hence the sorting.
  expect([state().results, released().sort()]).toEqual([[], ["c1", "c2"]]);
});

test("ends with the workspace, and a second life searches again", async () => {
  core = createTestCore();
  const stop = startSearch(core);
  await find("보고서", page("a", "c1"));
  stop();
  await settle();
  expect([asked.length, released()]).toEqual([1, ["c1"]]);
  // Stopping drops the results but neither closes the panel nor clears the query, so a new start
  // has all it needs to ask again.
  startSearch(core);
  await settle();
  expect(asked.at(-1)?.q).toBe("보고서");
});

test("a time range counts from the search", async () => {
  setDateRange(core, "week");
  changeSearch(core, { author: " 이하은 " });
  await vi.advanceTimersByTimeAsync(3_600_000);
  await find("보고서", page("a"));
  // The range was chosen at 09:00, but startOver works out its beginning anew when the search
  // begins at 10:00: seven days before that is 23 February, 10:00. The pause that follows does not
  // count.
  expect(asked.at(-1)?.options).toMatchObject({
    after: new Date("2026-02-23T10:00:00Z"),
    author: "이하은",
  });
});

test("looks everywhere again when the conversation that it was narrowed to has gone", async () => {
  core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  startSearch(core);
  changeSearch(core, { conversationId: "random" });
  await find("보고서", page("a"));
  // Clearing the narrowing changes the question, which sets off a new search; without that, the
  // last request would still carry "random".
  core.patch("team", ({ bootstrap }) => ({ bootstrap: removeConversation(bootstrap, "random") }));
  await settle();
  expect([state().conversationId, asked.at(-1)?.options.conversationId]).toEqual(["", ""]);
});

test("says when the server has had enough of searches", async () => {
  setQuery(core, "보고서");
  openSearch(core);
  await settle();
  asked.at(-1)?.fail(new HttpError(429, "RATE_LIMITED", ""));
  await settle();
  expect(state()).toMatchObject({
    searching: false,
    error: "검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.",
  });
});

test("the highlight stays on the results", async () => {
  moveActiveResult(core, 1);
  expect(state().activeResult).toBe(0);
  await find("보고서", { results: [hit("a"), hit("b")], nextCursor: null });
  // The first move only shows the highlight at 0, since it was hidden; the second takes it to 1,
  // the last of two results.
  moveActiveResult(core, 1);
  moveActiveResult(core, 1);
  expect(state().activeResult).toBe(1);
});

test("a remembered tab that this client lacks gives way to all of them", () => {
  const openWith = (tab: string) => {
    core = createTestCore();
    const stored = { version: 2, open: true, query: "보고서", tab };
    // Stored before state() asks for this core's search, which takes its first query and tab from
    // here.
    localStorage.setItem("pellora-workspace-search:user:team", JSON.stringify(stored));
    return state().tab;
  };
  expect([openWith("files"), openWith("mail")]).toEqual(["files", "all"]);
});
