import { randomUUID } from "node:crypto";
import {
  filesUnderLabels,
  type MailAccount,
  type MailAttachment,
  type MailDraft,
  type MailEventList,
  type MailFolder,
  type MailFolderKind,
  type MailMessage,
  type MailOperation,
} from "../../src/contracts/mail";
import type { Person } from "../core/company";
import { found, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import type { Call } from "../core/route";

/** What the server copies from the mail server: until it has, it answers so many times that it is not ready. */
interface Copied {
  waits: number;
}

export interface StoredAttachment extends MailAttachment, Copied {
  bytes: Uint8Array<ArrayBuffer>;
}

export interface StoredMail extends Omit<MailMessage, "accountId" | "attachments" | "text" | "html">, Copied {
  attachments: StoredAttachment[];
  text: string;
  html: string | null;
}

type StoredFolder = Omit<MailFolder, "unread">;

export interface LinkedAccount extends Omit<MailAccount, "folders" | "contentSync" | "error"> {
  owner: Person;
  folders: StoredFolder[];
  mails: StoredMail[];
  /** What has come to the mail server while nobody fetched it. */
  held: StoredMail[];
  /** Why the mail server lets nobody in. */
  fault: Refusal | null;
}

export function mailServerRefuses(message: string, english: string): Refusal {
  return new Refusal(502, "MAIL_SERVER_REFUSED", message, english);
}

type MailEvent = MailEventList["events"][number];

interface Mailbox {
  accounts: LinkedAccount[];
  drafts: Map<string, MailDraft>;
  uploads: Map<string, StoredAttachment>;
  operations: MailOperation[];
  /** The operations that send a mail, by the id of the request. */
  sendings: Map<string, MailOperation>;
  events: MailEvent[];
  /** How the next operations are to end, when they are not to succeed. */
  mishaps: ("failed" | "uncertain")[];
}

export const mailboxOf = ownState(
  (_: Person): Mailbox => ({
    accounts: [],
    drafts: new Map(),
    uploads: new Map(),
    operations: [],
    sendings: new Map(),
    events: [],
    mishaps: [],
  }),
);

const folder = (id: string, kind: MailFolderKind, name = id): StoredFolder => ({
  id,
  name,
  kind,
  delimiter: "/",
  selectable: true,
});

const standardFolders: Readonly<Record<MailAccount["provider"], readonly StoredFolder[]>> = {
  google: [
    folder("INBOX", "inbox", "받은편지함"),
    folder("SENT", "sent", "보낸편지함"),
    folder("DRAFT", "drafts", "임시보관함"),
    folder("SPAM", "spam", "스팸함"),
    folder("TRASH", "trash", "휴지통"),
  ],
  imap: [
    folder("INBOX", "inbox"),
    folder("Sent", "sent"),
    folder("Drafts", "drafts"),
    folder("Junk", "spam"),
    folder("Trash", "trash"),
    folder("Archive", "archive"),
  ],
};

/** Links an account, which the server has yet to connect with. */
export function linkAccount(
  owner: Person,
  account: Pick<LinkedAccount, "provider" | "email" | "name"> & Partial<LinkedAccount>,
): LinkedAccount {
  const linked: LinkedAccount = {
    id: randomUUID(),
    status: "connecting",
    syncedAt: null,
    notifications: true,
    historyDays: 30,
    mails: [],
    held: [],
    fault: null,
    owner,
    ...account,
    folders: [...standardFolders[account.provider].map((one) => ({ ...one })), ...(account.folders ?? [])],
  };
  mailboxOf(owner).accounts.push(linked);
  return linked;
}

/** Links an account, or gives one that is linked already another way in: its mails and drafts stay. */
export function relinkAccount(
  owner: Person,
  account: Pick<LinkedAccount, "provider" | "email" | "name" | "fault">,
): LinkedAccount {
  const known = mailboxOf(owner).accounts.find(
    ({ provider, email }) => provider === account.provider && email === account.email,
  );
  return known ? Object.assign(known, account) : linkAccount(owner, account);
}

/** A folder that the person has made. */
export function addFolder(account: LinkedAccount, name: string): StoredFolder {
  const id = filesUnderLabels[account.provider] ? `Label_${account.folders.length}` : name;
  const added = folder(id, "custom", name.split("/").at(-1));
  account.folders.push(added);
  return added;
}

/** Gives a folder another name, by which the mail server knows it from then on; a label stays the same. */
export function renameFolder(account: LinkedAccount, renamed: StoredFolder, name: string): void {
  const { id } = renamed;
  renamed.name = name;
  if (filesUnderLabels[account.provider]) return;
  renamed.id = [...id.split("/").slice(0, -1), name].join("/");
  for (const mail of account.mails) mail.folders = mail.folders.map((one) => (one === id ? renamed.id : one));
}

export function folderOfKind({ folders }: LinkedAccount, kind: MailFolderKind): StoredFolder | undefined {
  return folders.find((one) => one.kind === kind);
}

/** Whether a mail lies in the folder of this id, or in one of this kind. */
export function liesIn(account: LinkedAccount, mail: StoredMail, wanted: string): boolean {
  const kinds = account.folders.filter(({ id }) => mail.folders.includes(id)).map(({ kind }) => kind);
  if (wanted === "all") return !kinds.includes("trash") && !kinds.includes("spam");
  // With Google, what is in the archive is what has left every other place.
  if (wanted === "archive" && filesUnderLabels[account.provider])
    return kinds.every((kind) => kind === "custom");
  return mail.folders.includes(wanted) || kinds.some((kind) => kind === wanted && kind !== "custom");
}

const dayMs = 86_400_000;

/** The mails of the days that the server keeps. */
export function keptMails({ mails, historyDays }: LinkedAccount): StoredMail[] {
  const begin = new Date(Date.now() - historyDays * dayMs).toISOString();
  return mails.filter(({ date }) => date >= begin);
}

/** The thread in which a mail stands. One that was thrown away by itself has left the others'. */
export function threadOf(account: LinkedAccount, mail: StoredMail): string {
  return liesIn(account, mail, "trash") ? `${mail.threadId}:trash` : mail.threadId;
}

interface PlacedMail {
  account: LinkedAccount;
  mail: StoredMail;
}

/** The mail that a request names, with its account. */
export function mailOf(call: Call<"messageId">): PlacedMail {
  const id = call.param("messageId");
  const all = mailboxOf(call.person).accounts.flatMap((account) =>
    account.mails.map((mail) => ({ account, mail })),
  );
  return found(
    all.find(({ mail }) => mail.id === id),
    "Mail",
  );
}

/** The person's own account of this id. */
export function accountWith(person: Person, accountId: string): LinkedAccount {
  return found(
    mailboxOf(person).accounts.find(({ id }) => id === accountId),
    "Mail account",
  );
}
