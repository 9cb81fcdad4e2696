import "./BotBadge.css";
import type { AuthorKind } from "../contracts/conversations";

/** Marks a bot right after its name; people get nothing. */
export function BotBadge({ author }: { author: { readonly kind: AuthorKind } }) {
  return author.kind === "bot" ? <span className="bot-badge">BOT</span> : null;
}
