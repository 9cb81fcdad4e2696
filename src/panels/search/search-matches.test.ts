import { expect, it } from "vitest";
import { splitAtMatches } from "./search-matches";

const mark = (text: string, query: string) =>
  splitAtMatches(text, query)
    .map((part) => (part.isMatch ? `[${part.text}]` : part.text))
    .join("");

it.each([
  ["Report on reports", " REPORT ", "[Report] on [report]s"],
  ["보고서입니다", "보고 보고서", "[보고서]입니다"],
  ["banana", "ana", "b[anana]"],
  ["İstanbul report", "report", "İstanbul [report]"],
  ["1 2 3 4 5 6 7 8 9", "1 2 3 4 5 6 7 8 9", "[1] [2] [3] [4] [5] [6] [7] [8] 9"],
  ["plain", "  ", "plain"],
])("marks in %j the words of %j", (text, query, marked) => {
  expect(mark(text, query)).toBe(marked);
});

it("shows the beginning of a long text", () => {
  expect(mark("x".repeat(1200), "")).toBe("x".repeat(1200));
  expect(mark("x".repeat(1201), "")).toBe(`${"x".repeat(1200)}…`);
});
