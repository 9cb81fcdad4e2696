/*
 * Drives `TimelineScroll` with a plain object in place of a scrolling element and a clock set by
 * hand. `moveTo` plays a scroll event and `grow` a change of content, each returning what the
 * class makes of it. Every test starts at the latest message of a list 10,000 high, seen through a
 * window of 600.
 */
import { beforeEach, expect, test } from "vitest";
import { TimelineScroll } from "./timeline-scroll";

const clientHeight = 600;
let now: number;
let list: { scrollTop: number; scrollHeight: number; clientHeight: number };
let scroll: TimelineScroll;

const fromLatest = () => list.scrollHeight - list.scrollTop - clientHeight;

/** Moves the list as the browser does: never beyond its end. */
function moveTo(distanceFromLatest: number) {
  list.scrollTop = Math.max(0, list.scrollHeight - clientHeight - distanceFromLatest);
  return scroll.followScroll();
}

function grow(pixels: number) {
  list.scrollHeight += pixels;
  return scroll.settle();
}

beforeEach(() => {
  now = 0;
  let top = 0;
  list = {
    scrollHeight: 10_000,
    clientHeight,
    get scrollTop() {
      return top;
    },
    // Caps the position as a browser would: `settle` assigns the full height of 10,000 and the
    // list lands at 9,400.
    set scrollTop(value) {
      top = Math.min(value, this.scrollHeight - clientHeight);
    },
  };
  scroll = new TimelineScroll(() => now);
  scroll.attach(list, (id) => (id === "message-first" ? 2000 - list.scrollTop : undefined));
  scroll.reset(true);
  // Leaves 9,400 as the remembered position, against which the first scroll of a test is compared.
  scroll.settle();
});

test("new messages keep the view at the latest until the reader scrolls away from it", () => {
  grow(300);
  expect(fromLatest()).toBe(0);
  moveTo(100);
  grow(50);
  expect(fromLatest()).toBe(0);

  // Layout moved the list, whose size tells so.
  list.scrollHeight -= 200;
  // The position falls, but so did the height since the last call, and no reader's scroll was
  // announced: the list goes on following.
  moveTo(200);
  grow(50);
  expect(fromLatest()).toBe(0);

  // A text that is selected upwards scrolls without wheel or key.
  moveTo(200);
  // Same size and a lower position mean that the reader left, so the 50 new pixels add to the
  // distance of 200.
  grow(50);
  expect(fromLatest()).toBe(250);
  scroll.followLatest();

  scroll.startUserScroll();
  moveTo(200);
  grow(50);
  expect(fromLatest()).toBe(250);
  expect(moveTo(100)).toMatchObject({ following: true, byUser: true });
  // The reader's period, begun at 0, ends at exactly 1500; the move still stops the following
  // because the size is unchanged.
  now = 1500;
  expect(moveTo(200)).toMatchObject({ following: false, byUser: false });
});

test("the way back shows far from the latest, and after its dismissal only once the reader was near again", () => {
  scroll.startUserScroll();
  expect(moveTo(3999).far).toBe(false);
  expect(moveTo(4000).far).toBe(true);
  scroll.dismiss();
  // 5000 stays hidden after the dismissal, 3000 is below the limit of 4000 and lifts it, and 4500
  // shows the way back again.
  expect([moveTo(5000).far, moveTo(3000).far, moveTo(4500).far]).toEqual([false, false, true]);
});

test("messages put above the reader move nothing on the screen", () => {
  scroll.startUserScroll();
  // 9,400 less 9,370 leaves the list at 30, within the 40 that count as the top.
  expect(moveTo(9370)).toMatchObject({ atTop: true, byUser: true });
  // The first id has no place on the screen and is passed over; the second is held at 1970.
  scroll.holdPlace(["message-hidden", "message-first"]);
  const { scrollTop } = list;
  let inserted = 0;
  scroll.attach(list, () => 2000 + inserted - list.scrollTop);
  inserted = 1500;
  grow(1500);
  expect(list.scrollTop).toBe(scrollTop + 1500);
  // A new scroll by the reader lets go of the held place, so the next insertion no longer shifts
  // the position.
  scroll.startUserScroll();
  inserted = 3000;
  grow(1500);
  expect(list.scrollTop).toBe(scrollTop + 1500);
});

test("the end of a page from the past is not the latest message", () => {
  scroll.reset(false);
  // Must follow `reset`, which assumes again that the list reaches the latest message.
  scroll.endInPast();
  scroll.startUserScroll();
  expect(moveTo(0).following).toBe(false);
  grow(100);
  expect(fromLatest()).toBe(100);
});

test("a list is seen whole where nothing is left to scroll, and not while another screen hides it", () => {
  const isWhole = (scrollHeight: number, clientHeight: number) => {
    Object.assign(list, { scrollHeight, clientHeight });
    return scroll.isWhole;
  };
  // A hidden list measures 0 by 0 and would pass a bare comparison of heights.
  expect([isWhole(601, 600), isWhole(600, 600), isWhole(0, 0)]).toEqual([false, true, false]);
});
