/*
 * Holds the page map and the menu to the full set of console sections.
 */
import { expect, test } from "vitest";
import { consoleSections } from "../../lib/routes";
import { consoleMenuGroups } from "./menu";
import { consolePages } from "./pages";

test.each([
  ["a page", Object.keys(consolePages)],
  ["one place in the menu", consoleMenuGroups.flatMap(({ items }) => items.map(({ section }) => section))],
])("every section has %s", (_what, sections) => {
  // Sorting ignores order but keeps duplicates, so a section listed twice fails.
  expect(sections.toSorted()).toEqual(Object.keys(consoleSections).toSorted());
});
