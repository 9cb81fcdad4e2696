/*
 * Checks that the success notice of a new reminder shows the moment from the mocked answer,
 * converted to the person's time zone.
 */
import { afterEach, expect, test, vi } from "vitest";
import { updateMessageReminder } from "../../api/messages";
import { aMessage, createTestCore } from "../../core/test-core";
import { setMessageReminder } from "./reminders";

vi.mock("../../api/messages");

afterEach(() => vi.unstubAllGlobals());

test("a new reminder tells the server's time in the person's zone", async () => {
  const core = createTestCore();
  const remindAt = "2026-03-02T15:30:00Z";
  vi.mocked(updateMessageReminder).mockResolvedValue({
    id: "r",
    channelId: "general",
    messageId: "m1",
    remindAt,
    createdAt: remindAt,
  });
  await setMessageReminder(core, aMessage(1), 1_800_000);
  // 15:30 UTC is 00:30 on the next day nine hours ahead, written as 12:30.
  expect(core.state.feedback.success).toMatch(/^메시지 알림을 설정했습니다\. 2026\. 3\. 3\. .*12:30/);
});
