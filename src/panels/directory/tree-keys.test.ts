/*
 * Checks where each key leads in one small tree.
 */
import { expect, test } from "vitest";
import { findTreeStep } from "./tree-keys";

/**
 * From entry 4 left passes 3 and 2 to reach 1.
 */
const levels = [1, 1, 2, 3, 2, 1];

test.each([
  ["ArrowDown", 0, 1],
  ["ArrowDown", 5, 5],
  ["ArrowUp", 0, 0],
  ["ArrowRight", 1, 2],
  ["ArrowRight", 4, 4],
  ["ArrowLeft", 4, 1],
  ["ArrowLeft", 1, 1],
  ["End", 1, 5],
  ["Enter", 1, undefined],
])("%s leads from entry %i to %s", (key, from, to) => {
  expect(findTreeStep(key, from, levels)).toBe(to);
});
