/*
 * Finds the addresses of a text in one scan, then serves them to two inline rules of the parser.
 * One makes link tokens where an address starts; the other takes plain text and stops before the
 * next address.
 */
import type { MarkdownIt, StateInline } from "markdown-it";
import { findAddressEnd } from "./address-end";

interface BareLink {
  end: number;
  target: string;
}

const linkStart =
  /(?<![a-z])https?:\/\/(?=[\p{L}\p{N}])|(?<![^\s*_~([\]])www\.(?=[\p{L}\p{N}])|(?<![\w.+/-])[\w.+-]+@[\w-]+(?:\.[\w-]+)+(?<![-_])/giu;

/** The web and e-mail addresses that stand in a text without any markup, by where they start. */
function findBareLinks(text: string): ReadonlyMap<number, BareLink> {
  const links = new Map<number, BareLink>();
  const firstUnderscore = text.indexOf("_");
  let position = 0;
  for (const { index, 0: match } of text.matchAll(linkStart)) {
    if (index < position) continue;
    position = index + match.length;
    if (match.includes("@")) {
      links.set(index, { end: position, target: `mailto:${match}` });
    } else {
      position = findAddressEnd(text, position, firstUnderscore >= index);
      const address = text.slice(index, position);
      links.set(index, { end: position, target: /^www/i.test(address) ? `http://${address}` : address });
    }
  }
  return links;
}

/**
 * The rules ask at one position after another; without this, the whole text would be scanned each
 * time.
 */
const linksByState = new WeakMap<StateInline, ReadonlyMap<number, BareLink>>();

function linksOf(state: StateInline): ReadonlyMap<number, BareLink> {
  const known = linksByState.get(state);
  if (known) return known;
  const links = findBareLinks(state.src);
  linksByState.set(state, links);
  return links;
}

function readBareLink(state: StateInline, silent: boolean): boolean {
  const link = linksOf(state).get(state.pos);
  if (!link || link.end > state.posMax) return false;
  if (!silent) {
    // Links can't nest, so inside one the address is left to readText as plain words.
    if (state.linkLevel > 0) return false;
    state.push("link_open", "a", 1).attrSet("href", link.target);
    state.push("text", "", 0).content = state.src.slice(state.pos, link.end);
    state.push("link_close", "a", -1);
  }
  state.pos = link.end;
  return true;
}

const markup = new Set(Array.from("\n&*<[]!\\_`~", (character) => character.charCodeAt(0)));

/** Text up to the next character that may be markup, or the next address. */
function readText(state: StateInline, silent: boolean): boolean {
  const { src, pos, posMax } = state;
  if (markup.has(src.charCodeAt(pos))) return false;
  const links = linksOf(state);
  // Takes the first character even where an address starts, as readBareLink has refused it by
  // then; the parser must move on.
  let end = pos + 1;
  while (end < posMax && !markup.has(src.charCodeAt(end)) && !links.has(end)) end++;
  if (!silent) state.pending += src.slice(pos, end);
  state.pos = end;
  return true;
}

/** Turns addresses in the text into links, as GitHub does. */
export function linkBareAddresses({ inline }: MarkdownIt): void {
  inline.ruler.at("text", readText);
  inline.ruler.before("text", "bare_link", readBareLink);
}
