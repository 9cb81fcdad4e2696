/*
 * Checks that stored widths are rounded and clamped, and unreadable ones give the default.
 */
import { expect, test } from "vitest";
import { parsePanelWidth } from "./panel-width";

test.each([
  ["1000", 360],
  ["100", 160],
  ["200.6", 201],
  ["wide", 240],
  [undefined, 240],
])("a stored width of %j reads as %i", (stored, expected) => {
  expect(parsePanelWidth(stored, 240)).toBe(expected);
});
