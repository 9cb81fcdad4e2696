/*
 * Checks that a stored language wins over the browser's, and that the browser decides when nothing
 * usable is stored or storage throws.
 */
import { afterEach, expect, it, vi } from "vitest";
import { initialLanguage } from "./initial-language";

afterEach(() => vi.unstubAllGlobals());

// The stored value must match exactly, so "EN" is ignored, while the browser's tag counts in
// either case.
it.each([
  ["en", "ko-KR", "en"],
  ["ko", "en-US", "ko"],
  ["EN", "ko-KR", "ko"],
  ["fr", "en-GB", "en"],
  [null, "EN", "en"],
  [null, "de-DE", "ko"],
])("stored %s in a browser that prefers %s starts in %s", (stored, browser, language) => {
  vi.stubGlobal("localStorage", { getItem: () => stored });
  vi.stubGlobal("navigator", { language: browser });
  expect(initialLanguage()).toBe(language);
});

it("follows the browser where storage is refused", () => {
  vi.stubGlobal("localStorage", {
    getItem: () => {
      throw new Error("refused");
    },
  });
  vi.stubGlobal("navigator", { language: "en-GB" });
  expect(initialLanguage()).toBe("en");
});
