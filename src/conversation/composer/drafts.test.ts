/*
 * Checks when DraftKeeper hands out a draft and how composers that share a draft keep in step.
 * Fake timers drive the 150 ms delay, and an EventTarget takes the place of the window's events.
 * Each test opens a composer with its keeper, types, and compares the list of texts handed out.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { flushDraftsEvent } from "../../lib/update-restart";
import { DraftKeeper } from "./drafts";
import { followEditedMessage } from "./editing";
import type { MessageComposerProps } from "./props";
import { submitComposer } from "./submission";
import { aMessage, createTestComposer, later } from "./test-composer";

let page: EventTarget;

beforeEach(() => {
  vi.useFakeTimers();
  page = new EventTarget();
  // Bound, because the keeper calls the global function without an object.
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("removeEventListener", page.removeEventListener.bind(page));
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function open(initialText = "") {
  const drafts: string[] = [];
  const initialDraft = { text: initialText, priority: "standard" as const };
  const onDraftChange: MessageComposerProps["onDraftChange"] = ({ text }) => drafts.push(text);
  const opened = createTestComposer({ initialDraft, onDraftChange });
  const keeper = new DraftKeeper(opened.composer);
  const stop = keeper.start();
  // Without a box the composer counts as gone: later changes of its unsent content take the path
  // for late results instead of starting the timer.
  const leave = () => {
    stop();
    opened.composer.box = undefined;
  };
  return { ...opened, keeper, drafts, leave };
}

it("hands out a draft once the person pauses, and at once when the page or the composer goes", () => {
  const { type, drafts, leave } = open();
  type("안");
  // Each keystroke restarts the delay. After 149 + 149 ms the second text has waited only 149, so
  // one more millisecond hands it out.
  vi.advanceTimersByTime(149);
  type("안녕");
  vi.advanceTimersByTime(149);
  expect(drafts).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(drafts).toEqual(["안녕"]);
  type("안녕하");
  page.dispatchEvent(new Event("pagehide"));
  type("안녕하세");
  page.dispatchEvent(new Event(flushDraftsEvent));
  type("안녕하세요");
  leave();
  // Leaving has already handed out the last text and cleared the timer, so nothing comes twice.
  vi.advanceTimersByTime(1000);
  expect(drafts).toEqual(["안녕", "안녕하", "안녕하세", "안녕하세요"]);
});

it("keeps the last words before an edit, and nothing of the edit", () => {
  const { composer, type, drafts, leave } = open();
  type("half a");
  // The timer of "half a" is still pending here, so the start of the edit hands it out at once.
  followEditedMessage(composer, aMessage());
  type("edited");
  vi.advanceTimersByTime(1000);
  leave();
  expect(drafts).toEqual(["half a"]);
});

it("follows its draft as another tab changes, sends or throws it away, but never over newer words", () => {
  const { composer, keeper, type, drafts, leave } = open("old");
  const store = (text: string) =>
    keeper.followStored(text === "" ? undefined : { text, priority: "standard" });
  const text = () => composer.state.content.text;
  // The first call only records what is stored. From then on a new stored text is taken over if
  // the field still shows the one recorded before.
  store("old");
  store("old and more");
  expect(text()).toBe("old and more");
  store("");
  expect(text()).toBe("");
  type("next");
  store("other");
  expect(text()).toBe("next");
  vi.advanceTimersByTime(150);
  // By now "next" has been handed out and counts as stored, so the following change from elsewhere
  // may replace it.
  store("next");
  store("next, elsewhere");
  leave();
  expect(drafts).toEqual(["next"]);
});

it("throws the draft away when a message is sent after the person has left", async () => {
  const first = open();
  const sent = later<unknown>();
  first.onSend.mockReturnValue(sent.promise);
  first.type("안녕");
  const sending = submitComposer(first.composer);
  first.leave();
  sent.resolve(undefined);
  await sending;
  // Leaving hands out the text; the send that ends later empties the composer, and with no other
  // holder of the draft the empty text follows.
  expect(first.drafts).toEqual(["안녕", ""]);
});

it("takes a late message out of the composer that the person has come back to, unless they wrote on", async () => {
  for (const [written, left] of [
    ["안녕", ""],
    ["안녕, 그리고", "안녕, 그리고"],
  ] as const) {
    const first = open();
    const sent = later<unknown>();
    first.onSend.mockReturnValue(sent.promise);
    first.type("안녕");
    const sending = submitComposer(first.composer);
    first.leave();
    const second = open("안녕");
    second.type(written);
    sent.resolve(undefined);
    await sending;
    expect(second.composer.state.content.text).toBe(left);
    // The first composer hands out no empty text here, as the second one holds the draft by then
    // and is changed directly.
    expect(first.drafts).toEqual(["안녕"]);
    second.leave();
  }
});
