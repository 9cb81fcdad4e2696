import { use } from "react";
import { WorkspaceContext } from "../../core/context";
import { mentionsMe } from "../../core/messages/mentions-me";
import type { MentionLink } from "./mention-links";

interface MentionProps {
  link: MentionLink;
  onOpen?: ((userId: string, element: HTMLElement) => void) | undefined;
}

/** A name in a text that leads to its profile, if it is a person's. The reader's own stands out. */
export function Mention({ link: { name, title, userId, mentions }, onOpen }: MentionProps) {
  const core = use(WorkspaceContext);
  const isOwn = core !== undefined && mentionsMe(core, mentions);
  const className = isOwn ? "message-text-mention own" : "message-text-mention";
  return userId !== undefined && onOpen ? (
    <button type="button" className={className} onClick={(event) => onOpen(userId, event.currentTarget)}>
      @{name}
    </button>
  ) : (
    <span className={className} title={title}>
      @{name}
    </span>
  );
}
