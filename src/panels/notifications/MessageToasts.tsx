/*
 * Shows at most one message and one reminder, each from its own slot in `toastState`. An empty
 * slot renders nothing, and a newer entry takes the place of the one before instead of queueing
 * behind it. A press opens what the toast is about and empties that slot alone, so the other toast
 * stays.
 */
import "./MessageToasts.css";
import { getMessagePreviewText, readPlainText } from "../../conversation/markdown/plain-text";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { mayStepAway } from "../../core/navigation/may-leave";
import { openNotificationTarget } from "../../core/team/notification-target";
import { useTranslate } from "../../language/useTranslate";
import { BotBadge } from "../../ui/BotBadge";
import { Icon } from "../../ui/Icon";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { openNotification } from "./notifications";
import { toastState } from "./toasts";

/** What has just come from elsewhere, for a moment, over the end of the conversation. */
export function MessageToasts() {
  // This container stays in the page even when both toasts are absent. Screen readers announce
  // changes inside a `status` region they already know, and often miss one that arrives together
  // with its text.
  return (
    <div className="message-toasts" role="status">
      <MessageToast />
      <ReminderToast />
    </div>
  );
}

function MessageToast() {
  const t = useTranslate();
  const core = useCore();
  const toast = useFeatureState(toastState, (state) => state.message);
  if (toast === undefined) return null;
  const { message, conversationName, conversationType, target, organizationId } = toast;
  const open = () => {
    // Nothing waits for the opening, so the toast goes at once, however that turns out.
    void openNotificationTarget(core, target, organizationId);
    toastState.patch(core, { message: undefined });
  };
  // With the message id as its key, the next message gets a new button instead of the old one with
  // other words.
  return (
    <button key={message.id} type="button" className="message-toast" onClick={open}>
      <Icon className="toast-icon" name="bell" />
      <strong>
        {message.author.displayName} <BotBadge author={message.author} /> ·{" "}
        <MessagePriorityLabel priority={message.priority} /> {conversationType === "channel" && "#"}
        {conversationName}
      </strong>
      <small>{getMessagePreviewText(message, t)}</small>
    </button>
  );
}

function ReminderToast() {
  const t = useTranslate();
  const core = useCore();
  const reminder = useFeatureState(toastState, (state) => state.reminder);
  if (reminder === undefined) return null;
  const open = () => {
    // When the person may not step away, the reminder keeps its slot and can be pressed again
    // later.
    if (!mayStepAway(core)) return;
    void openNotification(core, reminder);
    toastState.patch(core, { reminder: undefined });
  };
  return (
    <button key={reminder.id} type="button" className="message-toast reminder-toast" onClick={open}>
      <Icon className="toast-icon" name="clock" />
      <strong>
        {t("메시지 알림")} · {reminder.conversationType === "channel" && "#"}
        {reminder.channelDisplayName}
      </strong>
      <small>{readPlainText(reminder.preview)}</small>
    </button>
  );
}
