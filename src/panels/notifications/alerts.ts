import { listMessages } from "../../api/messages";
import { defaultPreferences } from "../../contracts/account";
import type { Message, MessagePriority } from "../../contracts/messages";
import {
  type MessageNotification,
  type Notification,
  usualNotificationCount,
} from "../../contracts/notifications";
import type { RealtimeEventOf } from "../../contracts/realtime";
import { readPlainText } from "../../conversation/markdown/plain-text";
import { isWithinAlertWindow } from "../../core/alerts/alert-window";
import { playNotificationChime } from "../../core/alerts/chime";
import { mailChangedEvent } from "../../core/alerts/mail-changed";
import { isOutsideNotificationSchedule } from "../../core/alerts/schedule";
import { showSystemNotification } from "../../core/alerts/system-notifications";
import type { Core } from "../../core/core";
import { isSeen } from "../../core/messages/in-view";
import { mentionsMe } from "../../core/messages/mentions-me";
import { isBetweenPeople } from "../../core/team/between-people";
import { reloadBootstrap } from "../../core/team/load";
import { findChannel, findConversation } from "../../core/team/team";
import type { KnownText } from "../../language/texts";
import { dateTimeFormat } from "../../lib/format";
import { buildMessageLink } from "../../lib/message-links";
import { formatAuthorLabel } from "../../lib/message-text";
import { buildConversationPath } from "../../lib/routes";
import { askShell } from "../../lib/shell";
import { renewInMessagePip, showInMessagePip } from "../message-window/message-pip";
import { readLevelElsewhere } from "./levels-elsewhere";
import { notificationState } from "./notification-state";
import {
  buildMessageTag,
  buildNotificationPath,
  buildReminderTag,
  refreshNotifications,
} from "./notifications";
import { showMessageToast, showReminderToast } from "./toasts";

const priorityLabels: Record<MessagePriority, KnownText | undefined> = {
  standard: undefined,
  important: "중요",
  urgent: "긴급",
};

/** Whether a message has been heard of before, from now on it has. */
const hearOf = (core: Core, messageId: string) => core.seenIds.remember(`heard of ${messageId}`);

/** Calls the person's attention to a new message, as far as their settings and what they look at allow. */
export function alertNewMessage(core: Core, message: Message): void {
  hearOf(core, message.id);
  const preferences = core.state.account.me?.preferences;
  if (!isWithinAlertWindow(message.createdAt) || preferences?.messageNotifications === false) return;
  if (!isWanted(core, message)) {
    if (message.groupMentions.length > 0) notificationState.patch(core, { otherGroupsMessage: message });
    return;
  }
  if (preferences !== undefined && isOutsideNotificationSchedule(preferences)) return;
  if (preferences?.notificationSound !== false) playNotificationChime();
  if (isSeen(core, message)) return;

  const { id, channelId, organizationId, sequence, rootMessageId, author, priority, createdAt } = message;
  const { bootstrap, teams } = core.state.team;
  const channel = findChannel(bootstrap, channelId);
  const conversationType = isBetweenPeople(bootstrap, channelId) ? "direct" : "channel";
  const path = buildConversationPath(conversationType, channelId);
  const target = buildMessageLink(path, id, sequence, rootMessageId);
  const conversation = findConversation(bootstrap, channelId);
  // One that the person had closed is named by whoever writes in it.
  const isReopened = conversationType === "direct" && organizationId === core.organizationId;
  const conversationName =
    conversation?.displayName ??
    (isReopened ? author.displayName : undefined) ??
    teams.find(({ organization }) => organization.id === organizationId)?.organization.name ??
    core.t("다른 팀");
  showMessageToast(core, { message, conversationName, conversationType, target, organizationId });

  const place = channel === undefined ? conversationName : `#${conversationName}`;
  const sender = formatAuthorLabel(author);
  const preview = describe(core, message);
  const time = dateTimeFormat("time", preferences ?? defaultPreferences).format(Date.parse(createdAt));
  showInMessagePip(core, {
    messageId: id,
    title: place,
    sender,
    preview,
    authorId: author.id,
    priority,
    time,
    target,
    organizationId,
  });

  if (preferences?.desktopNotifications === false) return;
  const label = priorityLabels[priority];
  const { serviceName } = core.state.site.branding;
  void showSystemNotification(core, {
    title: [label && core.t(label), conversation ? place : serviceName, sender].filter(Boolean).join(" · "),
    body: preview,
    tag: buildMessageTag(id),
    target,
    organizationId,
  });
}

/** Shows what was written anew since the person was alerted to it; a deleted message is forgotten with its notifications. */
export function renewAlert(core: Core, message: Message): void {
  if (message.systemEvent !== "deleted") renewInMessagePip(core, message.id, describe(core, message));
}

/** Shows what the bell has gained; a reminder also asks for attention. */
export async function receiveNotification(
  core: Core,
  { organizationId, notificationId }: RealtimeEventOf<"notification.created">,
): Promise<void> {
  const notifications = await refreshNotifications(core);
  const entry = notifications.find(({ id }) => id === notificationId);
  if (entry?.type === "reminder") alertReminder(core, entry, organizationId);
  const message = notificationState.get(core).otherGroupsMessage;
  if (entry?.type !== "message" || entry.messageId !== message?.id) return;
  // The server counts the person to the group: they have joined it since this page asked for their groups.
  await reloadBootstrap(core);
  alertNewMessage(core, message);
}

const refreshingEvents = ["focus", mailChangedEvent];

/**
 * Tells of what called for the person while there was no connection, if only for a moment: of reminders, and of the latest
 * message of each conversation that is still news.
 */
export async function catchUpOnAlerts(core: Core): Promise<void> {
  const isFirst = notificationState.get(core).listStatus !== "loaded";
  const missed = new Map<string, MessageNotification>();
  for (const entry of (await catchUpOnReminders(core)).toReversed()) {
    if (entry.type !== "message" || hearOf(core, entry.messageId)) continue;
    if (entry.readAt === null && isWithinAlertWindow(entry.createdAt)) missed.set(entry.channelId, entry);
  }
  // The app around a page that stood still has told by itself.
  if (isFirst || askShell("freezesHiddenPages")) return;
  for (const entry of missed.values()) void alertMissedMessage(core, entry);
}

async function alertMissedMessage(core: Core, entry: MessageNotification): Promise<void> {
  const { conversationType, channelId, messageId, messageSequence: aroundSequence } = entry;
  try {
    const messages = await listMessages(channelId, conversationType, { aroundSequence });
    const message = messages.find(({ id }) => id === messageId);
    if (message) alertNewMessage(core, message);
  } catch {
    // The bell tells of it.
  }
}

/** Tells of the reminders that came due while nobody listened, as when the device slept. */
export async function catchUpOnReminders(core: Core): Promise<Notification[]> {
  const { list: before, listStatus } = notificationState.get(core);
  const notifications = await refreshNotifications(core);
  // A page that has just been opened shows them in its bell.
  if (listStatus !== "loaded") return notifications;
  const known = new Set(before.map(({ id }) => id));
  // Of many the list holds the newest alone: an old one comes back into it when another goes.
  const oldest = before.length < usualNotificationCount ? undefined : before.at(-1);
  const listedSince = oldest ? Date.parse(oldest.createdAt) : 0;
  for (const entry of notifications.toReversed()) {
    const isNew = !known.has(entry.id) && Date.parse(entry.createdAt) >= listedSince;
    if (isNew && entry.type === "reminder" && entry.readAt === null)
      alertReminder(core, entry, core.organizationId);
  }
  return notifications;
}

/**
 * Refreshes the bell for whoever comes back to the page, and with each look for mails. Either may come while there is no
 * connection, as after a sleep: the next one would find nothing new in it any more.
 */
export function startCatchingUpOnReminders(core: Core): () => void {
  const catchUp = () => void catchUpOnReminders(core);
  for (const event of refreshingEvents) addEventListener(event, catchUp);
  return () => {
    for (const event of refreshingEvents) removeEventListener(event, catchUp);
  };
}

/** Calls the person's attention to a message that they wanted to be reminded of, once and at whatever hour. */
export function alertReminder(core: Core, reminder: MessageNotification, organizationId: string): void {
  if (core.seenIds.remember(`reminder ${reminder.id}`)) return;
  showReminderToast(core, reminder);
  const preferences = core.state.account.me?.preferences;
  if (preferences?.notificationSound) playNotificationChime();
  if (!preferences?.desktopNotifications) return;
  void showSystemNotification(core, {
    title: `${core.t("메시지 알림")} · ${core.state.site.branding.serviceName}`,
    body: readPlainText(reminder.preview),
    tag: buildReminderTag(reminder),
    target: buildNotificationPath(reminder),
    organizationId,
  });
}

/** Whether the person's settings for the channel let this message through. */
function isWanted(core: Core, message: Message): boolean {
  const channel = findChannel(core.state.team.bootstrap, message.channelId);
  const level = channel?.notificationLevel ?? readLevelElsewhere(core, message);
  if (channel?.muted || level === "none") return false;
  // The groups of another team are unknown here.
  const mayBeMyGroup = channel === undefined && message.groupMentions.length > 0;
  return level === "all" || mayBeMyGroup || mentionsMe(core, message);
}

/** Whether the bell may tell of a message. What a channel writes to nobody in particular does not change it. */
export function mayConcern(core: Core, message: Message): boolean {
  const isChannel = findChannel(core.state.team.bootstrap, message.channelId) !== undefined;
  return !isChannel || Boolean(message.rootMessageId) || mentionsMe(core, message);
}

function describe(core: Core, { text }: Message): string {
  if (core.state.account.me?.preferences.notificationPreview === false) {
    return core.t("새 메시지가 도착했습니다.");
  }
  return readPlainText(text) || core.t("첨부 파일이 도착했습니다.");
}
