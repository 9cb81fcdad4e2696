/*
 * Checks how messages become rows, groups, days and blocks, and where the first screen begins.
 * Much of it is about identity: rows and blocks from an earlier run are passed back in, and those
 * that look the same must come back as the same objects, which memoized components such as
 * MessageBlock depend on.
 */
import { expect, test } from "vitest";
import { aMessage } from "../../core/test-core";
import {
  buildTimelineRows,
  cutIntoBlocks,
  findGroupStart,
  findScreenStart,
  startsMessageGroup,
} from "./rows";

const clock = { language: "ko", timeZone: "Asia/Seoul", timeFormat: "12h" } as const;
const author = { id: "a", displayName: "이준호" };
const message = { author };

// The gap is in milliseconds: exactly five minutes still continues a group, and one more does not.
// The later cases have a gap of 0, so the pause cannot be what starts the group.
test.each([
  ["the same author goes on", message, message, 300_000, false, false],
  ["the pause was too long", message, message, 300_001, false, true],
  ["a day begins", message, message, 0, true, true],
  [
    "the author has another name now",
    message,
    { author: { ...author, displayName: "준호" } },
    0,
    false,
    true,
  ],
  ["it is a reply", message, { author, rootMessageId: "root" }, 0, false, true],
  ["it follows a system event", { author, systemEvent: "join" as const }, message, 0, false, true],
  [
    "a webhook posts",
    message,
    { author: { ...author, source: "incoming_webhook" as const } },
    0,
    false,
    true,
  ],
])("grouping: %s", (_, previous, next, gap, startsDay, expected) => {
  expect(startsMessageGroup(previous, next, gap, startsDay)).toBe(expected);
});

test("days begin at midnight where the reader is, and are named from today's point of view", () => {
  // This is noon on 2 March in Seoul. The last two messages are only forty seconds apart and share
  // a UTC day, but midnight in Seoul lies between them.
  const now = Date.parse("2026-03-02T03:00:00Z");
  const at = (sequence: number, createdAt: string) => aMessage(sequence, { createdAt });
  const messages = [
    at(1, "2025-12-31T10:00:00Z"),
    at(2, "2026-02-20T10:00:00Z"),
    at(3, "2026-03-01T14:59:30Z"),
    at(4, "2026-03-01T15:00:10Z"),
  ];
  const rows = buildTimelineRows(messages, clock, [], now);
  expect(rows.map(({ divider }) => divider)).toEqual([
    expect.stringContaining("2025"),
    expect.not.stringContaining("2026"),
    "어제",
    "오늘",
  ]);
  expect(rows.every(({ lead }) => lead)).toBe(true);
  // Already 05:00 on 1 January 2026 in Seoul. The message is less than a year old but from another
  // calendar year, so its divider must name the year.
  const newYearsMorning = Date.parse("2025-12-31T20:00:00Z");
  const [old] = buildTimelineRows([at(1, "2025-01-02T10:00:00Z")], clock, [], newYearsMorning);
  expect(old?.divider).toContain("2025");
  // The old rows are offered for reuse a day later, and the divider must change all the same.
  const tomorrow = buildTimelineRows(messages, clock, rows, now + 86_400_000);
  expect(tomorrow.at(-1)?.divider).toBe("어제");
});

test("only rows that look different are new", () => {
  const messages = [2, 3, 4].map((sequence) => aMessage(sequence));
  const rows = buildTimelineRows(messages, clock);
  // Tells for each new row whether it is the very object from before; includes compares objects by
  // identity.
  const kept = (next: typeof messages) =>
    buildTimelineRows(next, clock, rows).map((row) => rows.includes(row));

  expect(kept([...messages, aMessage(5)])).toEqual([true, true, true, false]);
  expect(kept(messages.with(1, aMessage(3, { text: "edited" })))).toEqual([true, false, true]);
  // An earlier message of the same author takes the lead from what was the first row.
  expect(kept([aMessage(1), ...messages])).toEqual([false, false, true, true]);
  // Without message 2, message 3 comes first and takes the lead, so its row is new; message 4
  // looks as it did.
  expect(kept(messages.slice(1))).toEqual([false, true]);
});

test("one more message changes one block, wherever it is put", () => {
  const messages = Array.from({ length: 100 }, (_, index) => aMessage(200 + index));
  const rows = buildTimelineRows(messages, clock);
  const blocks = cutIntoBlocks(rows);
  expect(blocks.flatMap((block) => block.rows)).toEqual(rows);
  // Counts blocks that are not among the earlier objects. A block that merely disappears is not
  // counted.
  const changed = (next: typeof messages) => {
    const cut = cutIntoBlocks(buildTimelineRows(next, clock, rows), blocks);
    return cut.filter((block) => !blocks.includes(block)).length;
  };
  expect([changed([...messages, aMessage(300)]), changed(messages.slice(1)), changed(messages)]).toEqual([
    1, 1, 0,
  ]);
});

test("a group is found by any of its messages", () => {
  const messages = [aMessage(1), aMessage(2, { rootMessageId: "root" }), aMessage(3), aMessage(4)];
  const rows = buildTimelineRows(messages, clock);
  const starts = messages.map(({ id }) => findGroupStart(rows, id));
  // Message 2 is a reply and starts a group, which 3 and 4 continue, so all three lead to index 1.
  expect(starts).toEqual([0, 1, 1, 1].map((index) => messages[index]?.id));
  expect(findGroupStart(rows, "elsewhere")).toBeUndefined();
});

test("a screen begins at the latest rows that surely fill it", () => {
  const rows = buildTimelineRows(
    Array.from({ length: 100 }, (_, index) => aMessage(index + 1)),
    clock,
  );
  // Starting at 61 leaves 40 rows for 800 pixels. When every row shows a name, 17 are enough, from
  // 84 on.
  expect(findScreenStart(rows, 800)).toBe(61);
  // Too few rows to fill the screen give 0, the value with which MessageRows draws everything.
  expect(findScreenStart(rows, 10_000)).toBe(0);
  // Names above the messages need room, too.
  expect(
    findScreenStart(
      rows.map((row) => ({ ...row, lead: true })),
      800,
    ),
  ).toBe(84);
});
