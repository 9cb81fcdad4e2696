type LinePrefixKind = "heading" | "quote" | "unordered-list" | "ordered-list";

export type FormattingAction = "bold" | "italic" | "strike" | "link" | "code" | "spoiler" | LinePrefixKind;

/** A text with its selection, in the units in which a text field counts. */
export interface FormattingResult {
  text: string;
  selectionStart: number;
  selectionEnd: number;
}

function replaceRange(
  text: string,
  start: number,
  end: number,
  piece: string,
  selectedFrom: number,
  selectedLength: number,
): FormattingResult {
  return {
    text: text.slice(0, start) + piece + text.slice(end),
    selectionStart: start + selectedFrom,
    selectionEnd: start + selectedFrom + selectedLength,
  };
}

/** A line: what makes it an item, a quote or a heading, and its words. */
const linePattern = /^([ \t]*(?:(?:[-+*>]|#+|\d+[.)]|\[[ x]\])[ \t]+)*)(\S(?:.*\S)?)[ \t]*$/gm;

/** Ends marked words at the caret behind the last of them, as whoever has written them there does; undefined anywhere else. */
function endMarkedWords(text: string, caret: number, marker: string): FormattingResult | undefined {
  const line = text.slice(text.lastIndexOf("\n", caret - 1) + 1, caret);
  const isInside = line.split(marker).length % 2 === 0 && text.startsWith(marker, caret);
  const opened = /([*~|`])\1*$/.exec(line)?.[0];
  const isEmpty = opened !== undefined && text.startsWith(opened, caret);
  if (!isInside || isEmpty) return undefined;
  // A marker behind a space ends nothing.
  const wordsEnd = text.slice(0, caret).trimEnd().length;
  const piece = marker + text.slice(wordsEnd, caret);
  return replaceRange(text, wordsEnd, caret + marker.length, piece, piece.length, 0);
}

function toggleInlineMarker(
  text: string,
  selectionStart: number,
  selectionEnd: number,
  marker: string,
): FormattingResult {
  const ended = selectionStart === selectionEnd ? endMarkedWords(text, selectionStart, marker) : undefined;
  if (ended) return ended;
  const size = marker.length;
  const found = text.slice(selectionStart, selectionEnd);
  // A double click takes the space behind a word along, and a marker behind a space ends nothing.
  const end = selectionStart + (found.trimEnd() || found).length;
  const start = end - (text.slice(selectionStart, end).trimStart() || found).length;
  const selected = text.slice(start, end);
  const unmark = (words: string) =>
    words.length >= 2 * size && words.startsWith(marker) && words.endsWith(marker)
      ? words.slice(size, -size)
      : words;
  // Markers end with their paragraph or item: there each line has its own.
  if (/\n\s*[-+*>#\d\n]/.test(selected)) {
    const mark = (around: string) =>
      selected.replace(linePattern, (_, lead, words) => lead + around + unmark(words) + around);
    const marked = mark(marker);
    const piece = marked === selected ? mark("") : marked;
    return replaceRange(text, start, end, piece, 0, piece.length);
  }
  const inside = unmark(selected);
  if (inside !== selected) return replaceRange(text, start, end, inside, 0, inside.length);
  if (text.slice(0, start).endsWith(marker) && text.startsWith(marker, end)) {
    return replaceRange(text, start - size, end + size, selected, 0, selected.length);
  }
  return replaceRange(text, start, end, marker + selected + marker, size, selected.length);
}

function toggleMarkdownLink(text: string, start: number, end: number, placeholder: string): FormattingResult {
  const selected = text.slice(start, end);
  const linkedLabel = /^\[([^\]]*)\]\([^)]*\)$/.exec(selected)?.[1];
  if (linkedLabel !== undefined) return replaceRange(text, start, end, linkedLabel, 0, linkedLabel.length);
  if (/^https?:\/\/\S+$/i.test(selected)) {
    return replaceRange(text, start, end, `[${placeholder}](${selected})`, 1, placeholder.length);
  }
  const label = selected || placeholder;
  const link = `[${label}](https://)`;
  // What is still to be written comes out selected, ready to be typed over.
  return selected
    ? replaceRange(text, start, end, link, label.length + 3, "https://".length)
    : replaceRange(text, start, end, link, 1, label.length);
}

function toggleCodeFormatting(text: string, start: number, end: number): FormattingResult {
  const selected = text.slice(start, end);
  if (!selected.includes("\n")) return toggleInlineMarker(text, start, end, "`");
  const content = /^```[^\n]*\n(.*)\n```$/s.exec(selected)?.[1];
  if (content !== undefined) return replaceRange(text, start, end, content, 0, content.length);
  return replaceRange(text, start, end, `\`\`\`\n${selected}\n\`\`\``, 4, selected.length);
}

const linePrefixes: Record<LinePrefixKind, { pattern: RegExp; build: (number: number) => string }> = {
  heading: { pattern: /^(\s*)#{1,6}\s+/, build: () => "### " },
  quote: { pattern: /^(\s*)>\s?/, build: () => "> " },
  "unordered-list": { pattern: /^(\s*)[-+*]\s+/, build: () => "- " },
  "ordered-list": { pattern: /^(\s*)\d+[.)]\s+/, build: (number) => `${number}. ` },
};

function togglePrefixes(lines: string[], kind: LinePrefixKind): string[] {
  const { pattern, build } = linePrefixes[kind];
  const written = lines.filter((line) => line.trim() !== "");
  if (written.length > 0 && written.every((line) => pattern.test(line))) {
    return lines.map((line) => line.replace(pattern, "$1"));
  }
  let number = 0;
  return lines.map((line) => {
    if (line === "" && lines.length > 1) return line;
    number++;
    return line.replace(/^\s*/, (indentation) => indentation + build(number));
  });
}

function toggleLinePrefix(text: string, start: number, end: number, kind: LinePrefixKind): FormattingResult {
  // A search from before the text would still find a line break at its first character.
  const blockStart = start === 0 ? 0 : text.lastIndexOf("\n", start - 1) + 1;
  const lastTouched = end > start && text[end - 1] === "\n" ? end - 1 : end;
  const lineEnd = text.indexOf("\n", lastTouched);
  const blockEnd = lineEnd === -1 ? text.length : lineEnd;
  const block = togglePrefixes(text.slice(blockStart, blockEnd).split("\n"), kind).join("\n");
  if (end > start) return replaceRange(text, blockStart, blockEnd, block, 0, block.length);
  const caret = start - blockStart + block.length - (blockEnd - blockStart);
  return replaceRange(text, blockStart, blockEnd, block, Math.min(Math.max(caret, 0), block.length), 0);
}

/** Adds the Markdown of a formatting action to the selection, or takes it away where it stands already. */
export function applyComposerFormatting(
  text: string,
  selectionStart: number,
  selectionEnd: number,
  action: FormattingAction,
  linkPlaceholder = "링크 텍스트",
): FormattingResult {
  const start = Math.min(Math.max(selectionStart, 0), text.length);
  const end = Math.min(Math.max(selectionEnd, start), text.length);
  switch (action) {
    case "bold":
      return toggleInlineMarker(text, start, end, "**");
    case "italic":
      return toggleInlineMarker(text, start, end, "*");
    case "strike":
      return toggleInlineMarker(text, start, end, "~~");
    case "spoiler":
      return toggleInlineMarker(text, start, end, "||");
    case "code":
      return toggleCodeFormatting(text, start, end);
    case "link":
      return toggleMarkdownLink(text, start, end, linkPlaceholder);
    default:
      return toggleLinePrefix(text, start, end, action);
  }
}
