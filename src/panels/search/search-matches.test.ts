import { expect, it } from "vitest";
import { excerptMessage, splitAtMatches } from "./search-matches";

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

it.each([
  ["a match close to the beginning", `${"word ".repeat(20)}report`, `${"word ".repeat(20)}report`],
  ["one far behind it", `${"word ".repeat(50)}report end`, `…${"word ".repeat(7)}report end`],
  ["one in a text without spaces", `${"가".repeat(200)}report`, "…report"],
  ["formatted text", "## **Weekly** `report`\n- [x] [plan](https://a.example/b)", "Weekly report\n☑ plan"],
  ["a match within a link", "[plan](https://a.example/report)", "[plan](https://a.example/report)"],
])("shows of a message with %s what matters", (_kind, text, excerpt) => {
  expect(excerptMessage(text, "report")).toBe(excerpt);
});
