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
  };
}
