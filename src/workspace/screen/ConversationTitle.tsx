/*
 * Shows the name of the open conversation as a heading.
 */
import { translate } from "../../language/translate";
import { useSlice, useWorkspaceLanguage } from "../core/context";
import { findConversation } from "../state/team";
import { getSelectedConversationId } from "../state/view";

/** The conversation's name. */
export function ConversationTitle() {
  const language = useWorkspaceLanguage();
  // Undefined when no conversation matches the selection, which leads to the translated fallback
  // below.
  const name = useSlice(
    ({ team, view }) => findConversation(team.bootstrap, getSelectedConversationId(view))?.displayName,
  );
  return <h1 className="conversation-header-title">{name ?? translate(language, "채널 없음")}</h1>;
}
