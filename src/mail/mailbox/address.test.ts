/*
 * Runs the address handling against a stubbed browser history, checking the paths in it and the
 * conversation that is open. Each arrive() makes a new core with one history entry and begins to
 * follow the address. Going back changes only the stub, so the tests call followHistory where the
 * browser would report the step.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { Core } from "../../core/core";
import { followHistory } from "../../core/navigation/navigate";
import { createTestCore } from "../../core/test-core";
import { aMailThread } from "../test-mails";
import { createMailDraft } from "../writing/create-mail-draft";
import { followDraftAddress } from "../writing/write-mail";
import {
  findMailNeighbour,
  followMailAddress,
  openMailThread,
  returnToMailList,
  stepToMailThread,
} from "./address";
import { clearMailFailure, mailbox, showLoadFailure, showMailFailure } from "./mailbox";

vi.mock("../../api/mail");

const messageId = "1b4e28ba-2fa1-41d2-883f-0016d3cca427";
const thread = (threadId: string) => ({ accountId: "work", threadId });
let core: Core;
let entries: { path: string; state: unknown }[];

/**
 * The whole stack of history, oldest first; the last one is the current address.
 */
const paths = () => entries.map(({ path }) => path);
const open = () => mailbox.get(core).openThread?.threadId;

/** Comes to the mailbox by an address, with the browser's history behind it. */
function arrive(path: string): void {
  core = createTestCore({}, path);
  entries = [{ path, state: null }];
  // Keeps `location` at the top entry, because the code under test reads its pathname.
  const show = () => {
    location.href = new URL(entries.at(-1)?.path ?? "/", location.href).href;
  };
  vi.stubGlobal("history", {
    get state() {
      return entries.at(-1)?.state;
    },
    pushState(state: unknown, _: string, target: string) {
      entries.push({ path: target, state });
      show();
    },
    replaceState(state: unknown, _: string, target: string) {
      entries.splice(-1, 1, { path: target, state });
      show();
    },
    back() {
      entries.pop();
      show();
    },
  });
  followMailAddress(core);
}

beforeEach(() => {
  vi.mocked(mailApi.location).mockResolvedValue(thread("found"));
});

test("a link to a mail opens its conversation, with the list behind it", async () => {
  const path = `/mail?account=work&message=${messageId}`;
  arrive(path);
  await vi.waitFor(() => expect(open()).toBe("found"));
  // The link's entry was replaced by the list and then pushed again on top, so one step back stays
  // in the mailbox.
  expect(paths()).toEqual(["/mail", path]);
  returnToMailList(core);
  followHistory(core);
  expect([paths(), open()]).toEqual([["/mail"], undefined]);

  // Not 36 hex digits and dashes, so the address counts as the list and the history is left as it
  // is.
  arrive("/mail?message=none-of-its-own");
  expect([paths(), open()]).toEqual([["/mail?message=none-of-its-own"], undefined]);
});

test("a mail that could not be found is looked for again", async () => {
  vi.mocked(mailApi.location).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  arrive(`/mail?message=${messageId}`);
  await vi.waitFor(() => expect(mailbox.get(core).error).toBeDefined());
  mailbox.get(core).retry?.();
  await vi.waitFor(() => expect(open()).toBe("found"));
});

test("a draft that comes late takes nobody away from what they have opened meanwhile", async () => {
  let answer = () => {};
  const drafts = [{ ...createMailDraft("work"), id: messageId, sourceId: messageId }];
  vi.mocked(mailApi.drafts).mockReturnValue(
    new Promise((resolve) => {
      // The executor runs at once, so `answer` is the real resolver before anything asks for the
      // drafts.
      answer = () => resolve({ drafts });
    }),
  );
  arrive(`/mail?draft=${messageId}`);
  const leave = followDraftAddress(core);
  openMailThread(core, thread("a"));
  answer();
  // Lets the pending callbacks run first; checked any earlier, the draft would be missing in any
  // case.
  await new Promise((resolve) => setTimeout(resolve));
  expect([open(), mailbox.get(core).writing]).toEqual(["a", undefined]);
  leave();
});

test("previous and next go through the list as it was, and one step leads back to it", () => {
  arrive("/mail");
  const rows = ["a", "b", "c"].map((id) => aMailThread(id));
  mailbox.patch(core, { threads: rows });
  openMailThread(core, thread("a"));
  mailbox.patch(core, { threads: rows.toReversed() });
  // In the walk a, b, c nothing stands before a. The reversed list would have given b.
  expect(findMailNeighbour(mailbox.get(core), -1)).toBeUndefined();
  stepToMailThread(core, 1);
  stepToMailThread(core, 1);
  // The first two steps lead to b and c; this one finds no neighbour and does nothing. Each step
  // replaces its entry, so the history does not grow.
  stepToMailThread(core, 1);
  expect([paths(), open()]).toEqual([["/mail", "/mail?account=work&thread=c"], "c"]);

  // Whoever presses twice means one step; the browser takes its time for it.
  openMailThread(core, thread("a"));
  // The first call takes the entry of a away and sets isReturning, at which the second stops. Two
  // steps would have removed c as well.
  returnToMailList(core);
  returnToMailList(core);
  followHistory(core);
  expect(paths()).toEqual(["/mail", "/mail?account=work&thread=c"]);
});

test("what has failed on the way back to the list still shows there, whatever else fails by itself", () => {
  arrive("/mail?account=work&thread=a");
  returnToMailList(core);
  showMailFailure(core, new Error("연결이 끊겼습니다."));
  followHistory(core);
  showLoadFailure(core, new Error("목록이 없습니다."), "list");
  clearMailFailure(core, "list");
  expect(mailbox.get(core).error).toBe("연결이 끊겼습니다.");
});
