import { readPlainText } from "../../conversation/markdown/plain-text";

const shownLength = 1200;
const termLimit = 8;

export interface TextPart {
  text: string;
  isMatch: boolean;
}

/** In lower case with every character where it was: a few grow by that, and would push the marks aside. */
function lowerInPlace(text: string): string {
  const lower = text.toLowerCase();
  if (lower.length === text.length) return lower;
  return Array.from(text, (character) => {
    const lowered = character.toLowerCase();
    return lowered.length === character.length ? lowered : character;
  }).join("");
}

function findRanges(text: string, query: string): [start: number, end: number][] {
  const terms = [...new Set(query.toLowerCase().split(/\s+/))].filter(Boolean).slice(0, termLimit);
  const lower = lowerInPlace(text);
  const ranges: [number, number][] = [];
  for (const term of terms) {
    for (let start = lower.indexOf(term); start !== -1; start = lower.indexOf(term, start + 1)) {
      ranges.push([start, start + term.length]);
    }
  }
  return ranges.sort(([a], [b]) => a - b);
}

/** The beginning of a text in parts, those that hold words of the query apart from the rest. */
export function splitAtMatches(text: string, query: string): TextPart[] {
  const shown = text.length > shownLength ? `${text.slice(0, shownLength)}…` : text;
  const merged: [number, number][] = [];
  for (const [start, end] of findRanges(shown, query)) {
    const last = merged.at(-1);
    if (last && start <= last[1]) last[1] = Math.max(last[1], end);
    else merged.push([start, end]);
  }
  const parts: TextPart[] = [];
  let position = 0;
  for (const [start, end] of merged) {
    if (start > position) parts.push({ text: shown.slice(position, start), isMatch: false });
    parts.push({ text: shown.slice(start, end), isMatch: true });
    position = end;
  }
  if (position < shown.length) parts.push({ text: shown.slice(position), isMatch: false });
  return parts;
}

const contextLength = 40;

/** What to show of a found message: plain words, from shortly before the first match on. */
export function excerptMessage(message: string, query: string): string {
  const plain = readPlainText(message);
  // The match may stand in what was dropped, such as the address of a link.
  const text = findRanges(plain, query).length > 0 ? plain : message;
  const [first] = findRanges(text, query);
  if (first === undefined || first[0] < 3 * contextLength) return text;
  const from = first[0] - contextLength;
  const space = text.slice(from, first[0]).search(/\s/);
  return `…${text.slice(space === -1 ? first[0] : from + space + 1)}`;
}
