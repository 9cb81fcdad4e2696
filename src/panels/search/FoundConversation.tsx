import "./FoundConversation.css";
import type { SearchConversation } from "../../contracts/search";
import { Icon } from "../../ui/Icon";

/** Names where something was found. */
export function FoundConversation({ displayName, kind }: Pick<SearchConversation, "displayName" | "kind">) {
  return (
    <span className="found-conversation">
      {kind === "direct" ? <Icon name="message" size={12} /> : <span aria-hidden="true">#</span>}
      <span className="found-conversation-name">{displayName}</span>
    </span>
  );
}
