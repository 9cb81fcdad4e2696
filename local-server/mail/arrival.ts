/*
 * Takes new mails into an account and keeps the owner's notifications in step with them. An
 * arriving mail is stored, then recorded as an event, then announced to the owner's teams. The
 * notification's id is derived from the mail's id, which is how reading the mail finds it again
 * later.
 */
import { notificationsOf } from "../conversation/notifications";
import type { Company } from "../core/company";
import { type LinkedAccount, mailboxOf, type StoredMail } from "./mailbox";

const notificationIdOf = ({ id }: StoredMail) => `mail:${id}`;

/** Puts a new mail into an account's inbox and tells its owner, wherever they are signed in. */
export function receiveMail(company: Company, account: LinkedAccount, mail: StoredMail): void {
  // Held mails are not listed or announced yet. When the account becomes ready, connect empties
  // the held list and passes each mail through here again.
  if (account.status !== "ready") {
    account.held.push(mail);
    return;
  }
  const { owner } = account;
  account.mails.push(mail);
  account.syncedAt = mail.date;
  // With notifications off the mail is still stored and the sync time moves on, but there is
  // neither an event nor a notification.
  if (!account.notifications) return;
  const { events } = mailboxOf(owner);
  const { id: messageId, threadId, subject, date: createdAt, from, snippet } = mail;
  // Ids count up from "1" by the length of the list, so after three events comes "4". They stay
  // unique only while events are appended and not removed.
  const id = String(events.length + 1);
  events.push({ id, accountId: account.id, threadId, messageId, subject, createdAt });

  const notificationId = notificationIdOf(mail);
  notificationsOf(owner).push({
    id: notificationId,
    type: "mail",
    accountId: account.id,
    accountEmail: account.email,
    messageId,
    sender: from
      .map(({ name, email }) => name || email)
      .join(", ")
      .slice(0, 320),
    preview: (subject || snippet).slice(0, 180),
    createdAt,
    readAt: null,
    isMention: false,
  });
  const sessions = [...company.sessions.values()].filter(({ accountId }) => accountId === owner.accountId);
  // The set makes each team come up once, so two sessions in the same team lead to one message,
  // not two.
  for (const teamId of new Set(sessions.map((session) => session.teamId))) {
    const user = company.userIn(teamId, owner.accountId);
    if (user) company.tell(user, { type: "notification.created", notificationId });
  }
}

/** Whoever has read a mail has seen its notification, too. */
export function readMailNotification(company: Company, { owner }: LinkedAccount, mail: StoredMail): void {
  const notification = notificationsOf(owner).find(({ id }) => id === notificationIdOf(mail));
  // Only the first reading sets the time; reading the mail again keeps it.
  if (notification) notification.readAt ??= company.now();
}

/** Leaves nothing that would lead to the mails of an account that is gone. */
export function forgetMailNotifications({ id, owner }: LinkedAccount): void {
  const notifications = notificationsOf(owner);
  const others = notifications.filter((one) => one.type !== "mail" || one.accountId !== id);
  // The list is emptied and refilled in place. Assigning a new array to the local name would leave
  // the owner's list unchanged.
  notifications.splice(0, notifications.length, ...others);
}
