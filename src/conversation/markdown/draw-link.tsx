import type { Token } from "markdown-it";
import { createElement, Fragment, type ReactNode } from "react";
import type { ElementBudget } from "./element-budget";
import { Mention } from "./Mention";
import type { MentionLinks } from "./mention-links";
import { isSafeLinkTarget, safeMarkdownImageUrl } from "./safe-targets";

interface MarkdownSettings {
  mentionLinks: MentionLinks;
  showImagePreviews: boolean;
  allowExternalLinks: boolean;
  onMentionClick?: ((userId: string, element: HTMLElement) => void) | undefined;
  onImageOpen?: ((url: string, description: string) => void) | undefined;
  aiSourceCount: number;
  onAiSourceClick?: ((sourceIndex: number) => void) | undefined;
  /** Begins the ids of this text's footnotes, as other texts of the page have some too. */
  idPrefix: string;
}

/** Where in the text something stands. */
export interface Place extends MarkdownSettings {
  /** Nothing in a link can be pressed by itself. */
  isInLink?: boolean;
  budget: ElementBudget;
}

const newTab = { target: "_blank", rel: "noopener noreferrer nofollow ugc" };

/** What a link target stands for: an AI answer's source, somebody mentioned, or a place on the web. */
export function drawLink(target: string, content: ReactNode[], place: Place, title?: unknown): ReactNode {
  const { onAiSourceClick, onMentionClick } = place;
  const sourceIndex = Number(/^#ai-source-(\d+)$/.exec(target)?.[1]);
  if (onAiSourceClick && sourceIndex < place.aiSourceCount) {
    const onClick = () => onAiSourceClick(sourceIndex);
    return createElement("button", { type: "button", className: "ai-inline-source", onClick }, ...content);
  }

  const mention = place.mentionLinks.byTarget.get(target);
  if (mention) return <Mention link={mention} onOpen={onMentionClick} />;

  if (!place.allowExternalLinks || !isSafeLinkTarget(target)) return createElement(Fragment, {}, ...content);
  return createElement("a", { href: target, title, ...newTab }, ...content);
}

function readText(tokens: readonly Token[] | null): string {
  return (tokens ?? []).map((token) => token.content + readText(token.children)).join("");
}

/** An image of the text, or a link to one that must not load by itself. */
export function drawImage(token: Token, place: Place): ReactNode {
  const { onImageOpen, isInLink } = place;
  const source = String(token.attrGet("src") ?? "");
  const description = readText(token.children);
  // A picture that cannot be had shows this alone, and its link is called so.
  const name = description || "image";
  const url = place.showImagePreviews ? safeMarkdownImageUrl(source) : undefined;
  if (url === undefined) {
    if (isInLink || !place.allowExternalLinks || !isSafeLinkTarget(source)) return name;
    return (
      <a href={source} {...newTab}>
        {description || source}
      </a>
    );
  }

  const image = (
    <img className="message-text-image" src={url} alt={name} loading="lazy" referrerPolicy="no-referrer" />
  );
  if (isInLink) return image;
  return (
    <a
      href={url}
      {...newTab}
      onClick={(event) => {
        if (!onImageOpen) return;
        event.preventDefault();
        onImageOpen(url, name);
      }}
    >
      {image}
    </a>
  );
}
