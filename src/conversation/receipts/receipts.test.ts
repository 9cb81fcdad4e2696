/*
 * Checks how often reading events lead to a request for receipts. Time is simulated, and the
 * mocked server answers with whichever names were set last. A reader not yet named brings a quick
 * load, while one already named brings a single late one.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as reading from "../../api/reading";
import { aMessage, createTestCore } from "../../core/test-core";
import { loadReadReceipts, receiveReader } from "./receipts";

vi.mock("../../api/reading");

const server = vi.mocked(reading);

afterEach(() => {
  vi.resetAllMocks();
  vi.useRealTimers();
});

test("a new reader shows in a moment, and those who read on ask for little", async () => {
  vi.useFakeTimers();
  const core = createTestCore();
  const mine = aMessage(1, { author: { id: core.userId, displayName: "김서연", kind: "human" } });
  core.patch("timeline", { messages: [mine, aMessage(2)] });
  const answer = (...names: string[]) =>
    server.getConversationReadReceipts.mockResolvedValue({
      enabled: true,
      receipts:
        names.length === 0
          ? []
          : [
              {
                messageId: mine.id,
                count: names.length,
                readers: names.map((userId) => ({ userId, displayName: userId, readAt: mine.createdAt })),
                readAt: mine.createdAt,
              },
            ],
    });
  // The sequence is how far this person has read; the person's own message is the first in the
  // timeline, so reading up to 1 already covers it.
  const read = (userId: string, sequence: number) =>
    receiveReader(core, {
      type: "conversation.read.changed",
      requestId: `${userId} ${sequence}`,
      occurredAt: mine.createdAt,
      organizationId: "team",
      channelId: "general",
      userId,
      accountId: userId,
      sequence,
    });
  // `splice(0)` empties the list of calls while counting it, so each count covers just the time
  // since the last one.
  const countLoads = () => server.getConversationReadReceipts.mock.calls.splice(0).length;
  answer();
  await loadReadReceipts(core, { id: "general" });
  countLoads();

  answer("colleague");
  read("colleague", 1);
  // 400 ms is just past the reload delay of 350 ms.
  await vi.advanceTimersByTimeAsync(400);
  expect(countLoads()).toBe(1);

  // Eight events within eight seconds, all from a reader whom the receipt already names: they
  // share one load that waits ten seconds and so has not come yet.
  for (let sequence = 2; sequence < 10; sequence++) {
    read("colleague", sequence);
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(countLoads()).toBe(0);
  read("other", 10);
  await vi.advanceTimersByTimeAsync(400);
  expect(countLoads()).toBe(1);
  // Now the ten seconds since the first of those events are over, and their one shared load
  // arrives.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(countLoads()).toBe(1);
});
