/*
 * Draws the symbol and name of the conversation a result belongs to. The name is looked up by id
 * in the team data, so a rename shows without a new search; a conversation not found there keeps
 * the name that came with the result.
 */
import "./FoundConversation.css";
import type { SearchConversation } from "../../contracts/search";
import { useSlice } from "../../core/context";
import { findConversation } from "../../core/team/team";
import { Icon } from "../../ui/Icon";

/** Names where something was found. It may be called otherwise since. */
export function FoundConversation({ id, displayName, kind }: SearchConversation) {
  const nameNow = useSlice(({ team }) => findConversation(team.bootstrap, id)?.displayName);
  return (
    <span className="found-conversation">
      {kind === "direct" ? <Icon name="message" size={12} /> : <span aria-hidden="true">#</span>}
      <span className="found-conversation-name">{nameNow ?? displayName}</span>
    </span>
  );
}
