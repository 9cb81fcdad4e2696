import { afterEach, expect, test, vi } from "vitest";
import { listChannelPins } from "../../api/resources";
import { aChannel, aMessage, createTestCore } from "../../core/test-core";
import { loadPins, pinState, setMessagePinned } from "./pins";

vi.mock("../../api/resources");

afterEach(() => vi.unstubAllGlobals());

test("pins belong to their conversation, and a list that was asked for before brings none back", async () => {
  const core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  const pinnedBy = { id: "user", displayName: "김서연" };
  const pin = { message: aMessage(1), pinnedAt: "2026-03-02T01:00:00Z", pinnedBy };
  vi.mocked(listChannelPins)
    .mockImplementationOnce(async () => {
      await setMessagePinned(core, { id: "m2", channelId: "general" }, true);
      return [pin];
    })
    .mockResolvedValueOnce([pin, { ...pin, message: aMessage(2) }]);
  await loadPins(core);
  await setMessagePinned(core, { id: "elsewhere", channelId: "random" }, true);
  expect([...pinState.get(core).messageIds]).toEqual(["m1", "m2"]);
});
