import type { Page } from "playwright-core";

/** Types as an input method does: a syllable changes until it is done. */
export async function startInputMethod(page: Page) {
  const browser = await page.context().newCDPSession(page);
  return {
    compose: (text: string) =>
      browser.send("Input.imeSetComposition", {
        text,
        selectionStart: text.length,
        selectionEnd: text.length,
      }),
    finish: (text: string) => browser.send("Input.insertText", { text }),
    /** The key press that the input method takes for itself. */
    pressEnter: () =>
      browser.send("Input.dispatchKeyEvent", {
        type: "rawKeyDown",
        key: "Enter",
        windowsVirtualKeyCode: 229,
      }),
    /** In the middle of a syllable the press of a key comes twice on Windows: as the input method's, and as the key. */
    pressWithControl: (key: string, code: string) => {
      const press = { type: "rawKeyDown", code, modifiers: 2, timestamp: Date.now() / 1000 } as const;
      const reports = [{ key: "Process", windowsVirtualKeyCode: 229 }, { key }];
      return Promise.all(
        reports.map((report) => browser.send("Input.dispatchKeyEvent", { ...press, ...report })),
      );
    },
  };
}
