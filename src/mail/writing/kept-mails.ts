import * as z from "zod/mini";
import { type MailAccount, MailDraft } from "../../contracts/mail";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";

const storageKey = "pellora:unsaved-mails";

function readMails(): MailDraft[] {
  const stored = parseJson(readStorageItem("persistent", storageKey));
  return z.safeParse(z.array(MailDraft), stored).data ?? [];
}

function writeMails(drafts: readonly MailDraft[]): void {
  if (drafts.length === 0) removeStorageItem("persistent", storageKey);
  else writeStorageItem("persistent", storageKey, JSON.stringify(drafts));
}

/** Keeps in the browser what goes with a page before the server has it. */
export function keepMails(drafts: readonly MailDraft[]): void {
  const others = readMails().filter(({ id }) => drafts.every((draft) => draft.id !== id));
  writeMails([...drafts, ...others]);
}

/** Gives back a mail that was kept for one of these accounts: nobody else has them. */
export function takeKeptMail(accounts: readonly MailAccount[]): MailDraft | undefined {
  const kept = readMails();
  const mail = kept.find(({ accountId }) => accounts.some(({ id }) => id === accountId));
  if (mail !== undefined) writeMails(kept.filter((one) => one !== mail));
  return mail;
}
