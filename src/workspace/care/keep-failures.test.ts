/*
 * Drives keepFailures through a test core with two channels, on a clock that the tests move by
 * hand. The first test raises the same failure twice for each way of going on: left after 10 s it
 * is dropped, left after 500 ms it becomes a notice, so readingMs must lie between the two.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { sendMessage } from "../../core/sending/send-message";
import { aChannel, createTestCore } from "../../core/test-core";
import { keepFailures } from "./keep-failures";

// The upload never settles, so a sent message neither arrives nor brings a failure of its own.
vi.mock("../../core/sending/upload-and-post", () => ({ uploadAndPost: () => new Promise(() => {}) }));

let core: Core;
let stop: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  core = createTestCore({ channels: [aChannel("random"), aChannel("general")] }, "/channels/general");
  stop = keepFailures(core);
});

afterEach(() => {
  stop();
  vi.useRealTimers();
});

const write = () =>
  sendMessage(
    core,
    { id: "general", kind: "channel" },
    {
      clientMessageId: "c1",
      text: "안녕하세요",
      files: [],
      priority: "standard",
      allowNonMemberMentions: false,
      confirmChannelMention: false,
    },
  );

test.each([
  ["writes on", write],
  ["opens another conversation", () => navigate(core, "/channels/random")],
  ["hears of another failure", () => core.failIn("general", "메시지 고정 상태를 변경하지 못했습니다.")],
])("whoever %s before they can have read a failure finds it among the notices", async (_, goOn) => {
  const notices = () => core.state.feedback.notices.map(({ text }) => text);
  core.failIn("general", "메시지 알림을 설정하지 못했습니다.");
  await vi.advanceTimersByTimeAsync(10_000);
  await goOn();
  expect(notices()).toEqual([]);

  navigate(core, "/channels/general");
  core.failIn("general", "메시지 알림을 설정하지 못했습니다.");
  await vi.advanceTimersByTimeAsync(500);
  await goOn();
  // The failure text does not begin with the channel's name, so keepFailure puts "general · "
  // before it.
  expect(notices()).toEqual(["general · 메시지 알림을 설정하지 못했습니다."]);
});

// The clock stands still between the two steps, so age cannot keep an error out of the notices
// here; keepFailure gives up where findKnownConversation finds no place.
test("an address that leads nowhere is forgotten with the next one", () => {
  navigate(core, "/channels/gone");
  navigate(core, "/channels/random");
  expect(core.state.feedback).toMatchObject({ error: undefined, notices: [] });
});
