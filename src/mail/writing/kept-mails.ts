import * as z from "zod/mini";
import { MailDraft, MailRecipient } from "../../contracts/mail";
import { parseJson } from "../../lib/parse-json";
import { listStorageKeys, readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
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
export const mailTab = readStorageItem("tab", tabKey) ?? createUuidV4();
removeStorageItem("tab", tabKey);

/** Leaves the name of a page that goes, or that a phone may drop, to the next one. */
export function leaveMailTab(): void {
  writeStorageItem("tab", tabKey, mailTab);
}

if (typeof window !== "undefined") {
  addEventListener("pagehide", leaveMailTab);
  document.addEventListener("visibilitychange", () => {
    if (document.hidden) leaveMailTab();
    else removeStorageItem("tab", tabKey);
  });
}

const buildPrefix = (accountKey: string) => `pellora:mail-writing:${accountKey}:`;
const buildKey = (accountKey: string, draftId: string) => buildPrefix(accountKey) + draftId;

/** Keeps a mail in the browser; tells whether that has room for it. */
export function keepMail(accountKey: string, mail: Omit<KeptMail, "tab" | "keptAt">): boolean {
  const key = buildKey(accountKey, mail.draft.id);
  const text = JSON.stringify({ ...mail, tab: mailTab, keptAt: Date.now() } satisfies KeptMail);
  writeStorageItem("persistent", key, text);
  return readStorageItem("persistent", key) === text;
}

export function forgetKeptMail(accountKey: string, draftId: string): void {
  removeStorageItem("persistent", buildKey(accountKey, draftId));
}

/** What pages that are gone have left of a person's mails. */
export function listKeptMails(accountKey: string): KeptMail[] {
  return listStorageKeys("persistent", buildPrefix(accountKey))
    .flatMap((key) => KeptMail.safeParse(parseJson(readStorageItem("persistent", key))).data ?? [])
    .filter(({ tab, keptAt }) => tab === mailTab || Date.now() - keptAt > otherTabMs);
}
