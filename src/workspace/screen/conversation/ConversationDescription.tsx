/*
 * Chooses the line under the conversation's name from three state reads. A direct message wins and
 * gets plain text made from its number of participants; otherwise the channel's header is shown in
 * a button that opens the header edit, enabled only for those who may manage the conversation.
 */
import { describeDirectMessage } from "../../../conversation/direct-message/describe-direct-message";
import { translate } from "../../../language/translate";
import { Icon } from "../../../ui/Icon";
import { useCore, useSlice, useWorkspaceLanguage } from "../../core/context";
import { canManageConversation } from "../../state/rights";
import { getShownChannel, getShownDirectMessage } from "../../state/view";

/** The line under a conversation's name: who takes part, or what the channel is about. */
export function ConversationDescription() {
  const core = useCore();
  const language = useWorkspaceLanguage();
  const people = useSlice(
    ({ team, view }) => getShownDirectMessage(team.bootstrap, view)?.participants.length,
  );
  const header = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view)?.header);
  const canManage = useSlice(canManageConversation);
  // Compared with undefined, not tested for truth, so that a count of 0 is still described.
  if (people !== undefined) {
    return <p className="header-placeholder">{describeDirectMessage(people, language)}</p>;
  }
  // An empty header is hidden from those who cannot edit it; those who can get the prompt below in
  // its place.
  if (header === undefined || (header === "" && !canManage)) return null;
  const text = header || translate(language, "채널 헤더 추가하기..");
  return (
    <button
      type="button"
      className="header-placeholder"
      title={text}
      disabled={!canManage}
      onClick={() => core.patch("overlays", { channelEdit: "header" })}
    >
      <span>{text}</span>
      {canManage && <Icon name="pencil" size={12} />}
    </button>
  );
}
