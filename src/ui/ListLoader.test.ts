/*
 * Drives `ListLoader` through overlapping, late and failing requests, with a fake server and fake
 * timers that make the order exact. Requests are answered or failed by their index in the order
 * they were sent, promises are then left to settle, and the loader's state or the cursors it asked
 * for are checked. Aborted requests and the follow-up pages of a longer reload take an index too,
 * so a change in how many requests the loader sends shifts the later ones.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ListLoader, type Page } from "./ListLoader";

/** A server whose answers the test gives, in any order. */
function fakeServer() {
  const requests: {
    cursor: string | undefined;
    signal: AbortSignal;
    answer: (page: Page<string>) => void;
    fail: (error: Error) => void;
  }[] = [];
  // The request is recorded as soon as `load` is called. The signal is kept but not obeyed, so an
  // aborted request can still be answered and the loader itself has to drop it.
  const load = (cursor: string | undefined, signal: AbortSignal) =>
    new Promise<Page<string>>((answer, fail) => requests.push({ cursor, signal, answer, fail }));
  return { requests, load };
}

/**
 * Moves the clock by nothing, but lets pending promise callbacks run, so that an answer reaches
 * the loader's state.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("an answer to an earlier question is dropped, however late it comes", async () => {
  const loader = new ListLoader<string>();
  const first = fakeServer();
  const second = fakeServer();
  loader.start(first.load);
  loader.start(second.load);
  expect(first.requests[0]?.signal.aborted).toBe(true);
  second.requests[0]?.answer({ rows: ["new"] });
  await settle();
  first.requests[0]?.answer({ rows: ["old"] });
  await settle();
  expect(loader.getState()).toMatchObject({ rows: ["new"], loading: undefined });
});

test("a change within the pause sends nothing for what was typed before", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load, { pauseMs: 250 });
  await vi.advanceTimersByTimeAsync(249);
  loader.start(load, { pauseMs: 250 });
  // The first pause would have ended at 250 ms; the second start cleared it and counts from 249,
  // so at 498 ms nothing is sent, and at 499 ms one request goes out.
  await vi.advanceTimersByTimeAsync(249);
  expect(requests).toHaveLength(0);
  expect(loader.getState().loading).toBe("first");
  await vi.advanceTimersByTimeAsync(1);
  expect(requests).toHaveLength(1);
});

test("further pages come one at a time, and a failed one keeps the rows and can be asked for again", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load);
  // Ignored, as the first page is still loading.
  loader.loadMore();
  requests[0]?.answer({ rows: ["a"], nextCursor: "2" });
  await settle();
  loader.loadMore();
  // The call before has set `loading` to "more", so this one returns without a request.
  loader.loadMore();
  expect(requests.map((request) => request.cursor)).toEqual([undefined, "2"]);
  requests[1]?.fail(new Error("offline"));
  await settle();
  expect(loader.getState()).toMatchObject({
    rows: ["a"],
    nextCursor: "2",
    hasMoreFailed: true,
  });
  // The failure left the cursor "2" in place, so the same page is asked for again.
  loader.loadMore();
  requests[2]?.answer({ rows: ["b"], nextCursor: null });
  await settle();
  expect(loader.getState()).toEqual({
    rows: ["a", "b"],
    nextCursor: undefined,
    loading: undefined,
    failure: undefined,
    hasMoreFailed: false,
  });
});

test("rows kept while a new search runs go when it fails", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load);
  requests[0]?.answer({ rows: ["a"] });
  await settle();
  // A new start passes no wish to keep rows to its fetch: they stay while it loads but go on
  // failure, unlike those of `reload`.
  loader.start(load, { keepRows: true });
  expect(loader.getState().rows).toEqual(["a"]);
  requests[1]?.fail(new Error("offline"));
  await settle();
  expect(loader.getState().rows).toBeUndefined();
});

test("asking again keeps the rows until newer ones have come, and begins with what failed unless all has changed", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load);
  requests[0]?.answer({ rows: ["a"], nextCursor: "2" });
  await settle();
  loader.reload();
  expect(loader.getState()).toMatchObject({ rows: ["a"], loading: "first" });
  requests[1]?.fail(new Error("offline"));
  await settle();
  expect(loader.getState().rows).toEqual(["a"]);
  loader.reload();
  requests[2]?.answer({ rows: ["b"], nextCursor: "2" });
  await settle();
  expect(loader.getState().rows).toEqual(["b"]);

  loader.loadMore();
  requests[3]?.fail(new Error("offline"));
  await settle();
  // With `hasMoreFailed` set, this repeats cursor "2"; the `refresh` below begins without a
  // cursor, although that page has failed again.
  loader.reload();
  requests[4]?.fail(new Error("offline"));
  await settle();
  loader.refresh();
  expect(requests.map(({ cursor }) => cursor)).toEqual([
    undefined,
    undefined,
    undefined,
    "2",
    "2",
    undefined,
  ]);
});

test("somebody who was removed while the list was on its way does not come back with it", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load);
  requests[0]?.answer({ rows: ["a", "b"] });
  await settle();
  loader.refresh();
  // As the list is loading, the change also aborts request 1 and sends request 2.
  loader.updateRows((rows) => rows.filter((row) => row !== "b"));
  requests[1]?.answer({ rows: ["a", "b", "c"] });
  await settle();
  expect(loader.getState()).toMatchObject({ rows: ["a"], loading: "first" });
  requests[2]?.answer({ rows: ["a", "c"] });
  await settle();
  expect(loader.getState()).toMatchObject({ rows: ["a", "c"], loading: undefined });
});

test("a list that is renewed keeps its length, and what was changed here meanwhile", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  const answer = async (index: number, rows: string[], nextCursor: string | null = null) => {
    requests[index]?.answer({ rows, nextCursor });
    await settle();
  };
  loader.start(load);
  await answer(0, ["a", "b"], "2");
  loader.loadMore();
  await answer(1, ["c"], "3");
  // Three rows have been loaded, so the renewal goes on until it has three or the pages end.
  void loader.renew();
  await answer(2, ["a", "new"], "2");
  // Two rows of three have come; the old list stands until the second page completes the new one.
  expect(loader.getState()).toMatchObject({ rows: ["a", "b", "c"], loading: undefined });
  await answer(3, ["b"], "3b");
  expect(loader.getState()).toMatchObject({ rows: ["a", "new", "b"], nextCursor: "3b" });
  void loader.renew();
  // Replaces the state that the renewal began with, so its answer is discarded, "b" included.
  loader.updateRows((rows) => rows.filter((row) => row !== "b"));
  await answer(4, ["a", "new", "b"]);
  expect(loader.getState().rows).toEqual(["a", "new"]);
});

test("a change far down the list leaves the reader there, also while the next page is on its way", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  const answer = async (index: number, rows: string[], nextCursor?: string) => {
    requests[index]?.answer({ rows, nextCursor });
    await settle();
  };
  loader.start(load);
  await answer(0, ["a", "b"], "2");
  // Raises the wanted count from two to three before the page arrives; the refresh aborts this
  // request 1 but still loads three rows or more.
  loader.loadMore();
  loader.refresh();
  await answer(2, ["new", "a"], "2");
  expect(loader.getState()).toMatchObject({ rows: ["a", "b"], loading: "first" });
  await answer(3, ["b", "c"], "4");
  expect(loader.getState()).toMatchObject({ rows: ["new", "a", "b", "c"], nextCursor: "4" });

  // Another question begins with its first page.
  loader.start(load);
  // `start` has set the wanted count back to zero, so one page is enough although it names a next
  // one.
  await answer(4, ["x"], "2");
  expect(loader.getState()).toMatchObject({ rows: ["x"], loading: undefined });
});

test("a list that was asked for before a change, and never came, is asked for again", async () => {
  const loader = new ListLoader<string>();
  const { requests, load } = fakeServer();
  loader.start(load);
  // There are no rows to filter yet, but the first page is on its way, so it is aborted and asked
  // for again as request 1.
  loader.updateRows((rows) => rows.filter((row) => row !== "b"));
  requests[0]?.answer({ rows: ["a", "b"] });
  requests[1]?.answer({ rows: ["a"] });
  await settle();
  expect(loader.getState()).toMatchObject({ rows: ["a"], loading: undefined });
});
