import "./MessageToasts.css";
import { useCore, useSlice } from "../../core/context";
import { openNotificationTarget } from "../../core/team/teams";
import { useTranslate } from "../../language/useTranslate";
import { getMessagePreviewText } from "../../lib/message-text";
import { BotBadge } from "../../ui/BotBadge";
import { Icon } from "../../ui/Icon";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { openNotification } from "./notifications";

/** What has just come from elsewhere, for a moment, over the end of the conversation. */
export function MessageToasts() {
  return (
    <div className="message-toasts" role="status">
      <MessageToast />
      <ReminderToast />
    </div>
  );
}

function MessageToast() {
  const core = useCore();
  const toast = useSlice(({ notices }) => notices.messageToast);
  if (toast === undefined) return null;
  const { message, conversationName, conversationType, target, organizationId } = toast;
  const open = () => {
    void openNotificationTarget(core, target, organizationId);
    core.patch("notices", { messageToast: undefined });
  };
  return (
    <button key={message.id} type="button" className="message-toast" onClick={open}>
      <Icon className="toast-icon" name="bell" />
      <strong>
        {message.author.displayName} <BotBadge author={message.author} /> ·{" "}
        <MessagePriorityLabel priority={message.priority} /> {conversationType === "channel" && "#"}
        {conversationName}
      </strong>
      <small>{getMessagePreviewText(message)}</small>
    </button>
  );
}

function ReminderToast() {
  const t = useTranslate();
  const core = useCore();
  const reminder = useSlice(({ notices }) => notices.reminderToast);
  if (reminder === undefined) return null;
  const open = () => {
    void openNotification(core, reminder);
    core.patch("notices", { reminderToast: undefined });
  };
  return (
    <button key={reminder.id} type="button" className="message-toast reminder-toast" onClick={open}>
      <Icon className="toast-icon" name="clock" />
      <strong>
        {t("메시지 알림")} · {reminder.conversationType === "channel" && "#"}
        {reminder.channelDisplayName}
      </strong>
      <small>{reminder.preview}</small>
    </button>
  );
}
