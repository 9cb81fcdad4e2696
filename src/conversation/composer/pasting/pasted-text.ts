// Clipboards hold whole documents: everything here takes time in proportion to the text, whatever it says.

const formattingTagPattern =
  /<(?:h[1-6]|strong|b|em|i|del|s|strike|a|ul|ol|li|blockquote|pre|code|table|thead|tbody|tfoot|tr|th|td|hr|img|input)(?![\w:-])/i;
const formattingStylePattern =
  /\sstyle\s*=\s*(?:"[^"]*?(?:font-weight|font-style|text-decoration)|'[^']*?(?:font-weight|font-style|text-decoration))/i;

const blockSyntaxPattern =
  /^[ \t]{0,3}(?:#{1,6}[ \t]|>[ \t]|(?:[-+*]|\d+[.)])[ \t]|```|~~~|(?:-{3,}|\*{3,}|_{3,})[ \t]*$)/m;

/** Whether a bracketed text stands directly before a target in parentheses, as in a link or an image. */
function holdsLink(text: string): boolean {
  let label = -1;
  let isTarget = false;
  for (let index = 0; index < text.length; index++) {
    const character = text[index];
    if (character === "[" && label === -1) label = index;
    else if (character === "]") {
      const isLabel = label !== -1 && (index > label + 1 || text[label - 1] === "!");
      if (isLabel && text[index + 1] === "(") isTarget = true;
      label = -1;
    } else if (character === ")" && isTarget) return true;
    else if (character === "\n" || character === "\r") isTarget = false;
  }
  return false;
}

const emphasisMarkers = [
  ["**", /\*\*\S/],
  ["__", /__\S/],
  ["~~", /~~\S/],
] as const;

/** Whether two such markers stand around a text, with no space directly inside them. */
function holdsEmphasis(line: string): boolean {
  return emphasisMarkers.some(([marker, openingPattern]) => {
    const opening = line.search(openingPattern);
    if (opening === -1) return false;
    let closing = line.lastIndexOf(marker);
    while (closing > opening && /\s/.test(line.charAt(closing - 1))) {
      closing = line.lastIndexOf(marker, closing - 1);
    }
    return closing > opening + marker.length;
  });
}

function splitCells(line: string): string[] {
  return line
    .trim()
    .replace(/^\||\|$/g, "")
    .split("|");
}

/** Whether a line of cells stands above a line that rules them off. */
function holdsTable(lines: string[]): boolean {
  return lines.some((line, index) => {
    const header = lines[index - 1];
    if (header === undefined || !line.includes("---") || !line.includes("|")) return false;
    const rules = splitCells(line);
    return (
      rules.length > 1 &&
      rules.every((cell) => /^\s*:?-{3,}:?\s*$/.test(cell)) &&
      splitCells(header).length > 1
    );
  });
}

function readsAsMarkdown(text: string): boolean {
  if (blockSyntaxPattern.test(text) || /`[^`\r\n]+`/.test(text) || holdsLink(text)) return true;
  const lines = text.split(/\r\n?|\n/);
  return lines.some(holdsEmphasis) || holdsTable(lines);
}

const struckPattern = /<(?:del|s|strike)(?![\w:-])|line-through/i;

/**
 * Whether a paste should become Markdown: it is formatted, and its plain text isn't Markdown already. Numbers before its lines
 * make no Markdown of one in which words that were struck out stand as if they held.
 */
export function shouldConvertPastedHtml(html: string, plainText: string): boolean {
  const isFormatted = formattingTagPattern.test(html) || formattingStylePattern.test(html);
  const holdsWhatWasStruck = struckPattern.test(html) && !plainText.includes("~~");
  return isFormatted && (holdsWhatWasStruck || !readsAsMarkdown(plainText));
}

/** Whether it comes from an editor of source code, whose colours mean nothing and whose spaces all count. */
export function isSourceCode(html: string): boolean {
  const outermost = /<(?:div|span)\b[^>]*>/i.exec(html)?.[0] ?? "";
  return /white-space:\s*pre\s*[;"']/i.test(outermost) && /mono|courier|consolas|menlo/i.test(outermost);
}

const blockPattern = /^(?:\||```|~~~|#{1,6} |> |- |\d+[.)] )/;

/** A table, a list or a block of code stands on lines of its own: what is written behind it would become a part of it. */
export function separateBlocks(
  markdown: string,
  { text, start, end }: { text: string; start: number; end: number },
): string {
  const lines = markdown.split("\n");
  const [before, after] = [text.slice(0, start), text.slice(end)];
  const isBlock = (line: string | undefined) => line !== undefined && blockPattern.test(line.trimStart());
  const lead = isBlock(lines[0]) && before.trim() !== "" ? "\n".repeat(2 - countBreaks(before, /\n*$/)) : "";
  const lastBlock = lines.slice(lines.lastIndexOf("") + 1).some(isBlock);
  return lead + markdown + (lastBlock ? "\n".repeat(2 - countBreaks(after, /^\n*/)) : "");
}

/** What marks the line before the caret as a quotation. */
export function findQuoteMark({ text, start }: { text: string; start: number }): string | undefined {
  const line = text.slice(0, start).split("\n").at(-1) ?? "";
  return /^ {0,3}(?:> ?)+/.exec(line)?.[0];
}

/** Quotes every line that is pasted into a quotation: the others would stand there as the writer's own words. */
export function quoteLines(pasted: string, mark: string): string {
  const words = pasted.trimEnd();
  return words.replaceAll("\n", `\n${mark}`) + pasted.slice(words.length);
}

const countBreaks = (text: string, pattern: RegExp) => Math.min(2, pattern.exec(text)?.[0].length ?? 0);

export interface InsertedText {
  text: string;
  caret: number;
  /** Not all of it found room. */
  truncated: boolean;
}

/** Replaces the selection with as much of a text as the limit leaves room for. */
export function insertWithinLimit(
  text: string,
  inserted: string,
  selectionStart: number,
  selectionEnd: number,
  limit: number,
): InsertedText {
  const start = Math.min(Math.max(selectionStart, 0), text.length);
  const end = Math.min(Math.max(selectionEnd, start), text.length);
  const room = Math.max(0, limit - (text.length - (end - start)));
  const piece = inserted.slice(0, room);
  return {
    text: text.slice(0, start) + piece + text.slice(end),
    caret: start + piece.length,
    truncated: piece.length < inserted.length,
  };
}
