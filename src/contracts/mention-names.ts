import { ChannelMentionName, type ChannelMentionScope } from "./mentions";

/** The form in which the labels of Markdown references are compared. */
export function normalizeLinkLabel(label: string): string {
  return label.trim().replace(/\s+/g, " ").toLocaleLowerCase();
}

/** Puts the filler in place of each stretch, given by its start and end; a stretch inside another goes with it. */
function cut(text: string, stretches: ReadonlyMap<number, number>, filler = " "): string {
  let kept = "";
  let position = 0;
  for (const [start, end] of [...stretches].sort(([a], [b]) => a - b)) {
    if (start < position) continue;
    kept += text.slice(position, start) + filler;
    position = end;
  }
  return kept + text.slice(position);
}

/** Each stretch between backticks, its end by its start; one may lie inside another. */
export function findCodeSpans(text: string): Map<number, number> {
  const spans = new Map<number, number>();
  const nextEnds = new Map<number, number>();
  for (const { index, 0: ticks } of [...text.matchAll(/`+/g)].reverse()) {
    const end = nextEnds.get(ticks.length);
    if (end !== undefined) spans.set(index, end);
    nextEnds.set(ticks.length, index + ticks.length);
  }
  return spans;
}

function cutCodeSpans(text: string): string {
  // A mention may follow a quotation mark as it may a space, but spaces could make the line look indented.
  return cut(text, findCodeSpans(text), '"');
}

function cutFencedCode(text: string): string {
  const blocks = new Map<number, number>();
  const nextEnds = new Map<string, number>();
  const fences = [...text.matchAll(/^[ \t]{0,3}(`{3,}|~{3,})(.*)$/gm)];
  for (const { index, 0: line, 1: fence = "", 2: info = "" } of fences.reverse()) {
    blocks.set(index, nextEnds.get(fence) ?? text.length);
    if (info.trim() === "") nextEnds.set(fence, index + line.length);
  }
  return cut(text, blocks);
}

const hiddenMarkup: readonly (readonly [opening: RegExp, closing: RegExp])[] = [
  [/<!--/g, /-->/g],
  [/<\?/g, /\?>/g],
  [/<!\[CDATA\[/g, /\]\]>/g],
  [/<![a-z]/gi, />/g],
  [/<script(?![\w-])/gi, /<\/script\s*>/gi],
  [/<pre(?![\w-])/gi, /<\/pre\s*>/gi],
  [/<style(?![\w-])/gi, /<\/style\s*>/gi],
  [/<textarea(?![\w-])/gi, /<\/textarea\s*>/gi],
];

function cutBetween(text: string, opening: RegExp, closing: RegExp): string {
  const stretches = new Map<number, number>();
  let end = 0;
  for (const { index, 0: opener } of text.matchAll(opening)) {
    if (index < end) continue;
    closing.lastIndex = index + opener.length;
    if (!closing.test(text)) break;
    end = closing.lastIndex;
    stretches.set(index, end);
  }
  return cut(text, stretches);
}

function pairBrackets(text: string, opening: string, closing: string): Map<number, number> {
  const pairs = new Map<number, number>();
  const open: number[] = [];
  for (let index = 0; index < text.length; index++) {
    const character = text[index];
    if (character === "\\") index++;
    else if (character === opening) open.push(index);
    else if (character === closing) {
      const start = open.pop();
      if (start !== undefined) pairs.set(start, index + 1);
    }
  }
  return pairs;
}

/** Cuts every bracketed text together with the target in `opening` and `closing` that directly follows it. */
function cutLinks(text: string, opening: string, closing: string): string {
  const links = new Map<number, number>();
  const targets = pairBrackets(text, opening, closing);
  for (const [start, labelEnd] of pairBrackets(text, "[", "]")) {
    const end = targets.get(labelEnd);
    if (end !== undefined) links.set(start, end);
  }
  return cut(text, links);
}

const indentedCodePattern = /^(?: {4}|\t).*$/gm;
const htmlBlockPattern = /^[ \t]{0,3}<\/?[a-z][a-z0-9-]*(?:[ \t/][^>\n]*)?>[ \t]*$(?:\n(?![ \t]*$).*)*/gim;
const linkDefinitionPattern = /^[ \t]{0,3}\[([^[\]\n]+)\]:.*(?:\n[ \t].*){0,2}/gm;

/** A name after an at sign that mentions somebody; a full stop belongs to the name. */
export const mentionPattern = /(?<=^|[\s([{>"'])@([\p{L}\p{N}_.-]{1,80})(?![\p{L}\p{N}_.-])/gmu;

/**
 * The distinct names mentioned in a Markdown text, as first written, in their order. Names in code, HTML and
 * links don't count. The time grows with the length of the text alone, whatever it holds.
 */
export function extractMentionNames(text: string): string[] {
  let prose = cutFencedCode(cutCodeSpans(text)).replace(indentedCodePattern, " ");
  for (const [opening, closing] of hiddenMarkup) prose = cutBetween(prose, opening, closing);

  const definedLabels = new Set<string>();
  prose = prose.replace(htmlBlockPattern, " ").replace(linkDefinitionPattern, (_, label: string) => {
    definedLabels.add(normalizeLinkLabel(label));
    return " ";
  });
  prose = cutLinks(cutLinks(prose, "(", ")"), "[", "]").replace(
    /\[([^[\]]+)\]/g,
    (reference, label: string) => (definedLabels.has(normalizeLinkLabel(label)) ? " " : reference),
  );

  const names = new Map<string, string>();
  for (const { 1: name = "" } of prose.matchAll(mentionPattern)) {
    const key = name.toLocaleLowerCase();
    if (!names.has(key)) names.set(key, name);
  }
  return [...names.values()];
}

/** The names that are worth a check by the server before a draft is sent. */
export function collectMentionNames(text: string): string[] {
  return extractMentionNames(text).slice(0, 40);
}

export function extractChannelMentionNames(text: string): ChannelMentionName[] {
  const names = extractMentionNames(text).map((name) => name.toLocaleLowerCase());
  return names.flatMap((name) => ChannelMentionName.options.filter((option) => option === name));
}

/** Whom the conversation-wide mentions of a text reach together, or null if it has none. */
export function detectChannelMentionScope(text: string): ChannelMentionScope | null {
  const names = extractChannelMentionNames(text);
  if (names.includes("all") || names.includes("channel")) return "channel";
  return names.includes("here") ? "here" : null;
}
