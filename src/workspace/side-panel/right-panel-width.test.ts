/*
 * Checks the width rules as pure functions: clamping to the page, reading a stored text, and
 * leaving the conversation wider than the panel.
 */
import { expect, test } from "vitest";
import { clampRightPanelWidth, getRoomForPanel, parseRightPanelWidth } from "./right-panel-width";

// A page of 1000 leaves 1000 - 588 = 412, and one of 850 leaves 850 - 548 = 302. At 700 only 152
// would remain, so the minimum of 300 holds.
test.each([
  { wished: 900, page: 1920, width: 720 },
  { wished: 100, page: 1920, width: 300 },
  { wished: 900, page: 1000, width: 412 },
  { wished: 900, page: 850, width: 302 },
  { wished: 900, page: 700, width: 300 },
  { wished: 433.4, page: 1440, width: 433 },
])("a panel wished $wished px wide is $width px on a page of $page px", ({ wished, page, width }) => {
  expect(clampRightPanelWidth(wished, page)).toBe(width);
});

// Infinity parses as a number but is not finite, so it too falls back to the default.
test.each([undefined, "", "wide", "Infinity"])("a stored width %j counts for nothing", (stored) => {
  expect(parseRightPanelWidth(stored)).toBe(410);
});

test.each([
  { page: 901, sidebar: 240 },
  { page: 1024, sidebar: 240 },
  { page: 1024, sidebar: 360 },
  { page: 1440, sidebar: 360 },
])("on a page of $page px the conversation keeps more than the panel takes", ({ page, sidebar }) => {
  // For page 1024 and sidebar 360, the column is 256 and the panel min(436, 321) = 321, which
  // leaves the conversation 341.
  const panel = Math.min(clampRightPanelWidth(900, page), getRoomForPanel(page, sidebar));
  const sidebarColumn = Math.min(sidebar, page / 4);
  expect(page - 58 - 48 - sidebarColumn - panel).toBeGreaterThan(panel);
  expect(panel).toBeGreaterThan(270);
});
