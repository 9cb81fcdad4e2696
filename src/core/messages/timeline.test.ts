/*
 * Checks how messages from pages and events are merged into one ordered list, and when that list
 * may grow at its end. The cases build runs of messages by sequence and compare mostly the
 * sequences that result.
 */
import { expect, test } from "vitest";
import { aMessage } from "../test-core";
import {
  emptyTimeline,
  mergeMessages,
  mergeTimelineMessages,
  openTimeline,
  receiveMessages,
} from "./timeline";

const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => aMessage(from + index));
const sequences = (messages: readonly { sequence: number }[]) => messages.map(({ sequence }) => sequence);

test("sources may overlap and come in any order: each message stands once, in its place, as last received", () => {
  const edited = aMessage(2, { text: "edited" });
  const merged = mergeMessages(range(2, 4), [aMessage(5), edited, aMessage(1)]);
  expect(sequences(merged)).toEqual([1, 2, 3, 4, 5]);
  expect(merged[1]).toBe(edited);
  // 4 lies beyond the end and is simply appended; the 3 in the next case does not, and replaces
  // its copy in the full merge.
  expect(sequences(mergeMessages(range(1, 3), [aMessage(4)]))).toEqual([1, 2, 3, 4]);
  expect(sequences(mergeMessages(range(1, 3), [aMessage(3)]))).toEqual([1, 2, 3]);
});

test("the timeline keeps the newest thousand", () => {
  expect(sequences(mergeTimelineMessages(range(1, 1000), [aMessage(1001)]))).toEqual(
    sequences(range(2, 1001)),
  );
});

test("a first page takes in what arrived while it was loading", () => {
  const arrived = [aMessage(60, { text: "edited" }), aMessage(61)];
  const { messages, hasOlder } = openTimeline(range(11, 60), arrived);
  expect(messages.slice(-2)).toEqual(arrived);
  // Older messages are assumed when the page starts above 1: 11 does, while 1 and an empty page do
  // not.
  expect(hasOlder).toBe(true);
  expect(openTimeline(range(1, 5), []).hasOlder).toBe(false);
  expect(openTimeline([], []).hasOlder).toBe(false);
});

test("around a message of the past, nothing is put behind a gap", () => {
  // 301 does not continue 60, so the list is closed at 60.
  const past = openTimeline(range(11, 60), [aMessage(301)], { message: undefined, lastSequence: 301 });
  expect([past.messages.at(-1)?.sequence, past.endsAt]).toEqual([60, 60]);
  const edited = aMessage(40, { text: "edited" });
  // The edit of 40 lies within the end and replaces its copy; 302 lies beyond it and is left out.
  const { messages } = receiveMessages({ ...emptyTimeline, ...past }, [edited, aMessage(302)]);
  expect([messages.at(-1)?.sequence, messages.includes(edited)]).toEqual([60, true]);

  // 61 follows 60 directly and is the newest, so no end in the past remains.
  const recent = openTimeline(range(11, 60), [aMessage(61)], { message: undefined, lastSequence: 61 });
  expect([recent.messages.at(-1)?.sequence, recent.endsAt]).toEqual([61, undefined]);
});
