/*
 * Carries out what people do to their mails and folders as operations that run in the background.
 * A route checks the request and finds what it names, then `startOperation` records a queued
 * operation and returns it while the work waits. Clients follow its status through the operations
 * route. The operations and the planned mishaps both live in the mailbox of the account's owner.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import {
  filesUnderLabels,
  type MailAction,
  MailActionRequest,
  MailCreated,
  type MailFolderKind,
  MailFolderRequest,
  type MailOperation,
  MailOperationList,
} from "../../src/contracts/mail";
import type { Company } from "../core/company";
import { found, Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { sayTo } from "../core/say-to";
import { readMailNotification } from "./arrival";
import {
  accountWith,
  addFolder,
  folderOfKind,
  type LinkedAccount,
  mailboxOf,
  mailServerRefuses,
  renameFolder,
  type StoredMail,
} from "./mailbox";

/** Has the mail server carry out a change, which takes a while and may fail; `onFailure` undoes what is waiting. */
export function startOperation(
  company: Company,
  account: LinkedAccount,
  type: MailOperation["type"],
  carryOut: () => void,
  { subject, onFailure }: { subject?: string; onFailure?: () => void } = {},
): MailOperation {
  // This same object goes into the mailbox and is changed in place later on, so whoever lists the
  // operations sees each new status.
  const operation: MailOperation = {
    id: randomUUID(),
    accountId: account.id,
    type,
    status: "queued",
    error: null,
    createdAt: company.now(),
    ...(subject !== undefined && { subject }),
  };
  const { operations, mishaps } = mailboxOf(account.owner);
  operations.push(operation);
  company.inBackground(async () => {
    await company.pause(300);
    operation.status = "running";
    await company.pause(400);
    // Taken after both pauses and before the fault is looked at, so an operation on an account
    // with a fault uses up a mishap too.
    const mishap = mishaps.shift();
    try {
      if (account.fault) throw account.fault;
      if (mishap === "failed")
        throw mailServerRefuses("메일 서버가 요청을 거부했습니다.", "The mail server refused the request.");
      if (mishap === undefined) carryOut();
      // An "uncertain" mishap ends here without `carryOut` having run and without an error. With
      // no mishap a send ends as "sent" and the rest as "done".
      operation.status = mishap ?? (type === "send" ? "sent" : "done");
    } catch (refusal) {
      // Only a refusal counts as an answer of the mail server. Another error is thrown on, which
      // leaves the status at "running" and skips `onFailure`.
      if (!(refusal instanceof Refusal)) throw refusal;
      operation.status = "failed";
      operation.error = sayTo(account.owner, refusal.message, refusal.english);
    }
    if (operation.status === "failed" || operation.status === "uncertain") onFailure?.();
  });
  return operation;
}

/** Moves a mail to the folder for something. With Google it keeps the person's own labels. */
function moveTo(account: LinkedAccount, mail: StoredMail, kind: MailFolderKind): void {
  const target = folderOfKind(account, kind);
  if (!target)
    throw mailServerRefuses(
      "옮길 편지함이 없습니다. 계정 설정에서 기본 편지함을 지정하세요.",
      "There is no folder for this. Choose one in the account’s settings.",
    );
  // With Google, INBOX and Label_5 moved to the trash become TRASH and Label_5; with IMAP the
  // target alone remains. The labels are read from the old folders before the assignment replaces
  // them.
  mail.folders = [target.id, ...ownLabels(account, mail)];
}

function ownLabels({ provider, folders }: LinkedAccount, mail: StoredMail): string[] {
  if (!filesUnderLabels[provider]) return [];
  return mail.folders.filter((label) => folders.some(({ id, kind }) => id === label && kind === "custom"));
}

function putBack(account: LinkedAccount, mail: StoredMail): void {
  // Nothing remembers where a mail lay before, so its sender decides: a mail from the account's
  // own address goes back to sent, any other to the inbox.
  const isOwn = mail.from.some(({ email }) => email === account.email);
  moveTo(account, mail, isOwn ? "sent" : "inbox");
}

type Change = (account: LinkedAccount, mail: StoredMail, request: MailActionRequest) => void;

/**
 * These run inside an operation, so a refusal thrown here becomes the operation's error and not
 * the answer to the request.
 */
const changes: Readonly<Record<MailAction, Change>> = {
  read: (_, mail) => {
    mail.read = true;
  },
  unread: (_, mail) => {
    mail.read = false;
  },
  star: (_, mail) => {
    mail.starred = true;
  },
  unstar: (_, mail) => {
    mail.starred = false;
  },
  trash: (account, mail) => moveTo(account, mail, "trash"),
  restore: putBack,
  archive: (account, mail) => {
    // With Google only INBOX is taken away. A mail left with nothing but its own labels, or with
    // none, is what `liesIn` counts as archived.
    if (filesUnderLabels[account.provider]) mail.folders = mail.folders.filter((id) => id !== "INBOX");
    else moveTo(account, mail, "archive");
  },
  spam: (account, mail) => moveTo(account, mail, "spam"),
  "not-spam": putBack,
  move: ({ folders }, mail, { folder }) => {
    if (!folders.some(({ id, selectable }) => id === folder && selectable)) {
      throw mailServerRefuses(`폴더를 찾을 수 없습니다: ${folder}`, `There is no folder ${folder}`);
    }
    // Replaces all folders, labels included, unlike `moveTo`.
    mail.folders = [String(folder)];
  },
  labels: (account, mail, { labels = [] }) => {
    // The given labels take the place of the person's own ones, while INBOX and the like stay:
    // INBOX and Label_5 with Label_6 asked for give INBOX and Label_6. Without a list all own
    // labels go.
    const others = mail.folders.filter((id) => !ownLabels(account, mail).includes(id));
    mail.folders = [...others, ...labels];
  },
  "add-labels": (_, mail, { labels = [] }) => {
    mail.folders = [...new Set([...mail.folders, ...labels])];
  },
};

function changeFolder(account: LinkedAccount, { action, folder: id, name, kind }: MailFolderRequest): void {
  if (action === "create") {
    addFolder(account, found(name, "Name"));
    return;
  }
  const folder = found(
    account.folders.find((one) => one.id === id),
    "Folder",
  );
  if (action === "rename") {
    renameFolder(account, folder, found(name, "Name"));
    return;
  }
  const before = folderOfKind(account, found(kind, "Role"));
  // The old holder must lose the role before the new one gets it. If both are the same folder, the
  // other order would leave it as "custom".
  if (before) before.kind = "custom";
  folder.kind = found(kind, "Role");
}

const outboxLimit = 50;

export const operationRoutes: readonly Route[] = [
  route("POST", "/mail/actions", async (call) => {
    const request = await call.body(MailActionRequest);
    const account = accountWith(call.person, request.accountId);
    // All mails are looked up before the operation starts, so one unknown id refuses the whole
    // request and nothing is queued.
    const mails = request.messageIds.map((id) =>
      found(
        account.mails.find((mail) => mail.id === id),
        "Mail",
      ),
    );
    const operation = startOperation(call.company, account, "action", () => {
      for (const mail of mails) {
        changes[request.action](account, mail, request);
        // Looks at the state after the change, so any action on a mail that has been read settles
        // its notification, not only "read".
        if (mail.read) readMailNotification(call.company, account, mail);
      }
    });
    return call.answer(MailCreated, { id: operation.id });
  }),
  route("POST", "/mail/folders", async (call) => {
    const request = await call.body(MailFolderRequest);
    const account = accountWith(call.person, request.accountId);
    // A new role takes effect before the answer goes out. Creating and renaming wait for the mail
    // server and may still fail after it.
    if (request.action === "map") changeFolder(account, request);
    else startOperation(call.company, account, "folder", () => changeFolder(account, request));
    return call.done();
  }),
  route("GET", "/mail/operations", (call) => {
    const { ids } = call.query(z.object({ ids: z.optional(z.string()) }));
    const { operations } = mailboxOf(call.person);
    const asked = ids?.split(",");
    // Asking by id gives any status, oldest first. Without ids it is the 50 latest that are not
    // done, newest first.
    const listed = asked
      ? operations.filter(({ id }) => asked.includes(id))
      : // What has been done without a word is no news.
        operations
          .filter(({ status }) => status !== "done")
          .slice(-outboxLimit)
          .toReversed();
    return call.answer(MailOperationList, { operations: listed });
  }),
];
