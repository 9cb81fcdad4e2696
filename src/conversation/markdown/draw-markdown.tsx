/*
 * Turns the parser's flat list of tokens into nested React elements. One iterator is shared by all
 * levels: an opening token starts a deeper call, which reads on to the matching closing token and
 * returns the content for its element. Before an element is made, the text's shared budget is
 * charged; once that is spent, the words still come out, but without elements around them.
 */
import type { Token } from "markdown-it";
import { createElement, Fragment, type ReactNode } from "react";
import { CopyableInlineCode } from "./CopyableInlineCode";
import { drawImage, drawLink, type Place } from "./draw-link";
import { addText, addWords } from "./draw-text";
import { spendElements } from "./element-budget";
import { FootnoteReference } from "./FootnoteReference";

function drawCodeBlock({ info, content }: Token): ReactNode {
  // The first word names the language: "ts title" gives "language-ts". Indented code has no info,
  // which gives "" and so no class.
  const language = info.trim().split(/\s/, 1)[0];
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: without a mouse, the arrow keys lead along its lines
    <pre tabIndex={0}>
      <code className={language ? `language-${language}` : undefined}>{content}</code>
    </pre>
  );
}

/** What a part without children costs, in elements. */
const leafCosts: Readonly<Record<string, number>> = { code_inline: 4, image: 8, footnote_ref: 3, fence: 2 };

function addLeaf(parts: ReactNode[], token: Token, place: Place): void {
  const isText = token.type === "inline" || token.type === "text";
  // Types missing from leafCosts cost one element, the default of spendElements. Text is free
  // here, as addText pays for what it adds. A refused charge is still deducted: with 5 left, an
  // image costing 8 leaves -3, so what follows is refused too.
  if (!isText && !spendElements(place.budget, leafCosts[token.type])) {
    addWords(parts, token.content || "\n");
    return;
  }
  switch (token.type) {
    case "inline":
      addTokens(parts, (token.children ?? []).values(), place);
      break;
    case "text":
      addText(parts, token.content, place);
      break;
    case "code_inline":
      // Only code between single backticks is meant to be taken along.
      parts.push(
        token.markup === "`" && !place.isInLink
          ? createElement(CopyableInlineCode, { code: token.content })
          : createElement("code", {}, token.content),
      );
      break;
    case "code_block":
    case "fence":
      parts.push(drawCodeBlock(token));
      break;
    case "image":
      parts.push(drawImage(token, place));
      break;
    case "footnote_ref":
      parts.push(
        createElement(FootnoteReference, { index: Number(token.meta?.id), idPrefix: place.idPrefix }),
      );
      break;
    case "hardbreak":
    case "hr":
      parts.push(createElement(token.tag));
      break;
  }
}

function drawElement(token: Token, content: ReactNode[], place: Place): ReactNode {
  switch (token.type) {
    case "link_open":
      return drawLink(String(token.attrGet("href")), content, place, token.attrGet("title"));
    case "paragraph_open":
      // The parser hides the paragraphs of a tight list, whose words then stand in the item
      // without a p.
      return createElement(token.hidden ? Fragment : "p", {}, ...content);
    case "ordered_list_open": {
      const className = token.markup === ")" ? "message-text-parenthesised" : undefined;
      return createElement("ol", { start: token.attrGet("start"), className }, ...content);
    }
    case "list_item_open": {
      // Items that findTasks has marked carry meta; the others keep their number, and React leaves
      // out the attribute where it is null.
      if (!token.meta) return createElement("li", { value: token.attrGet("value") }, ...content);
      const isDone = token.meta.isDone === true;
      const box = <input type="checkbox" disabled checked={isDone} aria-label={isDone ? "☑" : "☐"} />;
      return createElement("li", { className: "message-text-task" }, box, ...content);
    }
    case "table_open":
      return (
        // biome-ignore lint/a11y/noNoninteractiveTabindex: without a mouse, the arrow keys lead to its last column
        <div className="message-text-table" tabIndex={0}>
          {createElement("table", {}, ...content)}
        </div>
      );
    case "th_open":
    case "td_open": {
      // "text-align:right" gives "right". A column without alignment has no style, so the string
      // "null" is searched, nothing matches and textAlign stays undefined.
      const textAlign = /text-align:(.+)/.exec(String(token.attrGet("style")))?.[1];
      return createElement(token.tag, { style: { textAlign } }, ...content);
    }
    case "footnote_block_open":
      return createElement("ol", { className: "message-text-footnotes" }, ...content);
    case "footnote_open":
      // The prefix and number must agree with those handed to FootnoteReference. A tabIndex of -1
      // lets the note take focus without being a stop of the Tab key.
      return createElement("li", { id: `${place.idPrefix}${token.meta?.id}`, tabIndex: -1 }, ...content);
    default:
      return createElement(token.tag, {}, ...content);
  }
}

function addTokens(parts: ReactNode[], tokens: Iterator<Token>, place: Place): void {
  // The closing token ends the loop and is used up by it, so the caller goes on right behind it.
  for (let next = tokens.next(); !next.done && next.value.nesting >= 0; next = tokens.next()) {
    const token = next.value;
    if (token.nesting === 0) {
      addLeaf(parts, token, place);
      continue;
    }
    const isWithinBudget = spendElements(place.budget);
    // Without budget the children write straight into the parent's parts, where addWords can join
    // their text to the words before.
    const content: ReactNode[] = isWithinBudget ? [] : parts;
    // The copy changes isInLink for this subtree alone; the budget in it is still the same object.
    addTokens(content, tokens, token.type === "link_open" ? { ...place, isInLink: true } : place);
    if (isWithinBudget) parts.push(drawElement(token, content, place));
    else if (token.block) addWords(parts, "\n");
  }
}

/** The elements of a parsed text, to be handed to their parent one by one: they carry no keys. */
export function drawMarkdown(tokens: readonly Token[], settings: Place): ReactNode[] {
  const parts: ReactNode[] = [];
  addTokens(parts, tokens.values(), settings);
  return parts;
}
