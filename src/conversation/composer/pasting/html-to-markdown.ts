import TurndownService from "turndown";

// Office programs split a bold sentence into several bold pieces, or put one inside another. So emphasis begins
// and ends with characters that no text has, until the whole is there and can be tidied.
const emphases = {
  bold: { marker: "**", start: "\uFDD0", end: "\uFDD1" },
  italic: { marker: "*", start: "\uFDD2", end: "\uFDD3" },
  struck: { marker: "~~", start: "\uFDD4", end: "\uFDD5" },
} as const;

type Emphasis = keyof typeof emphases;

function readStyle(node: HTMLElement, property: string): string {
  const style = (node.getAttribute("style") ?? "").toLowerCase();
  return new RegExp(`(?:^|;)\\s*${property}\\s*:\\s*([^;]*)`).exec(style)?.[1]?.trim() ?? "";
}

const isTag = (node: HTMLElement, ...names: string[]) => names.includes(node.nodeName);

/** What an element does to its text; a style of its own counts more than the tag. */
function readEmphases(node: HTMLElement): Emphasis[] {
  const weight = readStyle(node, "font-weight");
  const slant = readStyle(node, "font-style");
  const isBold = weight ? /^(?:bold(?:er)?|[6-9]00)/.test(weight) : isTag(node, "B", "STRONG");
  const isItalic = slant ? /^(?:italic|oblique)/.test(slant) : isTag(node, "I", "EM");
  const isStruck =
    isTag(node, "DEL", "S", "STRIKE") || /line-through/.test(readStyle(node, "text-decoration(?:-line)?"));
  return [
    ...(isStruck ? (["struck"] as const) : []),
    ...(isItalic ? (["italic"] as const) : []),
    ...(isBold ? (["bold"] as const) : []),
  ];
}

function writeEmphases(text: string): string {
  let written = text;
  for (const { marker, start, end } of Object.values(emphases)) {
    let depth = 0;
    written = written
      .replace(new RegExp(`${end}([ \\t]*)${start}`, "g"), "$1")
      .replace(new RegExp(`[${start}${end}]`, "g"), (character) => {
        depth += character === start ? 1 : -1;
        return depth === (character === start ? 1 : 0) ? marker : "";
      });
  }
  return written;
}

const hasTwo = (text: string, character: string) => text.indexOf(character) !== text.lastIndexOf(character);

/** Whatever stands in an address is a part of it, and a backslash would break it: "https://a.test/_layouts". */
const addressPattern = /(https?:\/\/[^\s<>*`]*[\p{L}\p{N}/])/iu;

/** Keeps characters of the text from being read as Markdown, and leaves all others as they are to be read. */
function escapeText(text: string): string {
  const paired = ["*", "~", "`"].filter((character) => hasTwo(text, character));
  return text
    .split(addressPattern)
    .map((piece, index) => (index % 2 === 1 ? piece : escapeWords(piece, paired)))
    .join("");
}

function escapeWords(text: string, paired: readonly string[]): string {
  const escaped = text
    .replace(/\\(?=[!-/:-@[-`{-~])/g, "\\\\")
    // Raw markup is dropped when a message is drawn, and a "List<String>" would lose its half.
    .replace(/<(?=[a-z/!?])/gi, "\\<")
    .replace(/&(?=#?\w+;)/g, "\\&")
    .replace(/\[(?=[^\]]*\]\()/g, "\\[")
    // Inside a word, as in a person's mention name, it means nothing.
    .replace(/(?<![\p{L}\p{N}_@])_+(?=\S)/gu, (run) => "\\_".repeat(run.length));
  return paired.reduce((done, character) => done.replaceAll(character, `\\${character}`), escaped);
}

const indent = (text: string, width: number) => text.replace(/\n(?=[^\n])/g, `\n${" ".repeat(width)}`);

function writeItem(content: string, marker: string, outerWidth = 0): string {
  const text = content.trim().replace(/^(\[[ x]\])\s+/, "$1 ");
  return `\n${" ".repeat(outerWidth)}${marker} ${indent(text, outerWidth + marker.length + 1)}\n`;
}

function findItemMarker(item: HTMLElement): string {
  const list = item.parentElement;
  if (!list || !isTag(list, "OL")) return "-";
  const items = Array.from(list.children).filter(({ nodeName }) => nodeName === "LI");
  const before = items.slice(0, items.indexOf(item) + 1);
  const numbered = before.findLastIndex((one) => one.hasAttribute("value"));
  const first = numbered === -1 ? list.getAttribute("start") : before[numbered]?.getAttribute("value");
  return `${(Number(first) || 1) + before.length - 1 - Math.max(0, numbered)}.`;
}

/** The level of a paragraph that a word processor shows as a list item, counted from 1. */
function readItemLevel(node: HTMLElement): number {
  return Number(/level(\d)/.exec(readStyle(node, "mso-list"))?.[1] ?? 0);
}

function findDrawnMarker(paragraph: HTMLElement): string {
  const drawn = Array.from(paragraph.querySelectorAll("span")).find(
    (span) => readStyle(span, "mso-list") === "ignore",
  );
  return /^\s*(\d+[.)])/.exec(drawn?.textContent ?? "")?.[1] ?? "-";
}

const endLine = (code: string) => code.replace(/[^\n]$/, "$&\n");

/** Some pages give each line an element of its own, with or without a line break. */
function readCode(node: Node): string {
  if (node.nodeName === "BR") return "\n";
  if (node.nodeType === 3) return node.nodeValue ?? "";
  let code = "";
  let isBehindLine = false;
  for (const child of Array.from(node.childNodes)) {
    const piece = readCode(child);
    const isLine = /^(?:DIV|LI|P|TR)$/.test(child.nodeName);
    if (isLine) code = endLine(code) + endLine(piece);
    else code += isBehindLine ? piece.replace(/^\n/, "") : piece;
    isBehindLine = isLine;
  }
  return code;
}

function writeCodeBlock(block: HTMLElement): string {
  const code = readCode(block).replace(/\n$/, "");
  const language = /language-(\S+)/.exec(block.firstElementChild?.className ?? "")?.[1] ?? "";
  const longestFence = Math.max(2, ...[...code.matchAll(/^`{3,}/gm)].map(([run]) => run.length));
  const fence = "`".repeat(longestFence + 1);
  return `\n\n${fence}${language}\n${code}\n${fence}\n\n`;
}

interface TableLayout {
  head: Element | null;
  /** How many columns before a cell, or at the end of a row, are taken by cells from above or missing. */
  gaps: ReadonlyMap<Element, number>;
}

const layouts = new WeakMap<Element, TableLayout | undefined>();

const readSpan = (cell: Element, name: "colspan" | "rowspan") =>
  Math.min(1000, Math.max(1, Number(cell.getAttribute(name)) || 1));

function layOut(table: HTMLElement): TableLayout | undefined {
  const rows = Array.from(table.querySelectorAll("tr"));
  const gaps = new Map<Element, number>();
  /** For each column, how many more rows a cell from above reaches into. */
  const reaching: number[] = [];
  const ends = rows.map((row) => {
    let column = 0;
    for (const cell of Array.from(row.children)) {
      const first = column;
      for (; (reaching[column] ?? 0) > 0; column++) reaching[column] = (reaching[column] ?? 0) - 1;
      gaps.set(cell, column - first);
      const end = column + readSpan(cell, "colspan");
      for (; column < end; column++) reaching[column] = readSpan(cell, "rowspan") - 1;
    }
    for (let rest = column; rest < reaching.length; rest++) {
      reaching[rest] = Math.max(0, (reaching[rest] ?? 0) - 1);
    }
    return column;
  });
  const width = Math.max(0, ...ends);
  for (const [index, row] of rows.entries()) gaps.set(row, width - (ends[index] ?? 0));
  return width > 1 && !table.querySelector("table") ? { head: rows[0] ?? null, gaps } : undefined;
}

/** Undefined for tables that only arrange what is in them: those of one column, and those that hold others. */
function readLayout(cellOrRow: HTMLElement): TableLayout | undefined {
  const table = cellOrRow.closest("table");
  if (!table) return undefined;
  if (!layouts.has(table)) layouts.set(table, layOut(table));
  return layouts.get(table);
}

const emptyCells = (count = 0) => "  |".repeat(count);

function writeRow(content: string, row: HTMLElement): string {
  const layout = readLayout(row);
  if (!layout) return content;
  const line = `|${content}${emptyCells(layout.gaps.get(row))}`;
  const width = line.match(/(?<!\\)\|/g)?.length ?? 1;
  // Markdown knows no table without a head, so the first row is it.
  return `\n${line}${row === layout.head ? `\n|${" --- |".repeat(width - 1)}` : ""}\n`;
}

function writeCell(content: string, cell: HTMLElement): string {
  const layout = readLayout(cell);
  if (!layout) return `\n${content}\n`;
  const text = content
    .trim()
    .replace(/\s*\n\s*/g, " ")
    .replace(/(?<!\\)\|/g, "\\|");
  return `${emptyCells(layout.gaps.get(cell))} ${text} |${emptyCells(readSpan(cell, "colspan") - 1)}`;
}

const isWebAddress = (address: string) => /^https?:\/\//i.test(address);
const encodeTarget = (address: string) =>
  address.replace(/[\s()<>]/g, (character) => `%${character.charCodeAt(0).toString(16).padStart(2, "0")}`);

function writeLink(content: string, link: HTMLElement): string {
  const target = link.getAttribute("href")?.trim() ?? "";
  const label = content.trim().replace(/\s+/g, " ");
  if (label === "" || !(isWebAddress(target) || /^mailto:/i.test(target))) return content;
  // An address by itself is a link already, and reads better.
  return link.textContent?.trim() === target ? target : `[${label}](${encodeTarget(target)})`;
}

function writeImage(image: HTMLElement): string {
  const address = image.getAttribute("src") ?? "";
  const description = (image.getAttribute("alt") ?? "").replace(/\s+/g, " ");
  // Pictures inside a document, or on the disk that it came from, cannot be shown to anybody else.
  return isWebAddress(address) ? `![${escapeText(description)}](${encodeTarget(address)})` : description;
}

const converter = new TurndownService({
  headingStyle: "atx",
  bulletListMarker: "-",
  codeBlockStyle: "fenced",
  emDelimiter: "*",
  hr: "---",
  br: "",
});
converter.escape = escapeText;
converter
  .addRule("line", { filter: "div", replacement: (content) => `\n${content}\n` })
  .addRule("break", {
    filter: "br",
    // Two of them leave an empty line.
    replacement: (_, { previousSibling }) => (previousSibling?.nodeName === "BR" ? "\n\n" : "\n"),
  })
  .addRule("emphasis", {
    filter: (node) => isTag(node, "SPAN", "B", "STRONG", "I", "EM", "DEL", "S", "STRIKE"),
    replacement: (content, node) =>
      // Some programs wrap a whole document in one of these.
      content.trim() === "" || node.querySelector("p, div, table, li")
        ? content
        : readEmphases(node).reduce(
            // Each line by itself: an empty one would part what belongs together.
            (text, name) => text.replace(/\S(?:.*\S)?/g, `${emphases[name].start}$&${emphases[name].end}`),
            content,
          ),
  })
  .addRule("list", {
    filter: ["ul", "ol"],
    replacement: (content, { parentNode }) => {
      const outer = parentNode?.nodeName;
      // Some programs put the inner list beside the item that it belongs to.
      if (outer === "UL" || outer === "OL")
        return `${indent(`\n${content.trim()}`, outer === "OL" ? 3 : 2)}\n`;
      return outer === "LI" ? content : `\n\n${content}\n\n`;
    },
  })
  .addRule("item", { filter: "li", replacement: (content, node) => writeItem(content, findItemMarker(node)) })
  .addRule("drawn-item", {
    filter: (node) => isTag(node, "P") && readItemLevel(node) > 0,
    replacement: (content, node) => writeItem(content, findDrawnMarker(node), (readItemLevel(node) - 1) * 3),
  })
  .addRule("task", {
    filter: "input",
    replacement: (_, node) => {
      if (node.getAttribute("type") !== "checkbox" || !node.closest("li")) return "";
      return node.hasAttribute("checked") ? "[x] " : "[ ] ";
    },
  })
  .addRule("code-block", { filter: "pre", replacement: (_, node) => writeCodeBlock(node) })
  .addRule("table", { filter: "table", replacement: (content) => `\n\n${content.trim()}\n\n` })
  .addRule("row", { filter: "tr", replacement: writeRow })
  .addRule("cell", { filter: ["td", "th"], replacement: writeCell })
  .addRule("rows", { filter: ["thead", "tbody", "tfoot"], replacement: (content) => content })
  .addRule("link", { filter: "a", replacement: writeLink })
  .addRule("image", { filter: "img", replacement: (_, node) => writeImage(node) })
  .addRule("unseen", {
    filter: (node) =>
      isTag(node, "HEAD", "STYLE", "SCRIPT", "TITLE", "TEMPLATE", "NOSCRIPT", "CAPTION", "COLGROUP") ||
      readStyle(node, "display") === "none" ||
      readStyle(node, "mso-list") === "ignore",
    replacement: () => "",
  });

/** Takes an unfinished tag as it is: to look for its end at each `<` would take minutes for a large text. */
const tagPattern = /<(\/?)([a-z][\w-]*)((?:"[^"]*"|'[^']*'|[^"'>])*)>?|[^<]+/gi;

/** Writes out the line breaks of a text that its page shows as it is; those of any other are mere spaces. */
function keepLines(html: string): string {
  const open: { tag: string; keeps: boolean }[] = [];
  return html.replace(tagPattern, (part: string, slash?: string, name?: string, attributes = "") => {
    const keeps = open.at(-1)?.keeps ?? false;
    if (name === undefined) return keeps ? part.replace(/\r?\n/g, "<br>") : part;
    const tag = name.toLowerCase();
    const own = /white-space:\s*([\w-]+)/i.exec(attributes)?.[1];
    if (slash === "") open.push({ tag, keeps: own === undefined ? keeps : /^(?:pre|break)/.test(own) });
    else {
      const index = open.findLastIndex((element) => element.tag === tag);
      if (index !== -1) open.length = index;
    }
    return part;
  });
}

/** The Markdown of a formatted text from the clipboard; null when nothing of it can be kept. */
export function richClipboardHtmlToMarkdown(html: string): string | null {
  const markdown = writeEmphases(converter.turndown(keepLines(html)))
    .replaceAll("\u00A0", " ")
    .replace(/[ \t]+$/gm, "")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
  return markdown === "" ? null : markdown;
}
