/*
 * Drives the polled mail list with fake timers against a mocked server that answers in pages. The
 * cases cover how polling, loading one more page and choosing another folder work on the same
 * mailbox state when they overlap.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { aMailThread } from "../test-mails";
import { chooseMailList, followMailList, loadMoreMail } from "./list";
import { mailbox } from "./mailbox";

vi.mock("../../api/mail");

const list = vi.mocked(mailApi.list);
let core: Core;

const listed = () => mailbox.get(core).threads?.map(({ id }) => id);

/** Has the server answer with one thread a page, named after folder and page. */
async function answerInPages({ folder, cursor }: Parameters<typeof mailApi.list>[0]) {
  const page = Number(cursor ?? 1);
  // Pages 1 to 3 point to the next one; page 4 ends the list with a null cursor.
  return { threads: [aMailThread(`${folder} ${page}`)], cursor: page < 4 ? String(page + 1) : null };
}

beforeEach(() => {
  vi.useFakeTimers();
  core = createTestCore({}, "/mail");
  list.mockReset().mockImplementation(answerInPages);
});
afterEach(() => {
  vi.useRealTimers();
});

test("every look at the list brings all the pages that the person has seen, and draws nothing anew", async () => {
  const stop = followMailList(core);
  await vi.advanceTimersByTimeAsync(0);
  expect(listed()).toEqual(["inbox 1"]);
  await loadMoreMail(core);
  const { threads } = mailbox.get(core);
  expect(listed()).toEqual(["inbox 1", "inbox 2"]);
  await vi.advanceTimersByTimeAsync(15_000);
  // Four calls: the first look, the page loaded on request, then both pages again after 15
  // seconds. Equal rows keep the very same array.
  expect([list.mock.calls.length, mailbox.get(core).threads === threads]).toEqual([4, true]);
  stop();

  chooseMailList(core, { folder: "sent" });
  followMailList(core);
  await vi.advanceTimersByTimeAsync(0);
  expect(listed()).toEqual(["sent 1"]);
});

test("a page that is asked for while the list is looked at is not lost", async () => {
  followMailList(core);
  await vi.advanceTimersByTimeAsync(0);
  list.mockImplementation(async (query) => {
    // The first page takes 500 ms and a later one 100 ms, so the requested page arrives while the
    // look still waits. The look then reads the raised page count and fetches page 2 as well.
    await new Promise((resolve) => setTimeout(resolve, query.cursor ? 100 : 500));
    return answerInPages(query);
  });
  await vi.advanceTimersByTimeAsync(15_000);
  void loadMoreMail(core);
  await vi.advanceTimersByTimeAsync(2000);
  expect(listed()).toEqual(["inbox 1", "inbox 2"]);
});

test("a page that fails to come is not told of above another list", async () => {
  followMailList(core);
  await vi.advanceTimersByTimeAsync(0);
  list.mockRejectedValueOnce(new Error("slow"));
  const loading = loadMoreMail(core);
  // Replaces the `choice` object before the rejection is handled, so `loadMoreMail` finds another
  // choice and stays silent.
  chooseMailList(core, { folder: "sent" });
  await loading;
  expect(mailbox.get(core).error).toBeUndefined();
});
