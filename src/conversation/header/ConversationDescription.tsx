/*
 * Picks the line below the name from what is shown: a plain text with the number of people for a
 * direct message, or the channel's header as a button that opens its editor. The button is
 * disabled for those who may not manage the channel.
 */
import { useCore, useSlice } from "../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../core/navigation/view";
import { canManageConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { editChannel } from "../../panels/channels/feature";
import { Icon } from "../../ui/Icon";
import { describeDirectMessage } from "../direct-message/describe-direct-message";

/** The line under a conversation's name: who takes part, or what the channel is about. */
export function ConversationDescription() {
  const t = useTranslate();
  const core = useCore();
  // Undefined means that no direct message is shown, so the check below compares with undefined
  // and not with truthiness.
  const people = useSlice(
    ({ team, view }) => getShownDirectMessage(team.bootstrap, view)?.participants.length,
  );
  const channel = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view));
  const header = channel?.header;
  const canManage = useSlice(canManageConversation);
  if (people !== undefined) {
    return (
      <p className="header-placeholder">
        <span>{describeDirectMessage(people, t)}</span>
      </p>
    );
  }
  // An empty header leaves nothing to show a reader, while a manager gets a prompt to write one.
  if (channel === undefined || header === undefined || (header === "" && !canManage)) return null;
  const text = header || t("채널 헤더 추가하기..");
  return (
    <button
      type="button"
      className="header-placeholder"
      title={text}
      disabled={!canManage}
      onClick={() => editChannel(core, channel, "header")}
    >
      <span>{text}</span>
      {canManage && <Icon name="pencil" size={12} />}
    </button>
  );
}
