/*
 * Checks that the notice list ends up right when answers and changes cross. The API module is
 * mocked, and the mocks themselves cause the overlap: they delete a message or start a second load
 * while the first request is still unanswered. The real state is then read from a test core made
 * anew for each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { listChannelAnnouncements, setChannelAnnouncement } from "../../api/resources";
import type { Core } from "../../core/core";
import { removeMessage } from "../../core/messages/on-screen";
import { aMessage, createTestCore } from "../../core/test-core";
import { loadChannelNotices, toggleChannelNotice } from "./channel-notices";
import { noticeState } from "./notice-state";

vi.mock("../../api/resources");

const announcedBy = { id: "user", displayName: "김서연" };
const notice = (sequence: number) => ({
  message: aMessage(sequence),
  announcedAt: "2026-03-02T01:00:00Z",
  announcedBy,
});
let core: Core;
/**
 * Message ids in list order, so the tests check the order as well as the members.
 */
const shown = () => noticeState.get(core).list.map(({ message }) => message.id);

beforeEach(() => {
  core = createTestCore();
});

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a message that is deleted while the notices are on their way is none of them", async () => {
  // The deletion happens inside the request, after loading has begun to watch for changes. The
  // answer still names m1, which must be dropped from it.
  vi.mocked(listChannelAnnouncements).mockImplementation(async () => {
    removeMessage(core, { channelId: "general", messageId: "m1" });
    return [notice(2), notice(1)];
  });
  await loadChannelNotices(core);
  expect(shown()).toEqual(["m2"]);
});

// In the "before" case the full list is in place when the shorter answer arrives; in the "after"
// case the load is still running then.
test.each(["before", "after"])(
  "a notice that a colleague adds stands there where its list comes %s the answer to one's own",
  async (order) => {
    // The answer to the change knows just m1, while the list request knows m2 too. The state may
    // pass through [m1], and only a further load brings m2 back.
    vi.mocked(listChannelAnnouncements).mockResolvedValue([notice(2), notice(1)]);
    let loading = Promise.resolve();
    vi.mocked(setChannelAnnouncement).mockImplementation(async () => {
      loading = loadChannelNotices(core);
      if (order === "before") await loading;
      return [notice(1)];
    });
    await toggleChannelNotice(core, aMessage(1));
    await loading;
    // That further load is not awaited by either function, so the expectation is retried until it
    // holds.
    await vi.waitFor(() => expect(shown()).toEqual(["m2", "m1"]));
  },
);
