import type { MailDraft } from "../../contracts/mail";
import { flushDraftsEvent, prepareUpdateRestartEvent } from "../../lib/update-restart";
import { forgetKeptMail, listKeptMails } from "./kept-mails";
import { MailWriting } from "./MailWriting";

/** Whatever was written since the page began, in whichever team: the mailbox may be left and opened again. */
const writings = new Set<MailWriting>();

const findWriting = (draftId: string) => [...writings].find(({ state }) => state.draft.id === draftId);

/** The person's mails that are neither sent nor deleted, also those that earlier pages have left in the browser. */
export function listMailWritings(accountKey: string): MailWriting[] {
  for (const kept of listKeptMails(accountKey)) {
    if (!findWriting(kept.draft.id)) writings.add(new MailWriting(kept.draft, accountKey, kept));
  }
  for (const writing of writings) if (writing.isGone) writings.delete(writing);
  return [...writings].filter((writing) => writing.accountKey === accountKey);
}

/** What the server lacks of the person's mails. */
export const listUnsavedDrafts = (accountKey: string): MailDraft[] =>
  listMailWritings(accountKey)
    .filter(({ isUnsaved }) => isUnsaved)
    .map(({ state }) => state.draft);

/** Goes on writing where the page knows of a newer version than the given one, else begins with that. */
export function continueWriting(accountKey: string, draft: MailDraft): MailWriting {
  for (const writing of listMailWritings(accountKey)) {
    if (writing.state.draft.id !== draft.id) continue;
    if (writing.isUnsaved || writing.state.saved.revision >= draft.revision) return writing;
    writings.delete(writing);
  }
  // What a closed tab was saving has arrived, as far as it stands there.
  forgetKeptMail(accountKey, draft);
  const writing = new MailWriting(draft, accountKey);
  writings.add(writing);
  return writing;
}

function saveAll(): Promise<unknown> {
  return Promise.all([...writings].map((writing) => writing.saveLeft()));
}

/** Saves at once what would wait for a pause in the typing, and ends what is being sent; what fails stays in the browser. */
export async function saveUnsavedMails(): Promise<void> {
  await saveAll();
}

function keepPage(event: Event): void {
  if ([...writings].some(({ isUnsaved, state }) => isUnsaved || state.busy)) event.preventDefault();
}

if (typeof window !== "undefined") {
  addEventListener("beforeunload", keepPage);
  addEventListener(prepareUpdateRestartEvent, keepPage);
  // What failed for want of a connection need not wait for the next word.
  for (const type of [flushDraftsEvent, "online", "pagehide"]) addEventListener(type, saveAll);
  // Phones may end a page that nobody sees without asking it.
  document.addEventListener("visibilitychange", () => {
    if (document.hidden) void saveAll();
  });
}
