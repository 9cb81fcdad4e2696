import { createElement, type ReactNode } from "react";
import { mentionPattern } from "../../contracts/mention-names";
import { drawLink, type Place } from "./draw-link";
import { MessageSpoiler } from "./MessageSpoiler";
import { spoilerPattern } from "./parse-markdown";

function addLines(parts: ReactNode[], text: string): void {
  for (const [index, line] of text.split("\n").entries()) {
    if (index > 0) parts.push(createElement("br"));
    parts.push(line);
  }
}

function addMentions(parts: ReactNode[], text: string, place: Place): void {
  const { byName } = place.mentionLinks;
  let position = 0;
  if (byName.size > 0) {
    for (const { index, 0: written, 1: name = "" } of text.matchAll(mentionPattern)) {
      const mention = byName.get(name.toLowerCase());
      if (!mention) continue;
      addLines(parts, text.slice(position, index));
      parts.push(drawLink(mention.target, [], place));
      position = index + written.length;
    }
  }
  addLines(parts, text.slice(position));
}

/** Adds a stretch of text with its line breaks, covered passages and mentions. */
export function addText(parts: ReactNode[], text: string, place: Place): void {
  if (place.isInLink) {
    addLines(parts, text);
    return;
  }
  let position = 0;
  for (const { index, 0: written, 1: hidden = "" } of text.matchAll(spoilerPattern)) {
    addMentions(parts, text.slice(position, index), place);
    parts.push(createElement(MessageSpoiler, { text: hidden }));
    position = index + written.length;
  }
  addMentions(parts, text.slice(position), place);
}
