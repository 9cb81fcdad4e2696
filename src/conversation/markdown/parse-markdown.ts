import MarkdownIt, { type StateCore, type StateInline, type Token } from "markdown-it";
import emphasizeBesideCjk from "markdown-it-cjk-friendly";
import { loadChunkWithRetry } from "../../lib/lazy";
import { limitMarks } from "../../lib/message-text";
import { linkBareAddresses } from "./bare-links";
import { dropTags } from "./html-tags";
import { strikeBetweenTildes } from "./strikethrough";
import { separateCode, showTypedLines } from "./typed-lines";
import { showTypedSigns } from "./typed-signs";

/** A passage between double bars is covered until its reader wants to see it. */
export const spoilerPattern = /\|\|(.+?)\|\|/gs;

/** Every line break counts. It stays in the text, so that a hidden passage may go over several lines. */
function readLineBreak(state: StateInline, silent: boolean): boolean {
  if (state.src.charAt(state.pos) !== "\n") return false;
  if (!silent) {
    state.pending = state.pending.replace(/(?<! ) +$/, "");
    // One piece a line: a text that grows line by line would be copied each time.
    if (state.pending) state.pushPending();
    state.pending = "\n";
  }
  do state.pos++;
  while (state.pos < state.posMax && /[ \t]/.test(state.src.charAt(state.pos)));
  return true;
}

/** Marks the items of a list that begin with a box to tick. */
function findTasks({ tokens }: StateCore): void {
  for (const [index, token] of tokens.entries()) {
    const item = tokens[index - 2];
    if (token.type !== "inline" || item?.type !== "list_item_open") continue;
    const box = /^\[([ x])\]\s+(?=\S)/i.exec(token.content);
    if (!box) continue;
    item.meta = { isDone: box[1] !== " " };
    token.content = token.content.slice(box[0].length);
  }
}

const parser = new MarkdownIt()
  // Korean writes its particles right behind a word: "**27%**로" is bold.
  .use(emphasizeBesideCjk)
  .use(linkBareAddresses)
  .use(strikeBetweenTildes)
  .use(dropTags)
  .use(showTypedLines)
  .use(showTypedSigns);
parser.inline.ruler.at("newline", readLineBreak);
parser.core.ruler.before("inline", "tasks", findTasks);
// Targets stay as written; whether one may be followed is decided where links are drawn.
parser.normalizeLink = (target) => target;
parser.normalizeLinkText = (target) => target;
// "[김서연](제품팀)", "[회의](14:00)", "[문의](02-1234-5678)" and "[메일](kim@a.test)" lead nowhere.
parser.validateLink = (target) => /^(?:$|[/#?.]|[a-z][\w+.-]*:|[a-z][\t -?A-~]*$)/i.test(target);

let footnotes: Promise<void> | "known" | undefined;

/** Teaches the parser footnotes, which few texts have. */
export async function prepareFootnotes(): Promise<void> {
  const { default: addFootnotes } = await loadChunkWithRetry(() => import("markdown-it-footnote"));
  if (footnotes !== "known") parser.use(addFootnotes).inline.ruler.disable("footnote_inline");
  footnotes = "known";
}

/** What a text has to wait for before it can be parsed. */
export function awaitSyntax(text: string): Promise<void> | undefined {
  if (footnotes === "known" || !text.includes("[^")) return undefined;
  footnotes ??= prepareFootnotes().catch(() => {
    // Then they stand as typed.
  });
  return footnotes;
}

const isEmpty = ({ type, content, children }: Token): boolean =>
  type === "inline"
    ? !children?.some((part) => part.content.trim() !== "" || part.type === "image")
    : content === "";

/** The parts of a Markdown text in their order. Time and result grow with the length of the text alone. */
export function parseMarkdown(text: string): Token[] {
  // A wide head over a thousand empty rows would become a million cells.
  const parse = (source: string) => parser.parse(separateCode(limitMarks(source)), { tableCellBudget: 1000 });
  const tokens = parse(text);
  // "<br>", "#" and ">" alone are what somebody has to say.
  const saysNothing = /^[<>#[]/.test(text) && tokens.every(isEmpty);
  return saysNothing ? parse(text.replace(/[<>#[]/g, "\\$&")) : tokens;
}
