/*
 * Tests the pin list against a mocked API, above all when something changes during a request. For
 * that the mocked list call makes the change itself, after loadPins has begun and before its
 * answer is there.
 */
import { afterEach, expect, test, vi } from "vitest";
import { listChannelPins, setChannelPin } from "../../api/resources";
import { removeMessage } from "../../core/messages/on-screen";
import { aChannel, aMessage, createTestCore } from "../../core/test-core";
import { pinState } from "./pin-state";
import { loadPins, setMessagePinned } from "./pins";

vi.mock("../../api/resources");

// Takes back the fake clock of the last test, which would otherwise stay for whatever runs next.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("pins belong to their conversation, and a list that was asked for before brings none back", async () => {
  const core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  const pinnedBy = { id: "user", displayName: "김서연" };
  const pin = (sequence: number) => ({
    message: aMessage(sequence),
    pinnedAt: "2026-03-02T01:00:00Z",
    pinnedBy,
  });
  vi.mocked(setChannelPin).mockResolvedValue(pin(2));
  vi.mocked(listChannelPins)
    .mockImplementationOnce(async () => {
      // This replaces the list in the state, so loadPins finds another list than it began with,
      // drops the answer without m2 and asks again.
      await setMessagePinned(core, { id: "m2", channelId: "general" }, true);
      return [pin(1)];
    })
    .mockResolvedValueOnce([pin(2), pin(1)]);
  await loadPins(core);
  // The mock answers with pin 2 here as well; it must not enter the list, because "random" is not
  // the open conversation.
  await setMessagePinned(core, { id: "elsewhere", channelId: "random" }, true);
  expect(pinState.get(core)).toEqual({ list: [pin(2), pin(1)], status: "loaded" });
});

test("a message that is deleted while the pins are on their way is none of them", async () => {
  const core = createTestCore();
  const pinnedBy = { id: "user", displayName: "김서연" };
  vi.mocked(listChannelPins).mockImplementationOnce(async () => {
    // The answer below still carries m1, so only the watch started before the request can keep it
    // out.
    removeMessage(core, { channelId: "general", messageId: "m1" });
    return [{ message: aMessage(1), pinnedAt: "2026-03-02T01:00:00Z", pinnedBy }];
  });
  await loadPins(core);
  expect(pinState.get(core)).toEqual({ list: [], status: "loaded" });
});

test("pins whose first request failed come by themselves while their conversation is open", async () => {
  vi.useFakeTimers();
  const core = createTestCore({ channels: [aChannel("general")] });
  vi.mocked(listChannelPins).mockRejectedValueOnce(new Error("cut off")).mockResolvedValue([]);
  await loadPins(core);
  expect(pinState.get(core).status).toBe("failed");
  // Moves the fake clock far enough for the retry; the async form also lets promises settle
  // between timers.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(pinState.get(core).status).toBe("loaded");
});
