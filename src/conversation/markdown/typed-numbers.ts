import Parser, { type MarkdownIt, type StateCore } from "markdown-it";

/** "1. 5.(월) 킥오프", "2027. 1. 6." */
const datePattern = /^\d{1,4}\. ?\d{1,2}\.(?!\d)/;

function findListRule() {
  const { ruler } = new Parser().block;
  ruler.enableOnly(["list"]);
  const [readList] = ruler.getRules("");
  if (readList === undefined) throw new Error("The parser knows no lists");
  return readList;
}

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

/** Shows the numbers at the beginning of lines as they were typed: a date begins no list. */
export function showTypedNumbers({ block, core }: MarkdownIt): void {
  const readList = findListRule();
  block.ruler.at(
    "list",
    (state, startLine, endLine, silent) => {
      const start = (state.bMarks[startLine] ?? 0) + (state.tShift[startLine] ?? 0);
      const isDate = datePattern.test(state.src.slice(start, start + 12));
      return !isDate && readList(state, startLine, endLine, silent);
    },
    { alt: ["paragraph", "reference", "blockquote"] },
  );
  core.ruler.after("block", "typed numbers", keepNumbers);
}
