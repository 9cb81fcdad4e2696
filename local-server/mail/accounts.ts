/*
 * Lets people link, list, change, sync and remove their mail accounts. The routes look accounts up
 * in the caller's own mailbox and change them in place. Connecting goes on in the background, so
 * linking answers before it is known whether the server can be reached; the outcome shows up in a
 * later listing. Listing also moves the copying of mail bodies forward.
 */
import {
  ImapAccountRequest,
  type MailAccount,
  MailAccountList,
  MailAccountUpdate,
  MailCreated,
} from "../../src/contracts/mail";
import type { Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { sayTo } from "../core/say-to";
import { forgetMailNotifications } from "./arrival";
import { connect } from "./connect";
import {
  accountWith,
  keptMails,
  type LinkedAccount,
  liesIn,
  mailboxOf,
  mailServerRefuses,
  relinkAccount,
} from "./mailbox";
import { startOperation } from "./operations";

const longestHistoryDays = 365;

function countUnread(account: LinkedAccount, folderId: string): number {
  return keptMails(account).filter((mail) => !mail.read && liesIn(account, mail, folderId)).length;
}

function toAccount(account: LinkedAccount): MailAccount {
  // The mails, the held mails and the owner are taken out so that they do not reach the client.
  // The fault is taken out to be sent as a message instead, and only while the status is "error".
  const { folders, mails: _mails, held: _held, owner: _owner, fault, ...rest } = account;
  const kept = keptMails(account);
  return {
    ...rest,
    error: rest.status === "error" && fault ? sayTo(account.owner, fault.message, fault.english) : null,
    folders: folders.map((folder) => ({ ...folder, unread: countUnread(account, folder.id) })),
    contentSync: { total: kept.length, saved: kept.filter(({ waits }) => waits === 0).length, failed: 0 },
  };
}

/** Copies a few bodies more. Whoever looks at the accounts sees it going on. */
function copyBodies({ status, mails }: LinkedAccount): void {
  if (status !== "ready") return;
  // Three bodies per listing: with 7 waiting, the calls leave 4, then 1, then 0. Accounts that are
  // not ready make no progress.
  for (const mail of mails.filter(({ waits }) => waits > 0).slice(0, 3)) mail.waits = 0;
}

/** Names under `invalid` lead nowhere, here as everywhere. */
function findFault({ imap, smtp }: ImapAccountRequest): Refusal | null {
  // The incoming server is looked at first, so if both names are bad only that one is reported.
  const unknown = [imap, smtp].find(({ host }) => host.endsWith(".invalid"));
  if (!unknown) return null;
  const { host } = unknown;
  return mailServerRefuses(`메일 서버를 찾을 수 없습니다: ${host}`, `The mail server was not found: ${host}`);
}

export const accountRoutes: readonly Route[] = [
  route("GET", "/mail/accounts", (call) => {
    const { accounts } = mailboxOf(call.person);
    // The accounts are turned into answers before more bodies are copied. This answer therefore
    // shows the state before the copying, and the next one shows up to three more saved.
    const listed = accounts.map(toAccount);
    accounts.forEach(copyBodies);
    // The total counts inboxes alone, while each folder in the list has its own count.
    const unread = accounts.map((account) => countUnread(account, "inbox"));
    return call.answer(MailAccountList, {
      accounts: listed,
      googleAvailable: true,
      unread: unread.reduce((sum, one) => sum + one, 0),
    });
  }),
  route("POST", "/mail/accounts/imap", async (call) => {
    const request = await call.body(ImapAccountRequest);
    const { email, name } = request;
    // A bad server name does not refuse the request. The fault is stored with the account, and
    // connect turns it into the status "error" after its pause.
    const account = relinkAccount(call.person, { provider: "imap", email, name, fault: findFault(request) });
    connect(call.company, account);
    return call.answer(MailCreated, { id: account.id });
  }),
  route("PATCH", "/mail/accounts/:accountId", async (call) => {
    const account = accountWith(call.person, call.param("accountId"));
    // A field that is left out changes nothing: notifications fall back to the present value, and
    // paused has to be told apart as true, false or missing.
    const { notifications = account.notifications, paused } = await call.body(MailAccountUpdate);
    account.notifications = notifications;
    // Pausing also stops an attempt under way, because connect gives up if the status is no longer
    // "connecting" after its pause.
    if (paused) account.status = "paused";
    else if (paused === false) connect(call.company, account);
    return call.done();
  }),
  route("DELETE", "/mail/accounts/:accountId", (call) => {
    const mailbox = mailboxOf(call.person);
    const account = accountWith(call.person, call.param("accountId"));
    const { id } = account;
    mailbox.accounts = mailbox.accounts.filter((one) => one !== account);
    // Operations, notifications and drafts refer to the account by its id, so they have to go
    // along with it.
    mailbox.operations = mailbox.operations.filter(({ accountId }) => accountId !== id);
    forgetMailNotifications(account);
    for (const draft of mailbox.drafts.values()) if (draft.accountId === id) mailbox.drafts.delete(draft.id);
    return call.done();
  }),
  route("POST", "/mail/accounts/:accountId/sync", (call) => {
    const account = accountWith(call.person, call.param("accountId"));
    // A failed account tries again, but ends in "error" once more as long as its fault is there.
    // Accounts that are paused or connecting are left as they are.
    if (account.status === "error") connect(call.company, account);
    else if (account.status === "ready") account.syncedAt = call.company.now();
    return call.done();
  }),
  route("POST", "/mail/accounts/:accountId/older", (call) => {
    const account = accountWith(call.person, call.param("accountId"));
    startOperation(call.company, account, "older", () => {
      // Each run reaches 30 days further back up to the limit: 350 days become 365, not 380.
      account.historyDays = Math.min(account.historyDays + 30, longestHistoryDays);
    });
    return call.done();
  }),
];
