/*
 * Checks what becomes of an AI draft and its instruction when messages are sent, replies change,
 * text is edited or the page reloads. The request to the AI is mocked: holdDraft queues one
 * unanswered request, requestDraft takes it up, and the returned function delivers the text at a
 * moment that the test picks. So a test can put a send, a new reply or more typing between asking
 * and answering. The order matters: hold first, then request, then answer, then await.
 */
import { afterEach, expect, test, vi } from "vitest";
import { generateAiWriting } from "../../api/ai/writing";
import type { AiWritingResult } from "../../contracts/ai/writing";
import { createTestComposer, later as laterAnswer } from "../../conversation/composer/test-composer";
import { Core } from "../../core/core";
import { aMessage } from "../../core/test-core";
import { later } from "../later";
import { applyDraft, changeWriting, getWriting, leaveAiReply, requestDraft, startAiReply } from "./writing";

vi.mock("../../api/ai/writing");

/** Answers the next request when the test says so. */
function holdDraft(): (text: string) => void {
  const { promise, resolve } = laterAnswer<AiWritingResult>();
  vi.mocked(generateAiWriting).mockReturnValueOnce(promise);
  return (text) => resolve({ text, modelId: "model", contextMessageCount: 0 });
}

const startThread = (core?: Core) => createTestComposer(core, "m1");

afterEach(() => vi.resetAllMocks());

test("a draft answers the message that it was asked for, and ends with the reply", async () => {
  const { core, composer } = startThread();
  startAiReply(core, aMessage(1));
  const answer = holdDraft();
  const asked = requestDraft(composer, "reply");
  // The second message shares the root m1 and so the same state; its other id makes startAiReply
  // bump the guard, and the answer below is dropped.
  startAiReply(core, aMessage(2, { rootMessageId: "m1" }));
  answer("첫 메시지에 대한 답");
  await asked;
  expect(getWriting(composer)).toMatchObject({ pending: undefined, result: "", reference: { id: "m2" } });

  later.on?.messageSubmitted?.(core, composer.place);
  expect(getWriting(composer)).toMatchObject({ isOpen: false, instruction: "", reference: undefined });
});

test("whoever comes back to an answer through its message finds it as it was", async () => {
  const { core, composer } = startThread();
  startAiReply(core, aMessage(1));
  changeWriting(composer, { instruction: "금요일은 어렵다고 정중하게" });
  const answer = holdDraft();
  const asked = requestDraft(composer, "reply");
  // Both the pending draft and the reworded instruction count as asked for, so leaving the thread
  // forgets nothing.
  leaveAiReply(composer);
  startAiReply(core, aMessage(1));
  answer("금요일은 어렵습니다.");
  await asked;
  startAiReply(core, aMessage(1));
  expect(getWriting(composer)).toMatchObject({
    isOpen: true,
    instruction: "금요일은 어렵다고 정중하게",
    result: "금요일은 어렵습니다.",
  });
});

test("a quick note of one's own ends no answer that is being written, or stands there", async () => {
  const { core, composer } = startThread();
  startAiReply(core, aMessage(1));
  const send = () => later.on?.messageSubmitted?.(core, composer.place);
  const answer = holdDraft();
  const asked = requestDraft(composer, "reply");
  send();
  answer("확인했습니다.");
  await asked;
  expect(getWriting(composer)).toMatchObject({ result: "확인했습니다.", reference: { id: "m1" } });
  // With nothing awaited any more, this second send ends the reply: reference and instruction go,
  // while the open panel and its draft, made from no text, are put back.
  send();
  expect(getWriting(composer)).toMatchObject({ isOpen: true, result: "확인했습니다.", instruction: "" });
  applyDraft(composer, "replace");
  expect(composer.state.content.text).toBe("확인했습니다.");
});

test("a draft goes with the text that it was made from, and stays where it was made from none", async () => {
  const { core, composer, type } = createTestComposer();
  const send = () => {
    later.on?.messageSubmitted?.(core, composer.place);
    // Stands for the emptied box after a send; without it the second draft in each round would be
    // made from text.
    type("");
  };
  const draftAnd = async (isLate: boolean) => {
    const answer = holdDraft();
    const asked = requestDraft(composer, "polite");
    if (isLate) send();
    answer("초안");
    await asked;
    if (!isLate) send();
    return getWriting(composer);
  };
  for (const isLate of [false, true]) {
    type("내일 봐요");
    expect(await draftAnd(isLate)).toMatchObject({ pending: undefined, result: "" });
    changeWriting(composer, { instruction: "회의 안내" });
    expect(await draftAnd(isLate)).toMatchObject({ pending: undefined, result: "초안" });
    // Clears the surviving draft, or the next round's first expectation of an empty result would
    // fail: a send removes only drafts made from text.
    changeWriting(composer, { instruction: "", result: "" });
  }
});

// In the second row the basis is found at 0 and “ 3시에요” stays behind the draft; in the third it is
// not found, so the draft goes below after a blank line.
test.each([
  ["the same text", "내일 봐요", "내일 뵙겠습니다."],
  ["a text that goes on", "내일 봐요 3시에요", "내일 뵙겠습니다. 3시에요"],
  ["another text", "모레 어때요?", "모레 어때요?\n\n내일 뵙겠습니다."],
  ["no text", "", "내일 뵙겠습니다."],
])("a draft of “내일 봐요” takes its place in %s, to be written on", async (_, written, expected) => {
  const { composer, box, type } = createTestComposer();
  type("내일 봐요");
  const answer = holdDraft();
  const asked = requestDraft(composer, "polite");
  type(written);
  answer("내일 뵙겠습니다.");
  await asked;
  applyDraft(composer, "replace");
  expect(composer.state.content.text).toBe(expected);
  expect(box.selectionStart).toBe(expected.length);
});

test("a draft made of an instruction stands below what was written meanwhile", async () => {
  const { composer, type } = createTestComposer();
  changeWriting(composer, { instruction: "회의 안내" });
  const answer = holdDraft();
  const asked = requestDraft(composer, "custom");
  type("참고로,");
  answer("회의가 있습니다.");
  await asked;
  // The draft's basis is empty, and splitAt treats that as not found. A plain indexOf("") would
  // give 0 and put the draft above the typed words.
  applyDraft(composer, "replace");
  expect(composer.state.content.text).toBe("참고로,\n\n회의가 있습니다.");
});

test("what the AI was told goes with the message that came of it, and no sooner", async () => {
  const { core, composer } = createTestComposer();
  const send = () => later.on?.messageSubmitted?.(core, composer.place);
  changeWriting(composer, { instruction: "회의 안내" });
  // Nothing has followed the instruction yet, so this send leaves it there.
  send();
  const answer = holdDraft();
  const asked = requestDraft(composer, "custom");
  answer("회의가 있습니다.");
  await asked;
  applyDraft(composer, "replace");
  expect(getWriting(composer).instruction).toBe("회의 안내");
  changeWriting(composer, { error: "AI 초안을 만들지 못했습니다." });
  send();
  expect(getWriting(composer)).toMatchObject({ instruction: "", error: undefined });
});

test("what the AI has been told in one's own words is there after a reload, and so is what it wrote", async () => {
  const { core, composer } = createTestComposer();
  changeWriting(composer, { instruction: "대표이사에게 보고하듯이" });
  startAiReply(core, aMessage(1));
  startAiReply(core, aMessage(2));
  const reply = createTestComposer(core, "m2").composer;
  changeWriting(reply, { instruction: "금요일은 어렵다고 정중하게" });
  const answer = holdDraft();
  const asked = requestDraft(reply, "reply");
  answer("금요일은 어렵습니다.");
  await asked;
  const reloaded = new Core(core.props, core.features);
  expect(getWriting(createTestComposer(reloaded).composer).instruction).toBe("대표이사에게 보고하듯이");
  // The thread m1 held just the default wording, which keepWriting does not store.
  expect(getWriting(startThread(reloaded).composer).instruction).toBe("");
  // The reference comes back from storage with the same id, so startAiReply goes on with the reply
  // instead of starting afresh.
  startAiReply(reloaded, aMessage(2));
  expect(getWriting(createTestComposer(reloaded, "m2").composer)).toMatchObject({
    instruction: "금요일은 어렵다고 정중하게",
    useContext: true,
    result: "금요일은 어렵습니다.",
  });
});
