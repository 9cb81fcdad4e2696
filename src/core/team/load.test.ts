/*
 * Runs `reloadBootstrap` and `loadMe` on a test core while both API modules are mocked, so that
 * each test decides what the server answers and when. Most cases start a request, change the
 * core's state while it is open, then let the answer in and look at the state again. What they
 * guard is the merge: an answer was written before the change and must not undo it. The later
 * cases look at what a refresh sets off elsewhere, such as the unread marker, a resync, or doubt
 * about the session.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as accountApi from "../../api/account";
import * as api from "../../api/bootstrap";
import type { Me } from "../../contracts/account";
import type { Bootstrap } from "../../contracts/bootstrap";
import { browserSession } from "../../lib/browser-session";
import type { Core } from "../core";
import { RealtimeConnection } from "../live/connection";
import { receiveSent } from "../messages/on-screen";
import { dropUnreadMarker } from "../messages/read";
import { aChannel, aMe, aMessage, createTestCore, setPreferences } from "../test-core";
import { loadMe, reloadBootstrap } from "./load";

vi.mock("../../api/account");
vi.mock("../../api/bootstrap");

// The module mocks are shared by all tests here, so an answer set up by one would otherwise reach
// the next. Fake timers left on would stall the test that waits for a real `setTimeout`.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

/** Requests that the test answers in whichever order it likes. */
function answerLater<Value>(mock: { mockImplementation(request: () => Promise<Value>): unknown }) {
  // Resolvers stand in the order of the requests: `answers[0]` belongs to the first. Both loaders
  // call the API before their first await, so the entry is there as soon as the loader has
  // returned its promise.
  const answers: ((value: Value) => void)[] = [];
  mock.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  return answers;
}

test("of two overlapping refreshes the newer one counts, whichever answers last", async () => {
  const core = createTestCore();
  const { bootstrap } = core.state.team;
  const answers = answerLater<Bootstrap>(vi.mocked(api.getBootstrap));
  const runs = [reloadBootstrap(core), reloadBootstrap(core)];
  // The newer request is answered first and the older one after it, the order in which a stale
  // list could overwrite a fresh one.
  answers[1]?.({ ...bootstrap, channels: [aChannel("new")] });
  answers[0]?.({ ...bootstrap, channels: [aChannel("old")] });
  await Promise.all(runs);
  expect(core.state.team.bootstrap.channels.map(({ id }) => id)).toEqual(["new"]);
});

test("whoever waits for a refresh that a newer one overtakes finds what that has brought", async () => {
  const core = createTestCore();
  const { bootstrap } = core.state.team;
  const answers = answerLater<Bootstrap>(vi.mocked(api.getBootstrap));
  // Chained to the first run alone. That run is overtaken by the next line, and it must then end
  // with `core.newestReload` instead of settling on its own.
  const found = reloadBootstrap(core).then(() => core.state.team.bootstrap.channels.map(({ id }) => id));
  void reloadBootstrap(core);
  // The pause lets the first request run its course before the second is answered. If the
  // overtaken run did not wait for the newest, `found` would be read in that gap and still show
  // the old channels.
  for (const answer of answers) {
    answer({ ...bootstrap, channels: [aChannel("new")] });
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(await found).toEqual(["new"]);
});

test("a refresh that failed is made up for, so that no count stays wrong", async () => {
  vi.useFakeTimers();
  const core = createTestCore();
  // The retry reloads only while the core counts as connected; otherwise it leaves the work to the
  // next connection and the count would stay as it was.
  core.patch("connection", { connected: true });
  const { bootstrap } = core.state.team;
  vi.mocked(api.getBootstrap)
    .mockRejectedValueOnce(new Error("restarting"))
    .mockResolvedValue({
      ...bootstrap,
      channels: [aChannel("general", { lastSequence: 9, unreadCount: 9 })],
    });
  // The failed run settles without waiting for its retry. If it did wait, this line would hang,
  // since the faked clock moves only on the next one.
  await reloadBootstrap(core);
  await vi.advanceTimersByTimeAsync(5000);
  expect(core.state.team.bootstrap.channels[0]?.unreadCount).toBe(9);
});

// The answer says that 3 messages up to sequence 10 are unread. Reading through 9 leaves only
// message 10, hence 1; the person's own message 11 lies beyond them all, hence 0.
test.each<[string, number, (core: Core) => void]>([
  ["read on another device", 1, (core) => core.readPositions.note("general", 9, true)],
  ["answered", 0, (core) => receiveSent(core, "general", aMessage(11))],
])("what was %s while the counts were fetched is not unread again", async (_, unreadCount, read) => {
  const core = createTestCore();
  const answers = answerLater<Bootstrap>(vi.mocked(api.getBootstrap));
  const reloading = reloadBootstrap(core);
  const fetched = core.state.team.bootstrap;
  // Has to happen between request and answer: `reloadBootstrap` began watching the read positions
  // when it asked, and hands on what was noted since.
  read(core);
  answers[0]?.({ ...fetched, channels: [aChannel("general", { lastSequence: 10, unreadCount: 3 })] });
  await reloading;
  expect(core.state.team.bootstrap.channels[0]?.unreadCount).toBe(unreadCount);
});

test("what was marked as unread on another device stays so in the open conversation, until it is read there", async () => {
  const core = createTestCore({ channels: [aChannel("general", { lastSequence: 10 })] });
  core.patch("timeline", { messages: [7, 8, 9, 10].map((sequence) => aMessage(sequence)) });
  // The starting point for all that follows: the person has read through 10. An answer that counts
  // messages up to there as unread can only mean a mark.
  core.readPositions.note("general", 10, true);
  const { bootstrap } = core.state.team;
  const marked = async (lastSequence: number, unreadCount: number) => {
    const channels = [aChannel("general", { lastSequence, unreadCount })];
    vi.mocked(api.getBootstrap).mockResolvedValue({ ...bootstrap, channels });
    await reloadBootstrap(core);
    return core.state.timeline.unreadMarker?.messageId;
  };
  // Two have come since.
  expect(await marked(12, 2)).toBeUndefined();
  // Three unread of ten begin at message 8, which had been read already. In the call before, two
  // of twelve began at 11, just past what was read, so nothing was marked.
  expect(await marked(10, 3)).toBe("m8");
  dropUnreadMarker(core, "general");
  core.readPositions.note("general", 10, true);
  // Nine unread would begin at message 2, but the timeline holds only 7 to 10, so the marker goes
  // to the oldest one there.
  expect(await marked(10, 9)).toBe("m7");
  expect(await marked(10, 0)).toBeUndefined();
});

test("what was read on another device while nobody could tell of it is no news any more", async () => {
  const unread = { lastSequence: 10, unreadCount: 3 };
  // Both conversations start out with 3 unread. The answer clears only the first, so the second
  // shows that an unchanged count is not told.
  const core = createTestCore({ channels: [aChannel("general", unread), aChannel("random", unread)] });
  const tell = vi.spyOn(core, "tell");
  const channels = [aChannel("general", { lastSequence: 10 }), aChannel("random", unread)];
  vi.mocked(api.getBootstrap).mockResolvedValue({ ...core.state.team.bootstrap, channels });
  await reloadBootstrap(core);
  // Compares the whole list of calls, so that an extra event for the other conversation would fail
  // here too.
  expect(tell.mock.calls).toEqual([["conversationRead", "general", 10]]);
});

test("messages that nobody has told of are fetched into the open conversation", async () => {
  const core = createTestCore({ channels: [aChannel("general", { lastSequence: 10 })] });
  core.patch("timeline", { loadingFirstPage: false });
  const resyncNow = vi.fn(async () => {});
  core.services = { ...core.services, resyncNow };
  const nothing = () => {};
  const handlers = { onStateChange: nothing, onCapacityChange: nothing, onRetryFailure: nothing };
  core.connection = new RealtimeConnection(() => "", handlers);
  core.connection.stop();
  // The greeting is dated by message 11, between message 10, which the page knows, and message 12,
  // which a later answer brings.
  core.connection.greetedAt = Date.parse(aMessage(11).createdAt);
  const renew = vi.spyOn(core.connection, "renew");
  const { bootstrap } = core.state.team;
  const fetches = async (lastSequence: number) => {
    // Each run counts only its own calls; without this the third would still see the resync of the
    // second.
    resyncNow.mockClear();
    const lastActivityAt = aMessage(lastSequence).createdAt;
    const channels = [aChannel("general", { lastSequence, lastActivityAt })];
    vi.mocked(api.getBootstrap).mockResolvedValue({ ...bootstrap, channels });
    await reloadBootstrap(core);
    return resyncNow.mock.calls.length > 0;
  };
  // The runs follow one another, and the order matters: 10 is known already, 12 is new, and the
  // second 12 is known again because the reload before took it into the record.
  expect([await fetches(10), await fetches(12), await fetches(12)]).toEqual([false, true, false]);
  // Nor can the connection be trusted that should have told of them.
  expect(renew).toHaveBeenCalledOnce();
});

// Each row changes one of the two things that `takeInBootstrap` compares first, the team's id and
// the person.
test.each([
  [
    "of another team, to which the session has been taken",
    { organization: { id: "other", name: "", slug: "" } },
  ],
  ["of somebody else, who has signed in meanwhile", { user: { id: "colleague" } }],
])("a record %s is not taken, and the server is asked where the session is", async (_, change) => {
  const core = createTestCore();
  const doubt = vi.spyOn(browserSession, "doubt");
  const { bootstrap } = core.state.team;
  vi.mocked(api.getBootstrap).mockResolvedValue({ ...bootstrap, ...change } as Bootstrap);
  await reloadBootstrap(core);
  // Compared by identity: the state must still hold the very same record, not an equal copy.
  expect(core.state.team.bootstrap).toBe(bootstrap);
  expect(doubt).toHaveBeenCalledTimes(1);
});

test("preferences saved while the old ones were loading stay", async () => {
  const core = createTestCore();
  const answers = answerLater<Me>(vi.mocked(accountApi.getMe));
  const loading = loadMe(core);
  // Saving replaces `account.me`, so `loadMe` no longer finds the value that it remembered when it
  // asked, and drops the answer.
  setPreferences(core, { language: "en" });
  answers[0]?.(aMe(core));
  await loading;
  expect(core.language).toBe("en");
});
