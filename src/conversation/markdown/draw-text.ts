/*
 * Splits plain text into strings, line breaks, mentions and covered passages, from the outside in:
 * addText cuts out the covered passages, addMentions looks for names in what lies between, and
 * addLines breaks up the rest. All three append to the caller's parts in reading order.
 */
import { createElement, type ReactNode } from "react";
import { mentionPattern } from "../../contracts/mention-names";
import { drawLink, type Place } from "./draw-link";
import { spendElements } from "./element-budget";
import { MessageSpoiler } from "./MessageSpoiler";
import { spoilerPattern } from "./parse-markdown";

/** Stands for covered passages that the page has no room for. */
const coveredWords = "▒▒▒";

/** Adds words to those before them: however many pieces they come in, the page gets one. */
export function addWords(parts: ReactNode[], words: string): void {
  const last = parts.at(-1);
  if (typeof last === "string") parts[parts.length - 1] = last + words;
  else parts.push(words);
}

function addLines(parts: ReactNode[], text: string, { budget }: Place): void {
  for (const [index, line] of text.split("\n").entries()) {
    // A break that can't be paid for stays in the string as a newline, so the lines don't run
    // together.
    if (index > 0 && !spendElements(budget)) addWords(parts, "\n");
    else if (index > 0) parts.push(createElement("br"));
    addWords(parts, line);
  }
}

function addMentions(parts: ReactNode[], text: string, place: Place): void {
  const { byName } = place.mentionLinks;
  let position = 0;
  if (byName.size > 0) {
    for (const { index, 0: written, 1: name = "" } of text.matchAll(mentionPattern)) {
      const mention = byName.get(name.toLowerCase());
      // Leaves position where it was, so the name as written goes out with the next stretch.
      // Unknown names are ruled out first and cost nothing.
      if (!mention || !spendElements(place.budget)) continue;
      addLines(parts, text.slice(position, index), place);
      // No content is needed, as Mention writes the name itself.
      parts.push(drawLink(mention.target, [], place));
      position = index + written.length;
    }
  }
  addLines(parts, text.slice(position), place);
}

/** Adds a stretch of text with its line breaks, covered passages and mentions. */
export function addText(parts: ReactNode[], text: string, place: Place): void {
  // Mentions and covered passages are buttons, which can't work inside a link.
  if (place.isInLink) {
    addLines(parts, text, place);
    return;
  }
  let position = 0;
  for (const { index, 0: written, 1: hidden = "" } of text.matchAll(spoilerPattern)) {
    addMentions(parts, text.slice(position, index), place);
    // Without budget the hidden words must not appear in the open, so a marker replaces them, one
    // for several in a row.
    if (spendElements(place.budget, 2)) parts.push(createElement(MessageSpoiler, { text: hidden }));
    else if (!String(parts.at(-1)).endsWith(coveredWords)) addWords(parts, coveredWords);
    position = index + written.length;
  }
  addMentions(parts, text.slice(position), place);
}
