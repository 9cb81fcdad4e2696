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

// What the server has yet to take of a person's mails lies in the browser, a key for each: no tab writes over another's.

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

const buildPrefix = (accountKey: string) => `pellora:mail-writing:${accountKey}:`;
const buildKey = (accountKey: string, draftId: string) => buildPrefix(accountKey) + draftId;

/**
 * Keeps a mail in the browser, or in this tab alone where an address that is half typed is all that the server lacks; tells
 * whether there is room for it.
 */
export function keepMail(
  accountKey: string,
  mail: Omit<KeptMail, "tab" | "keptAt">,
  kind: StorageKind,
): boolean {
  const key = buildKey(accountKey, mail.draft.id);
  const text = JSON.stringify({ ...mail, tab: mailTab, keptAt: Date.now() } satisfies KeptMail);
  writeStorageItem(kind, key, text);
  if (readStorageItem(kind, key) !== text) return false;
  // Only now: where there is no room for this one, the one before is all that is left.
  removeStorageItem(kind === "tab" ? "persistent" : "tab", key);
  return true;
}

export function forgetKeptMail(accountKey: string, draftId: string): void {
  for (const kind of storageKinds) removeStorageItem(kind, buildKey(accountKey, draftId));
}

/** Whether another tab may still be at work on what it has noted so lately. The clock may have been put right since. */
export const isOtherTabAtWork = (tab: string | undefined, notedAt: number, withinMs: number): boolean =>
  tab !== mailTab && Math.abs(Date.now() - notedAt) < withinMs;

/** What pages that are gone have left of a person's mails. */
export function listKeptMails(accountKey: string): KeptMail[] {
  const read = (kind: StorageKind) =>
    listStorageKeys(kind, buildPrefix(accountKey)).map((key) => parseJson(readStorageItem(kind, key)));
  return storageKinds
    .flatMap(read)
    .flatMap((kept) => KeptMail.safeParse(kept).data ?? [])
    .filter(({ tab, keptAt }) => !isOtherTabAtWork(tab, keptAt, otherTabMs));
}
