import { maxMessageLength } from "../../../contracts/fields";
import { loadChunkWithRetry } from "../../../lib/lazy";
import type { Composer } from "../composer";
import { editLate } from "../edit-late";
import {
  findQuoteMark,
  insertWithinLimit,
  isSourceCode,
  quoteLines,
  separateBlocks,
  shouldConvertPastedHtml,
} from "./pasted-text";

export interface PasteEvent {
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

/** Turns formatted text into Markdown, and leaves plain text to the browser. */
export function handleComposerPaste(composer: Composer, event: PasteEvent): void {
  const { clipboardData } = event;
  if (!clipboardData) return;
  const place = findPlace(composer);
  const html = clipboardData.getData("text/html");
  const plainText = clipboardData.getData("text/plain").replace(/\r\n?/g, "\n");
  const isCode = isInsideCode(place);
  const quoteMark = isCode ? undefined : findQuoteMark(place);
  if (shouldConvertPastedHtml(html, plainText) && !isSourceCode(html) && !isCode) {
    event.preventDefault();
    void pasteFormatted(composer, html, plainText, place);
  } else if (quoteMark !== undefined && plainText.trimEnd().includes("\n")) {
    event.preventDefault();
    insert(composer, quoteLines(plainText, quoteMark), place);
  } else if (insertWithinLimit(place.text, plainText, place.start, place.end, maxMessageLength).truncated) {
    // The browser cuts off what does not fit, and says nothing.
    composer.refuseLength();
  }
}

/** Between the fences of a code block Markdown means nothing. */
function isInsideCode({ text, start }: Place): boolean {
  const fences = text.slice(0, start).match(/^ {0,3}(?:```|~~~)/gm) ?? [];
  return fences.length % 2 === 1;
}

let convert: ((html: string) => string | null) | undefined;

/** Fetches what turns formatted text into Markdown, so that a paste stands there at once. */
export async function prepareConversion(): Promise<void> {
  const { richClipboardHtmlToMarkdown } = await loadChunkWithRetry(() => import("./html-to-markdown"));
  convert = richClipboardHtmlToMarkdown;
}

/** Puts a text in; tells whether it found room. */
function insert(composer: Composer, piece: string, { text, start, end }: Place): boolean {
  const inserted = insertWithinLimit(text, piece, start, end, maxMessageLength);
  if (inserted.truncated) composer.refuseLength();
  else if (piece !== "") editLate(composer, inserted.text, inserted.caret);
  return !inserted.truncated;
}

/** What is left of a text without spaces and without what keeps signs from being read as Markdown. */
const readWords = (text: string) => text.replace(/\\(?=[!-/:-@[-`{-~])|\s/g, "");

/** Programs name the weight of every letter: where none of it says anything, the plain words do, sign by sign. */
function write(html: string, plainText: string, at: Place): string {
  const markdown = convert?.(html) ?? plainText;
  // Some browsers copy an address with the title of its page, and a link takes the address alone.
  if (at.text.slice(0, at.start).endsWith("](")) return /^\[.*\]\((\S+)\)$/s.exec(markdown)?.[1] ?? plainText;
  const isPlain = readWords(markdown) === readWords(plainText);
  const words = isPlain ? plainText.trim().replace(/(?:[ \t]*\n){3,}/g, "\n\n") : markdown;
  const quoteMark = findQuoteMark(at);
  if (quoteMark !== undefined)
    return quoteLines(isPlain ? words : separateBlocks(words, { ...at, start: 0 }), quoteMark);
  return isPlain ? words : separateBlocks(words, at);
}

/** Where the converter is still to come, the plain words stand in for the formatted ones: nobody has to wait with theirs. */
async function pasteFormatted(
  composer: Composer,
  html: string,
  plainText: string,
  place: Place,
): Promise<void> {
  if (convert === undefined) {
    if (!insert(composer, plainText, place)) return;
    const standsThere = () =>
      composer.state.content.text.startsWith(plainText, place.start) && composer.box !== undefined;
    try {
      await prepareConversion();
    } catch {
      const error = composer.t("붙여넣은 서식을 처리하지 못했습니다. 다시 시도해 주세요.");
      if (standsThere()) composer.patch({ error });
      return;
    }
    if (!standsThere()) return;
  }
  const now = findPlace(composer);
  const { text } = composer.state.content;
  const at = text === place.text ? place : { text, start: place.start, end: place.start + plainText.length };
  insert(composer, write(html, plainText, at), at);
  // Whoever has gone on writing does so where they were.
  if (at !== place && now.start > at.end) {
    const moved = now.start + composer.state.content.text.length - text.length;
    editLate(composer, composer.state.content.text, moved);
  }
}
