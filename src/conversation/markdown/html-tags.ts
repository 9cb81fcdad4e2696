import type { MarkdownIt, StateInline } from "markdown-it";

/**
 * The tags that pages are made of. Those that are also words which people put between angle brackets, as in
 * "cp <source> <target>", are missing.
 */
const tags = new Set(
  (
    "a abbr article aside b bdi bdo big blockquote body br center cite code col colgroup dd del details dfn div dl dt em " +
    "figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr html i iframe img input ins kbd li mark meta nav noscript " +
    "ol p picture pre q rp rt ruby s samp script section small span strike strong style sub sup svg table tbody td " +
    "textarea tfoot th thead tr tt u ul var wbr"
  ).split(" "),
);

const tagPattern =
  /<(?:\/([a-z][a-z0-9]*)\s*|([a-z][a-z0-9]*)(?:\s+[\w:.-]+\s*=\s*(?:"[^"<>]*"|'[^'<>]*'|[^\s"'<>=]+))*\s*\/?)>/iy;

/** Reads over a tag, whose text stays; whatever else stands in angle brackets is what somebody has written. */
function skipTag(state: StateInline, silent: boolean): boolean {
  tagPattern.lastIndex = state.pos;
  const found = tagPattern.exec(state.src);
  const name = found?.[1] ?? found?.[2];
  if (!found || !name || !tags.has(name.toLowerCase())) return false;
  const end = tagPattern.lastIndex;
  const isLine = /^\n?$/.test(state.src.charAt(state.pos - 1)) && /^\n?$/.test(state.src.charAt(end));
  // A line of a tag alone leaves no empty one.
  if (isLine && !silent && end === state.posMax) state.pending = state.pending.replace(/\n$/, "");
  state.pos = isLine ? Math.min(end + 1, state.posMax) : end;
  return true;
}

/** Draws no HTML, and loses no word of a text that holds some. */
export function dropTags({ block, inline }: MarkdownIt): void {
  block.ruler.disable("html_block");
  inline.ruler.at("html_inline", skipTag);
}
