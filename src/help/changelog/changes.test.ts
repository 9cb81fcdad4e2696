/*
 * Tests the search on made-up commits, then the shipped history against the version.
 */
import { expect, it } from "vitest";
import { type Change, history, searchChanges } from "./changes";
import { coreVersion } from "./core-version";

/**
 * The last two hold "fix" just inside longer words. An underscore counts as part of a word, so
 * "bugfix_list" is no fix either, yet a plain search for the letters finds both.
 */
const titles = [
  "fix: 답글이 두 번 보임",
  "Fix(calls): ringing",
  "첨부 미리보기 수정",
  "Add a prefix and a fixture",
  "bugfix_list: 새 화면",
];
const commits = titles.map(
  (title, index): Change => ({
    id: `${index}3988d04`.padEnd(40, "a"),
    date: `2026-09-2${index}`,
    title,
    body: index === 0 ? "Threads show each reply once" : "",
  }),
);

it.each([
  ["", false, [0, 1, 2, 3, 4]],
  ["", true, [0, 1, 2]],
  ["  FIX ", false, [0, 1, 3, 4]],
  ["23988D04", false, [2]],
  ["2026-09-21", true, [1]],
  ["each reply", false, [0]],
])("finds changes by %j, only fixes: %j", (query, onlyFixes, expected) => {
  expect(searchChanges(commits, query, onlyFixes)).toEqual(expected.map((index) => commits[index]));
});

it("ships the history that the version names, newest first", () => {
  const dates = history.commits.map(({ date }) => date);
  // Reversing the sorted dates still allows several changes on one day.
  expect(dates).toEqual(dates.toSorted().reverse());
  expect(new Set(history.commits.map(({ id }) => id)).size).toBe(dates.length);
  const newest = history.commits[0];
  expect(coreVersion).toBe(`${newest?.date.replaceAll("-", ".")}+${newest?.id.slice(0, 7)}`);
});
