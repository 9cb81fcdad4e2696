import "./MarkdownMessage.css";
import { createElement, memo, use, useId, useMemo } from "react";
import type { ChannelMention, GroupMention, UserMention } from "../../contracts/mentions";
import { drawMarkdown } from "./draw-markdown";
import { createElementBudget, FoldedAway } from "./element-budget";
import { buildMentionLinks } from "./mention-links";
import { awaitSyntax, parseMarkdown } from "./parse-markdown";

interface MarkdownMessageProps {
  text: string;
  mentions?: readonly UserMention[];
  groupMentions?: readonly GroupMention[];
  channelMention?: ChannelMention | null | undefined;
  showImagePreviews?: boolean;
  /** Whether links lead anywhere; otherwise their text stands alone. */
  allowExternalLinks?: boolean;
  onMentionClick?: ((userId: string, element: HTMLElement) => void) | undefined;
  onImageOpen?: ((url: string, description: string) => void) | undefined;
  /** How many sources an AI answer cites; links to "#ai-source-0" and so on lead to them. */
  aiSourceCount?: number;
  onAiSourceClick?: ((sourceIndex: number) => void) | undefined;
}

/** Draws the Markdown of messages, announcements and AI answers: the one place that does. */
export const MarkdownMessage = memo(function MarkdownMessage({
  text,
  mentions = [],
  groupMentions = [],
  channelMention,
  showImagePreviews = true,
  allowExternalLinks = true,
  aiSourceCount = 0,
  ...callbacks
}: MarkdownMessageProps) {
  const idPrefix = useId();
  const syntax = awaitSyntax(text);
  if (syntax) use(syntax);
  const tokens = useMemo(() => parseMarkdown(text), [text]);
  const budget = createElementBudget(text, use(FoldedAway));
  const parts = drawMarkdown(tokens, {
    budget,
    mentionLinks: buildMentionLinks({ mentions, groupMentions, channelMention }),
    showImagePreviews,
    allowExternalLinks,
    aiSourceCount,
    idPrefix,
    ...callbacks,
  });
  const className = budget.left < 0 ? "message-text message-text-over-budget" : "message-text";
  return createElement("div", { className }, ...parts);
});
