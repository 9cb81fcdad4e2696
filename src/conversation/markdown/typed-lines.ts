import Parser, { type MarkdownIt, type StateCore } from "markdown-it";

interface LineRule {
  /** Which blocks such a line ends. */
  alt: string[];
  /** Whether the first of the lines only looks like one, and is meant to be read. */
  isPlain: (lines: string, text: string) => boolean;
}

const lineRules: Readonly<Record<string, LineRule>> = {
  list: {
    alt: ["paragraph", "reference", "blockquote"],
    // "1. 5.(월) 킥오프", "2027. 1월 일정": so long a number has no room beside an item either.
    isPlain: (lines) => /^\d{1,2}\. ?\d{1,2}\.(?!\d)|^\d{4}/.test(lines),
  },
  blockquote: {
    alt: ["paragraph", "reference", "blockquote", "list"],
    // ">=100이면 돼요", ">_< 죄송해요", but not ">첫째<br>둘째"
    isPlain: (lines) => /^>(?:=|[^\s>]{1,3}<(?![a-z/]))/i.test(lines),
  },
  fence: {
    alt: ["paragraph", "reference", "blockquote", "list"],
    // "~~~네, 알겠습니다", "~~~ 공지 ~~~"
    isPlain: (lines) => /^~+(?!~| *[\w+#.-]*\n[\s\S]*?\n~~~)/.test(lines),
  },
  lheading: {
    alt: [],
    // Lines of dashes part one thing from another, and so do others below more than a title.
    isPlain: (lines) => !/^.+\n {0,3}=+[ \t]*(?:\n|$)/.test(lines),
  },
  reference: {
    alt: [],
    // "[장소]: 강남역": only an address that a link of the text leads to may vanish from it.
    isPlain: (lines, text) => {
      const label = /^(\[.+?\]):\s*<?(?:[a-z]+:|[/#])/i.exec(lines)?.[1];
      if (!label) return true;
      const parts = text.toLowerCase().split(label.toLowerCase());
      return parts.every((rest, index) => index === 0 || rest.startsWith(":"));
    },
  },
};

/** Gives each item the number that was typed. Whoever types the same one at each item leaves the counting to us. */
function keepNumbers({ tokens }: StateCore): void {
  const lists: { next: number; typed: number | undefined }[] = [];
  for (const token of tokens) {
    if (/^(ordered|bullet)_list_open$/.test(token.type)) {
      lists.push({ next: Number(token.attrGet("start") ?? 1), typed: undefined });
    } else if (/^(ordered|bullet)_list_close$/.test(token.type)) lists.pop();
    const list = lists.at(-1);
    if (token.type !== "list_item_open" || token.info === "" || list === undefined) continue;
    const typed = Number(token.info);
    if (typed !== list.next && typed !== list.typed) {
      token.attrSet("value", String(typed));
      list.next = typed;
    }
    list.typed = typed;
    list.next += 1;
  }
}

const codePattern = /^([ >]*)(`{3,})([^`\n]*)(?:\n|(?![\s\S]))([\s\S]*?)(\2`*[ \t]*$|(?![\s\S]))/gm;

/**
 * Gives code lines of its own where people begin it right behind the backticks or end it right before them, also in a quote.
 * Markdown would take its first line for the name of a language, which nobody sees, and what follows the code for more of it.
 */
export function separateCode(text: string): string {
  return text.replace(
    codePattern,
    (_, margin: string, fence: string, info: string, code: string, end: string) => {
      const isApart = end === "" || /(?:^|\n)[ >]*$/.test(code);
      const isLanguage = isApart && code !== "" && /^ *[\w+#.-]* *$/.test(info);
      const lead = isLanguage || info.trim() === "" ? info : `\n${margin}${info}`;
      return `${margin}${fence}${lead}\n${code}${isApart ? "" : `\n${margin}`}${end}`;
    },
  );
}

/** Shows lines and their numbers as they were typed, where Markdown would make something else of them. */
export function showTypedLines({ block, core }: MarkdownIt): void {
  const { ruler } = new Parser().block;
  for (const [name, { alt, isPlain }] of Object.entries(lineRules)) {
    ruler.enableOnly([name]);
    const [readBlock] = ruler.getRules("");
    block.ruler.at(
      name,
      (state, startLine, endLine, silent) => {
        const start = (state.bMarks[startLine] ?? 0) + (state.tShift[startLine] ?? 0);
        const isTyped = isPlain(state.src.slice(start), state.src);
        return !isTyped && readBlock?.(state, startLine, endLine, silent) === true;
      },
      { alt },
    );
  }
  // What stands below a quote without its sign is the writer's own answer.
  block.ruler.before(
    "paragraph",
    "own words",
    ({ parentType }, _start, _end, silent) => silent && parentType === "blockquote",
    { alt: ["blockquote"] },
  );
  core.ruler.after("block", "typed numbers", keepNumbers);
}
