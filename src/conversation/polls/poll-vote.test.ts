/*
 * Checks the rules of choosing, of keeping an unsent choice, of ordering a vote and of closing,
 * all on plain values without a core or a server.
 */
import { expect, test } from "vitest";
import { chooseOption, chooseShown, isPollClosed, orderChoice } from "./poll-vote";

// A full multiple choice ignores another option until one is taken back.
test.each([
  ["single", 1, ["a"], "b", ["b"]],
  ["single", 1, ["a"], "a", ["a"]],
  ["multiple", 2, ["a"], "b", ["a", "b"]],
  ["multiple", 2, ["a", "b"], "c", ["a", "b"]],
  ["multiple", 2, ["a", "b"], "a", ["b"]],
] as const)("in a %s poll of %i, %j and a press on %s leave %j", (kind, maxSelections, before, id, after) => {
  expect(chooseOption(before, id, { kind, maxSelections })).toEqual(after);
});

// The unsent choice is b, made when the stored vote was a. It holds only while the vote is still a
// and option b exists.
test.each([
  ["while others vote", "a", "abc", "b"],
  ["but not past another vote of the same person", "c", "abc", "c"],
  ["nor for an option that is gone", "a", "ac", "a"],
])("an unsent choice stays %s", (_, voted, ids, shown) => {
  const options = [...ids].map((id, position) => ({
    id,
    label: id,
    position,
    voteCount: 5,
    selectedByMe: id === voted,
  }));
  expect(chooseShown({ options }, { selected: ["b"], stored: ["a"] })).toEqual([shown]);
});

test("a vote names what was chosen before first", () => {
  // c was taken back and drops out; d is new and goes last.
  expect(orderChoice(["d", "b", "a"], ["a", "b", "c"])).toEqual(["a", "b", "d"]);
});

test("a poll is closed by the server or by its own time", () => {
  const time = "2026-03-02T00:30:00Z";
  const now = Date.parse(time);
  expect(isPollClosed({ closedAt: null, closesAt: null }, now)).toBe(false);
  expect(isPollClosed({ closedAt: null, closesAt: time }, now - 1)).toBe(false);
  // The closing moment itself already counts as closed.
  expect(isPollClosed({ closedAt: null, closesAt: time }, now)).toBe(true);
  expect(isPollClosed({ closedAt: time, closesAt: null }, now)).toBe(true);
});
