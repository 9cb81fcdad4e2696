import { loadChunkWithRetry } from "../../../lib/lazy";
import type { Composer } from "../composer";
import { maxTextLength } from "../content";
import { addComposerFiles } from "../files/picked-files";
import { insertWithinLimit, isSourceCode, shouldConvertPastedHtml } from "./pasted-text";

interface PasteEvent {
  clipboardData: {
    files: Iterable<File> & { length: number };
    getData: (type: string) => string;
  } | null;
  preventDefault: () => void;
}

interface Place {
  text: string;
  start: number;
  end: number;
}

/** Where the person writes now. */
function findPlace({ box, state }: Composer): Place {
  const { text } = state.content;
  return { text, start: box?.selectionStart ?? text.length, end: box?.selectionEnd ?? text.length };
}

/** Takes files along with the message, turns formatted text into Markdown, and leaves plain text to the browser. */
export function handleComposerPaste(composer: Composer, event: PasteEvent): void {
  const { clipboardData } = event;
  if (!clipboardData) return;
  if (clipboardData.files.length > 0) {
    event.preventDefault();
    if (composer.state.editing) {
      composer.patch({ error: composer.t("메시지를 수정할 때는 첨부파일을 변경할 수 없습니다.") });
    } else addComposerFiles(composer, [...clipboardData.files]);
    return;
  }
  const place = findPlace(composer);
  const html = clipboardData.getData("text/html");
  const plainText = clipboardData.getData("text/plain").replace(/\r\n?/g, "\n");
  if (shouldConvertPastedHtml(html, plainText) && !isSourceCode(html) && !isInsideCode(place)) {
    event.preventDefault();
    finishBeforeSending(composer, pasteFormatted(composer, html, plainText, place));
  } else if (insertWithinLimit(place.text, plainText, place.start, place.end, maxTextLength).truncated) {
    // The browser cuts off what does not fit, and says nothing.
    composer.refuseLength();
  }
}

/** Between the fences of a code block Markdown means nothing. */
function isInsideCode({ text, start }: Place): boolean {
  const fences = text.slice(0, start).match(/^ {0,3}(?:```|~~~)/gm) ?? [];
  return fences.length % 2 === 1;
}

function finishBeforeSending(composer: Composer, paste: Promise<boolean>): void {
  const pasting = Promise.all([composer.pasting, paste]).then((results) => !results.includes(false));
  composer.pasting = pasting;
  void pasting.then(() => {
    if (composer.pasting === pasting) composer.pasting = undefined;
  });
}

/** Returns whether the text went in. */
async function pasteFormatted(
  composer: Composer,
  html: string,
  plainText: string,
  noted: Place,
): Promise<boolean> {
  let markdown: string;
  try {
    const { richClipboardHtmlToMarkdown } = await loadChunkWithRetry(() => import("./html-to-markdown"));
    markdown = richClipboardHtmlToMarkdown(html) ?? plainText;
  } catch {
    composer.patch({
      error: composer.t("붙여넣은 서식을 처리하지 못했습니다. 다시 시도해 주세요."),
    });
    return false;
  }
  const { text, start, end } = composer.state.content.text === noted.text ? noted : findPlace(composer);
  const inserted = insertWithinLimit(text, markdown, start, end, maxTextLength);
  if (inserted.truncated) composer.refuseLength();
  else if (markdown !== "") composer.edit(inserted.text, inserted.caret);
  return !inserted.truncated;
}
