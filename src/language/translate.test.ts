import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";

// A fresh module for each test: the English table stays once it has been fetched.
const load = () => import("./translate");

beforeEach(() => vi.resetModules());
afterEach(() => vi.unstubAllGlobals());

describe("translate", () => {
  it("shows Korean until the English table is there, then tells those who draw", async () => {
    const { onLanguageReady, prepareLanguage, translate } = await load();
    const redraw = vi.fn();
    onLanguageReady(redraw);
    expect(translate("en", "저장")).toBe("저장");
    await prepareLanguage("en");
    expect(translate("en", "저장")).toBe("Save");
    expect(redraw).toHaveBeenCalledOnce();
  });

  it.each([
    ["an entry may be empty", "까지", ""],
    ["only the exact text counts", "저장 ", "저장 "],
    ["a text without entry stays", "오늘은 맑음", "오늘은 맑음"],
    ["what every object inherits is no entry", "constructor", "constructor"],
  ])("%s", async (_rule, korean, shown) => {
    const { prepareLanguage, translate } = await load();
    await prepareLanguage("en");
    expect(translate("en", korean)).toBe(shown);
    expect(translate("ko", korean)).toBe(korean);
  });
});

describe("initialLanguage", () => {
  it.each([
    ["en", "ko-KR", "en"],
    ["ko", "en-US", "ko"],
    ["EN", "ko-KR", "ko"],
    ["fr", "en-GB", "en"],
    [null, "EN", "en"],
    [null, "de-DE", "ko"],
  ])("stored %s in a browser that prefers %s starts in %s", async (stored, browser, language) => {
    vi.stubGlobal("localStorage", { getItem: () => stored });
    vi.stubGlobal("navigator", { language: browser });
    const { initialLanguage } = await load();
    expect(initialLanguage()).toBe(language);
  });

  it("follows the browser where storage is refused", async () => {
    vi.stubGlobal("localStorage", {
      getItem: () => {
        throw new Error("refused");
      },
    });
    vi.stubGlobal("navigator", { language: "en-GB" });
    const { initialLanguage } = await load();
    expect(initialLanguage()).toBe("en");
  });
});
