/*
 * Checks when forwarding reuses its clientMessageId: the same id for a retry after a failure, a
 * new one after a success or a changed text. The sending call is mocked, so the ids are read from
 * its recorded arguments.
 */
import { afterEach, expect, test, vi } from "vitest";
import { sendChannelMessage } from "../../api/messages";
import { openConversation } from "../../core/navigation/navigate";
import { aChannel, aMessage, createTestCore } from "../../core/test-core";
import { forwardMessage } from "./forward-message";

vi.mock("../../api/messages");

afterEach(() => vi.unstubAllGlobals());

test("forwarding again after a lost answer posts nothing twice", async () => {
  const core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  const message = aMessage(1);
  const send = vi.mocked(sendChannelMessage);
  const target = { id: "random", kind: "channel", displayName: "잡담", canPost: true } as const;
  // The rejection stands for an answer that got lost, where the sender cannot know whether the
  // message was posted.
  send.mockRejectedValueOnce(new TypeError("network"));
  await expect(forwardMessage(core, message, target)).rejects.toThrow();

  // Opening another conversation between the two tries must not lose the id kept for the retry.
  openConversation(core, "random", "channel");
  await forwardMessage(core, message, target);
  await forwardMessage(core, message, target);
  const ids = send.mock.calls.map(([, { clientMessageId }]) => clientMessageId);
  // The second call repeats the failed first; the third follows a success and counts as a new
  // forwarding.
  expect([ids[0] === ids[1], ids[1] === ids[2]]).toEqual([true, false]);
  expect(send.mock.calls[0]?.[1].text).toBe(
    "> message 1\n\n[원본 메시지 보기](https://pellora.example/channels/general?message=m1&sequence=1)",
  );
  expect(core.state.feedback.success).toBe("잡담에 메시지를 전달했습니다.");

  send.mockRejectedValueOnce(new TypeError("network"));
  await expect(forwardMessage(core, message, target)).rejects.toThrow();
  // Its author has changed it meanwhile.
  await forwardMessage(core, { ...message, text: "changed" }, target);
  // The last two calls are the failed one and the one with the changed text.
  const [before, changed] = send.mock.calls.slice(-2).map(([, { clientMessageId }]) => clientMessageId);
  expect(before === changed).toBe(false);
});
