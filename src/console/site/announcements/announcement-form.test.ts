/*
 * Pins down the edges of the pure announcement helpers: when a new background changes the text
 * colour, which label a published announcement gets at the very second it starts or ends, and
 * where the selection lies after a link is inserted.
 */
import { expect, test } from "vitest";
import { applyAnnouncementBackground, getAnnouncementStateLabel, insertLink } from "./announcement-form";

// An expected `undefined` means the result names no text colour, so the current one stays. White
// on #777777 reaches about 4.48, just under the required 4.5, while black reaches about 4.69.
test.each([
  ["a text that stays readable is kept", "#FFFFFF", "#1C58D9", undefined],
  ["white gives way to black on yellow", "#FFFFFF", "#FFFF00", "#000000"],
  ["white just misses on middle grey", "#FFFFFF", "#777777", "#000000"],
  ["black gives way to white on navy", "#000000", "#101840", "#FFFFFF"],
  ["a half-typed background changes nothing else", "#FFFFFF", "#FFF", undefined],
])("%s", (_, textColor, backgroundColor, expected) => {
  expect(applyAnnouncementBackground(textColor, backgroundColor).textColor).toBe(expected);
});

test("a published announcement is called by its time", () => {
  const now = Date.parse("2026-03-02T09:00:00Z");
  const label = (startsAt: string | null, endsAt: string | null) =>
    getAnnouncementStateLabel({ publicationState: "published", startsAt, endsAt }, now);
  // 18:00:01 at +09:00 is 09:00:01Z, one second after `now`. The next two cases sit exactly on it:
  // an end at `now` is over, a start at `now` has begun.
  expect(label("2026-03-02T18:00:01+09:00", null)).toBe("게시 예약");
  expect(label(null, "2026-03-02T09:00:00Z")).toBe("종료됨");
  expect(label("2026-03-02T09:00:00Z", "2026-03-02T09:00:01Z")).toBe("게시 중");
});

test("a link takes the place of what is selected, unless the text gets too long", () => {
  // Characters 3 to 5 are the selected word; the opening bracket moves it to 4 to 6.
  expect(insertLink("보기 여기", 3, 5, "링크")).toEqual({
    text: "보기 [여기](https://example.com)",
    start: 4,
    end: 6,
  });
  // The link adds 25 characters, and 7990 + 25 = 8015 exceeds the limit of 8000.
  expect(insertLink("a".repeat(7990), 0, 0, "링크")).toBeUndefined();
});
