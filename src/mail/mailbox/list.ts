import { mailApi } from "../../api/mail";
import type { MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { startPolling } from "../../lib/polling";
import { listUnsavedDrafts } from "../writing/writings";
import { returnToMailList } from "./address";
import { keepUnchanged } from "./keep-unchanged";
import {
  clearMailFailure,
  leaveMailFailure,
  type MailboxState,
  type MailListChoice,
  mailbox,
  refreshMailbox,
  showLoadFailure,
  showMailFailure,
  uncoverMail,
} from "./mailbox";

const intervalMs = 15_000;

/** Two accounts may have threads of the same id. */
export const threadKey = ({ accountId, id }: Pick<MailThreadSummary, "accountId" | "id">) =>
  `${accountId}:${id}`;

const notLoaded = {
  threads: undefined,
  cursor: null,
  ticked: new Set<string>(),
  pages: 1,
  drafts: undefined,
  outbox: undefined,
};

/** Two folders hold something else: what is being written, and what is on its way. */
export const hasThreads = ({ folder }: MailListChoice) => folder !== "local-drafts" && folder !== "outbox";

/** Lists something else, from its beginning. */
export function chooseMailList(core: Core, change: Partial<MailListChoice>): void {
  mailbox.patch(core, ({ choice }) => ({ ...notLoaded, choice: { ...choice, ...change } }));
}

/** Opens a folder, of another account if one is given. One that is open stays as the person has it, and is looked at anew. */
export function openMailFolder(core: Core, folder: string, change: Partial<MailListChoice> = {}): void {
  const { choice } = mailbox.get(core);
  const next = { ...choice, ...change, folder };
  if (next.folder === choice.folder && next.accountId === choice.accountId) refreshMailbox(core);
  else chooseMailList(core, next);
  leaveMailFailure(core);
  if (core.state.view.query !== "") returnToMailList(core);
  uncoverMail(core);
}

/** Keeps the chosen list fresh while somebody sees the page. Returns its end. */
export function followMailList(core: Core): () => void {
  const load = async (signal: AbortSignal) => {
    const change = await loadList(core, signal);
    if (signal.aborted) return;
    mailbox.patch(core, change());
    clearMailFailure(core, "list");
  };
  const onFailure = (failure: unknown) => showLoadFailure(core, failure, "list");
  return startPolling(load, { intervalMs, onFailure }).stop;
}

async function loadList(core: Core, signal: AbortSignal): Promise<() => Partial<MailboxState>> {
  const { choice } = mailbox.get(core);
  const isShown = ({ accountId }: { accountId: string }) =>
    choice.accountId === undefined || choice.accountId === accountId;
  if (choice.folder === "local-drafts") {
    // What the server lacks lies here, and can be written on without it.
    const listLeft = () => listUnsavedDrafts(core.accountKey).filter(isShown);
    if (listLeft().length > 0) mailbox.patch(core, ({ drafts }) => ({ drafts: drafts ?? listLeft() }));
    const { drafts } = await mailApi.drafts(signal);
    return () => {
      const left = listLeft();
      const saved = drafts.filter(({ id }) => left.every((one) => one.id !== id));
      return { drafts: [...left, ...saved.filter(isShown)] };
    };
  }
  if (choice.folder === "outbox") {
    const { operations } = await mailApi.operations(undefined, signal);
    return () => ({ outbox: operations.filter(isShown) });
  }
  const listed: MailThreadSummary[] = [];
  let cursor: string | null = null;
  // Read at each step: the person may ask for one more page meanwhile.
  for (let page = 0; page === 0 || (cursor !== null && page < mailbox.get(core).pages); page++) {
    const answer = await loadPage(choice, cursor, signal);
    listed.push(...answer.threads);
    cursor = answer.cursor;
  }
  return () => ({ threads: keepUnchanged(mailbox.get(core).threads, listed, threadKey), cursor });
}

function loadPage(
  { query, unreadOnly, ...rest }: MailListChoice,
  cursor: string | null,
  signal?: AbortSignal,
) {
  return mailApi.list(
    { ...rest, q: query, ...(unreadOnly && { unread: "true" }), ...(cursor !== null && { cursor }) },
    signal,
  );
}

/** Adds the next page to the list. */
export async function loadMoreMail(core: Core): Promise<void> {
  const { choice, cursor } = mailbox.get(core);
  leaveMailFailure(core);
  try {
    const page = await loadPage(choice, cursor);
    const now = mailbox.get(core);
    if (now.choice !== choice) return;
    mailbox.patch(core, { pages: now.pages + 1 });
    if (now.cursor !== cursor) {
      // The list has moved meanwhile, so that this page would leave a gap.
      refreshMailbox(core);
      return;
    }
    const listed = [...(now.threads ?? []), ...page.threads];
    mailbox.patch(core, { threads: keepUnchanged(now.threads, listed, threadKey), cursor: page.cursor });
  } catch (failure) {
    if (mailbox.get(core).choice === choice) showMailFailure(core, failure, () => void loadMoreMail(core));
  }
}
