/*
 * Checks how a composer and its stored draft follow each other, under fake timers and with a bare
 * EventTarget in place of the page. The helper logs the draft's text at each change, so a test can
 * compare the whole sequence of saves and not just the last one.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { sendMessage } from "../../core/sending/send-message";
import { createTestCore } from "../../core/test-core";
import { flushDraftsEvent } from "../../lib/update-restart";
import { mountComposer } from "../composer/mounted-composers";
import { submitComposer } from "../composer/submission";
import { aMessage, createTestComposer } from "../composer/test-composer";
import { watchDrafts } from "./draft-state";
import { getDraft, updateDrafts } from "./drafts";
import { keepComposerDraft } from "./keep-composer-draft";

vi.mock("../../core/sending/send-message");

let page: EventTarget;

beforeEach(() => {
  vi.useFakeTimers();
  page = new EventTarget();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const general = { id: "general" };
const standard = (text: string) => ({ text, priority: "standard" as const });

/** A composer on the screen, and what has been kept since as its draft. */
function open(core = createTestCore()) {
  // Has to come before keepComposerDraft, which registers its page listeners as soon as it is
  // called.
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("removeEventListener", page.removeEventListener.bind(page));
  const opened = createTestComposer(core);
  const drafts: string[] = [];
  watchDrafts(core, () => drafts.push(getDraft(core, general)?.text ?? ""));
  const stops = [mountComposer(opened.composer), keepComposerDraft(opened.composer)];
  const leave = () => {
    for (const stop of stops) stop();
    opened.composer.box = undefined;
  };
  return { ...opened, drafts, leave };
}

it("hands out a draft once the person pauses, and at once when the page or the composer goes", () => {
  const { type, drafts, leave } = open();
  type("안");
  // Each change restarts the 150 ms wait: 298 ms after the first word nothing is kept yet, and one
  // more millisecond completes the pause after the second.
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
  vi.advanceTimersByTime(1000);
  expect(drafts).toEqual(["안녕", "안녕하", "안녕하세", "안녕하세요"]);
});

it("keeps the last words before an edit, and nothing of the edit", () => {
  const { edit, type, drafts, leave } = open();
  type("half a");
  // The wait for "half a" is still running here, so the start of the edit saves it at once.
  edit(aMessage());
  type("edited");
  vi.advanceTimersByTime(1000);
  leave();
  expect(drafts).toEqual(["half a"]);
});

it("follows its draft as another tab changes, sends or throws it away, but never over newer words", () => {
  const core = createTestCore();
  updateDrafts(core, general, standard("old"));
  const { composer, type, leave } = open(core);
  const store = (text: string) => updateDrafts(core, general, standard(text));
  const text = () => composer.state.content.text;
  store("old and more");
  expect(text()).toBe("old and more");
  store("");
  expect(text()).toBe("");
  type("next");
  // "next" differs from the last known draft, "", so the composer keeps it; its own timer then
  // writes it over "other".
  store("other");
  expect(text()).toBe("next");
  vi.advanceTimersByTime(150);
  expect(getDraft(core, general)?.text).toBe("next");
  // The composer still holds the known "next" and so takes this over; leaving then finds no
  // difference and writes nothing back.
  store("next, elsewhere");
  leave();
  expect(getDraft(core, general)?.text).toBe("next, elsewhere");
});

it("keeps no draft of what was submitted, but of what comes back after the person has left", async () => {
  vi.mocked(sendMessage).mockRejectedValue(new Error("offline"));
  const { composer, type, drafts, leave } = open();
  type("안녕");
  const sending = submitComposer(composer);
  leave();
  // Submitting has emptied the composer, and blank against a blank draft counts as unchanged.
  expect(drafts).toEqual([]);
  await sending;
  expect(drafts).toEqual(["안녕"]);
});
