/*
 * Replaces both halves of the parser's strikethrough rule. While a line is read, runs of tildes
 * become text tokens, and a run of one or two also leaves a delimiter that points at its token by
 * index. The parser then pairs delimiters of equal marker, and the second pass turns the two
 * tokens of a pair into del tags.
 */
import type { Delimiter, MarkdownIt, StateInline, Token } from "markdown-it";
import { isWordCharacter } from "./typed-signs";

function readTildes(state: StateInline, silent: boolean): boolean {
  const { src, pos } = state;
  if (silent || src.charAt(pos) !== "~") return false;
  const { length, can_open, can_close } = state.scanDelims(pos, true);
  const after = src.charAt(pos + length);
  state.push("text", "", 0).content = "~".repeat(length);
  // Three or more tildes get no delimiter, so they remain the text just pushed.
  if (length <= 2) {
    state.delimiters.push({
      // One tilde never ends what two began: a marker of their own keeps them apart.
      marker: -length,
      length: 0,
      token: state.tokens.length - 1,
      end: -1,
      // "네~~! 좋아요~~"
      open: can_open && (isWordCharacter(after) || !isWordCharacter(src.charAt(pos - 1))),
      close: can_close,
    });
  }
  state.pos += length;
  return true;
}

function turnInto(token: Token | undefined, type: string, nesting: 1 | -1): void {
  if (token) Object.assign(token, { type, tag: "del", nesting, content: "" });
}

function strikeBetween(tokens: readonly Token[], delimiters: readonly Delimiter[]): void {
  for (const { marker, end, token } of delimiters) {
    const closer = delimiters[end];
    // Other rules mark their delimiters with character codes, which are positive. An unpaired run
    // has an end of -1, finds no closer and stays text.
    if (marker >= 0 || !closer) continue;
    turnInto(tokens[token], "del_open", 1);
    turnInto(tokens[closer.token], "del_close", -1);
  }
}

function pairTildes({ tokens, delimiters, tokens_meta }: StateInline): void {
  strikeBetween(tokens, delimiters);
  // What stands inside a nested tag, such as a link, has a delimiter list of its own.
  for (const meta of tokens_meta) if (meta?.delimiters) strikeBetween(tokens, meta.delimiters);
}

/** Strikes out what stands between single or double tildes; the parser itself knows only double ones. */
export function strikeBetweenTildes({ inline }: MarkdownIt): void {
  inline.ruler.at("strikethrough", readTildes);
  inline.ruler2.at("strikethrough", pairTildes);
}
