/*
 * Checks which height reaches the page's style variable, with the browser's globals stubbed. A
 * height of 412.6 is rounded to 413px, and 430 at scale 2 counts as 860px.
 */
import { afterEach, expect, it, vi } from "vitest";
import { followViewportHeight } from "./viewport-height";

afterEach(() => vi.unstubAllGlobals());

it.each([
  ["the keyboard leaves free", { height: 412.6, scale: 1 }, "413px"],
  ["the page keeps under a magnifier", { height: 430, scale: 2 }, "860px"],
  ["is known, and none before", { height: 0, scale: 1 }, undefined],
])("takes the height that %s", (_, { height, scale }, written) => {
  const setProperty = vi.fn();
  vi.stubGlobal("addEventListener", vi.fn());
  vi.stubGlobal("visualViewport", { height, scale, addEventListener: vi.fn() });
  vi.stubGlobal("document", { documentElement: { style: { setProperty } } });
  followViewportHeight();
  // With a height of 0 nothing is written, so `lastCall` is undefined too.
  expect(setProperty.mock.lastCall?.[1]).toBe(written);
});
