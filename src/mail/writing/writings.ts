import type { MailAccount, MailDraft } from "../../contracts/mail";
import { flushDraftsEvent, prepareUpdateRestartEvent } from "../../lib/update-restart";
import { keepMails } from "./kept-mails";
import type { MailWriting } from "./MailWriting";

/** Whatever was written since the page began, in whichever team: the mailbox may be left and opened again. */
export const writings = new Set<MailWriting>();

function listUnsaved(): MailWriting[] {
  return [...writings].filter(({ isUnsaved }) => isUnsaved);
}

/** A mail of these accounts that has not reached the server yet. */
export function findUnsavedMailDraft(accounts: readonly MailAccount[]): MailDraft | undefined {
  return listUnsaved()
    .map(({ state }) => state.draft)
    .find(({ accountId }) => accounts.some(({ id }) => id === accountId));
}

function keepPage(event: Event): void {
  if (listUnsaved().length > 0) event.preventDefault();
}

/** Saves at once what would wait for a pause in the typing; what fails stays here. */
export async function saveUnsavedMails(): Promise<void> {
  await Promise.all(listUnsaved().map((writing) => writing.leave()));
}

if (typeof window !== "undefined") {
  addEventListener("beforeunload", keepPage);
  addEventListener(prepareUpdateRestartEvent, keepPage);
  addEventListener(flushDraftsEvent, () => void saveUnsavedMails());
  // What failed for want of a connection need not wait for the next word.
  addEventListener("online", () => {
    for (const writing of listUnsaved()) writing.resume();
  });
  addEventListener("pagehide", () => {
    const unsaved = listUnsaved();
    if (unsaved.length > 0) keepMails(unsaved.map(({ state }) => state.draft));
  });
  // Phones may end a page that nobody sees without asking it.
  document.addEventListener("visibilitychange", () => {
    if (document.hidden) void saveUnsavedMails();
  });
}
