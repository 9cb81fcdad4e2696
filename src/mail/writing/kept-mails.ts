import * as z from "zod/mini";
import { MailDraft, MailRecipient } from "../../contracts/mail";
import { parseJson } from "../../lib/parse-json";
import {
  listStorageKeys,
  readStorageItem,
  removeStorageItem,
  type StorageKind,
  writeStorageItem,
} from "../../lib/storage";
import { findTabStorage } from "../../lib/tab-storage";
import { createUuidV4 } from "../../lib/uuid";

// What the server has yet to take of a person's mails lies in the browser, a key for each and for each tab that writes it:
// none writes over another's.

/** More people than the server takes at once may stand in a mail that somebody still shortens. */
export const AnyDraft = z.extend(MailDraft, { to: z.array(MailRecipient), cc: z.array(MailRecipient) });

const KeptMail = z.object({
  draft: AnyDraft,
  /** The revision that the server has told of last. */
  revision: z.number(),
  /** Tell the versions that may have reached the server although nobody has heard of it. */
  unanswered: z.array(z.string()),
  /** Addresses that are no recipients yet. */
  typed: z.object({ to: z.string(), cc: z.string() }),
  tab: z.string(),
  keptAt: z.number(),
});
export type KeptMail = z.infer<typeof KeptMail>;

/** Another tab that has written so lately may well go on by itself. */
const otherTabMs = 60_000;

const tabKey = "pellora:mail-tab";

/**
 * Names this page, and the next one in its tab. The name lies in the browser only in between: a tab that somebody duplicates
 * begins with all that the first one has stored, and must not take the mails that are being sent there for its own.
 */
export const mailTab = readStorageItem(findTabStorage(), tabKey) ?? createUuidV4();
removeStorageItem(findTabStorage(), tabKey);

/** Leaves the name of a page that goes, or that a phone may drop, to the next one. */
export function leaveMailTab(): void {
  writeStorageItem(findTabStorage(), tabKey, mailTab);
}

if (typeof window !== "undefined") {
  addEventListener("pagehide", leaveMailTab);
  document.addEventListener("visibilitychange", () => {
    if (document.hidden) leaveMailTab();
    else removeStorageItem(findTabStorage(), tabKey);
  });
}

const storageKinds = ["persistent", "tab"] as const;

const buildPrefix = (accountKey: string, draftId = "") => `pellora:mail-writing:${accountKey}:${draftId}`;

/**
 * Keeps a mail in the browser, or in this tab alone where an address that is half typed is all that the server lacks; tells
 * whether there is room for it.
 */
export function keepMail(
  accountKey: string,
  mail: Omit<KeptMail, "tab" | "keptAt">,
  kind: StorageKind,
): boolean {
  const key = `${buildPrefix(accountKey, mail.draft.id)}:${mailTab}`;
  const text = JSON.stringify({ ...mail, tab: mailTab, keptAt: Date.now() } satisfies KeptMail);
  writeStorageItem(kind, key, text);
  if (readStorageItem(kind, key) !== text) return false;
  // Only now: where there is no room for this one, the one before is all that is left.
  removeStorageItem(kind === "tab" ? "persistent" : "tab", key);
  return true;
}

const readKeptMail = (kind: StorageKind, key: string): KeptMail | undefined =>
  KeptMail.safeParse(parseJson(readStorageItem(kind, key))).data;

/** Whether a version of a mail has all that stands in another one. */
function holds(draft: MailDraft, other: MailDraft): boolean {
  const list = ({ to, cc, attachmentIds }: MailDraft) => [
    ...[...to, ...cc].map(({ email }) => email),
    ...attachmentIds,
  ];
  const parts = list(draft);
  const hasWords = draft.text.includes(other.text) && draft.subject.includes(other.subject);
  return hasWords && list(other).every((part) => parts.includes(part));
}

/** Forgets what was kept of a mail, but for what only another tab has written in it. */
export function forgetKeptMail(accountKey: string, draft: MailDraft): void {
  for (const kind of storageKinds) {
    for (const key of listStorageKeys(kind, buildPrefix(accountKey, draft.id))) {
      const kept = readKeptMail(kind, key);
      if (kept?.tab === mailTab || (kept && holds(draft, kept.draft))) removeStorageItem(kind, key);
    }
  }
}

/** Whether another tab may still be at work on what it has noted so lately. The clock may have been put right since. */
export const isOtherTabAtWork = (tab: string | undefined, notedAt: number, withinMs: number): boolean =>
  tab !== mailTab && Math.abs(Date.now() - notedAt) < withinMs;

/** What pages that are gone have left of a person's mails, the latest first. */
export function listKeptMails(accountKey: string): KeptMail[] {
  return storageKinds
    .flatMap((kind) =>
      listStorageKeys(kind, buildPrefix(accountKey)).flatMap((key) => readKeptMail(kind, key) ?? []),
    )
    .filter(({ tab, keptAt }) => !isOtherTabAtWork(tab, keptAt, otherTabMs))
    .sort((one, other) => other.keptAt - one.keptAt);
}
