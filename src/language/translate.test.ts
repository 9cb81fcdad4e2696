/*
 * Follows the English tables from registered to loaded and checks what translations show at each
 * stage. The tables and their edition are module state that the tests share, so their order
 * counts: the setup loads the first words, and a later test adds more.
 */
import { beforeAll, describe, expect, it, vi } from "vitest";
import { onEnglishEdition, prepareEnglish, withEnglish } from "./english-tables";
import { createTranslate, translate, translateMessage } from "./translate";

const screen = {};
/**
 * The empty translation shows that an entry counts even when it is "", rather than falling back to
 * Korean.
 */
const words = { english: { "얼마나 남았나요?": "How long is left?", 까지: "" } };

describe("translate", () => {
  beforeAll(async () => {
    vi.stubGlobal("navigator", { language: "ko-KR" });
    expect(await withEnglish(Promise.resolve(screen), async () => words)).toBe(screen);
    // Whoever reads Korean fetches no table.
    expect(translateMessage("en", "까지")).toBe("까지");
    await prepareEnglish();
  });

  it.each([
    ["an entry may be empty", "까지", ""],
    ["only the exact text counts", "까지 ", "까지 "],
    ["a text without entry stays", "오늘은 맑음", "오늘은 맑음"],
    ["what every object inherits is no entry", "constructor", "constructor"],
  ])("%s", (_rule, korean, shown) => {
    expect(translateMessage("en", korean)).toBe(shown);
    expect(translateMessage("ko", korean)).toBe(korean);
  });

  // The setup has raised the edition above 0, so withEnglish now fetches the new table at once and
  // calls the listeners, although the browser prefers Korean.
  it("draws anew when there is more English", async () => {
    const redraw = vi.fn();
    onEnglishEdition(redraw);
    expect(translateMessage("en", "구름")).toBe("구름");
    await withEnglish(Promise.resolve(screen), async () => ({ english: { 구름: "Clouds" } }));
    expect(redraw).toHaveBeenCalledOnce();
    expect(translateMessage("en", "구름")).toBe("Clouds");
  });

  it("takes the English that a text brings along", () => {
    expect(translate("en", "3개", "3 files")).toBe("3 files");
    expect(translate("ko", "3개", "3 files")).toBe("3개");
  });

  // Only a text without its own English argument gets the site's name.
  it("calls the product what the site calls it", () => {
    const t = createTranslate("ko", "해온톡");
    expect(t("Pellora로 돌아가기")).toBe("해온톡으로 돌아가기");
    // Somebody has named a channel so.
    expect(t("Pellora 이전에 참여했습니다.", "Joined Pellora 이전.")).toBe("Pellora 이전에 참여했습니다.");
  });
});
