/*
 * Exercises the search store made by createWorkspaceSearch through its own methods, with faked
 * time and a mocked search API. Requests wait in asked until a test settles them, which lets
 * answers come late, fail or arrive after the search has stopped. The checks look at the store's
 * state and at the cursors handed to closeSearchCursor.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HttpError } from "../../api/request";
import { closeSearchCursor, searchWorkspace } from "../../api/search";
import type { SearchResult, SearchResultPage } from "../../contracts/search";
import { createWorkspaceSearch, type WorkspaceSearch } from "./workspace-search";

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

let search: WorkspaceSearch;
let asked: Asked[];

const hit = (id: string): SearchResult => ({
  type: "channel",
  channel: { id, name: id, displayName: id, visibility: "public" },
});
const page = (id: string, nextCursor: string | null = null) => ({ results: [hit(id)], nextCursor });
const state = () => search.store.getState();
const released = () => vi.mocked(closeSearchCursor).mock.calls.map(([cursor]) => cursor);
/**
 * As long as pauseMs, so a waiting search is sent; promises that have been settled run on as well.
 */
const settle = () => vi.advanceTimersByTimeAsync(250);

async function find(query: string, answer: SearchResultPage) {
  search.setQuery(query);
  search.setOpen(true);
  await settle();
  asked.at(-1)?.answer(answer);
  await settle();
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-03-02T09:00:00Z") });
  // With nothing stored, the search begins closed and without a query, and what one test writes
  // cannot reach the next.
  vi.stubGlobal("localStorage", { getItem: () => null, setItem: () => {} });
  asked = [];
  vi.mocked(closeSearchCursor).mockClear();
  vi.mocked(searchWorkspace).mockImplementation(
    (q, options = {}) =>
      new Promise((answer, fail) => {
        asked.push({ q, options, answer, fail });
      }),
  );
  search = createWorkspaceSearch("user", "team");
  search.start();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("searches once typing pauses, from two letters on", async () => {
  search.setOpen(true);
  // Queries are compared trimmed: "보 " is still too short, and "보고서 " does not restart the pause
  // that "보고서" began. That pause has 50 ms left after the loop.
  for (const query of ["보", "보 ", "보고", "보고서", "보고서 "]) {
    search.setQuery(query);
    await vi.advanceTimersByTimeAsync(100);
  }
  expect(state().searching).toBe(true);
  await settle();
  expect(asked.map(({ q }) => q)).toEqual(["보고서"]);
});

test("a late answer is dropped, and its cursor given back", async () => {
  await find("보고서", page("first", "c1"));
  search.setQuery("회의록");
  await settle();
  search.setQuery("회의");
  // This answers the aborted request for "회의록", as "회의" has not been sent yet. Its page is thrown
  // away, but c2 has to be released.
  asked.at(-1)?.answer(page("late", "c2"));
  await settle();
  asked.at(-1)?.answer(page("right"));
  await settle();
  expect([state().results, released()]).toEqual([[hit("right")], ["c1", "c2"]]);
});

test("pages follow each other; one that fails ends them and leaves what was found", async () => {
  await find("보고서", page("a", "c1"));
  search.loadMore();
  // Returns early, because the first call has already taken the cursor and set loadingMore.
  search.loadMore();
  asked.at(-1)?.answer(page("b", "c2"));
  await settle();
  expect([asked.length, state().results.length, released()]).toEqual([2, 2, []]);

  search.loadMore();
  asked.at(-1)?.fail(new Error("offline"));
  await settle();
  expect(state()).toMatchObject({
    results: [hit("a"), hit("b")],
    nextCursor: undefined,
    loadingMore: false,
    error: "다음 검색 결과를 불러오지 못했습니다.",
  });
  // A failed page releases the cursor it was asked with and does not put it back, so loadMore has
  // nothing to go on with. c1 is absent because its page arrived.
  expect(released()).toEqual(["c2"]);
});

test.each<[string, () => void]>([
  ["the panel closes", () => search.close()],
  ["mail is searched instead", () => search.setTab("mail")],
  ["the query gets too short", () => search.setQuery("보")],
])("nothing is left on the server when %s", async (_, leave) => {
  await find("보고서", page("a", "c1"));
  leave();
  expect([state().results, state().searching, released()]).toEqual([[], false, ["c1"]]);
});

test("a further page that comes after the panel has closed leaves nothing on the server", async () => {
  await find("보고서", page("a", "c1"));
  search.loadMore();
  search.close();
  asked.at(-1)?.answer(page("b", "c2"));
  await settle();
  // While the page was under way the state held no cursor. Its late answer releases c2 and then,
  // on the way out through the catch, c1; sorting keeps the check free of that order.
  expect([state().results, released().sort()]).toEqual([[], ["c1", "c2"]]);
});

test("ends with the workspace, and a second life searches again", async () => {
  search = createWorkspaceSearch("user", "team");
  const stop = search.start();
  await find("보고서", page("a", "c1"));
  stop();
  await settle();
  // stop clears running before it starts over, so the results are dropped and no new request
  // follows, although the panel still counts as open.
  expect([asked.length, released()]).toEqual([1, ["c1"]]);
  search.start();
  await settle();
  expect(asked.at(-1)?.q).toBe("보고서");
});

test("the filters keep the moment at which they were set", async () => {
  search.setDateRange("week");
  search.setAuthor(" 이하은 ");
  await vi.advanceTimersByTimeAsync(3_600_000);
  await find("보고서", page("a"));
  // setDateRange fixes the beginning when it is called, at 09:00, and the hour that passes before
  // the search does not move it.
  expect(asked.at(-1)?.options).toMatchObject({
    after: new Date("2026-02-23T09:00:00Z"),
    author: "이하은",
  });
});

test("says when the server has had enough of searches", async () => {
  search.setQuery("보고서");
  search.setOpen(true);
  await settle();
  asked.at(-1)?.fail(new HttpError(429, "RATE_LIMITED", ""));
  await settle();
  expect(state()).toMatchObject({
    searching: false,
    error: "검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.",
  });
});

test("the highlight stays on the results", async () => {
  // Without results the upper bound is -1, and the outer Math.max brings it back to 0.
  search.moveActiveResult(1);
  expect(state().activeResult).toBe(0);
  await find("보고서", { results: [hit("a"), hit("b")], nextCursor: null });
  search.moveActiveResult(1);
  // From 1 this step would reach 2, but two results end at index 1.
  search.moveActiveResult(1);
  expect(state().activeResult).toBe(1);
});
