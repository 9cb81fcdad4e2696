import { mailApi } from "../../api/mail";
import { isUnanswered } from "../../api/unanswered";
import type { MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import { isPhoneScreen } from "../../lib/screen";
import { closeLatestLayer } from "../../ui/key-layers";
import { leaveMailFailure, type MailThreadId, mailbox, showMailFailure, showMailReport } from "./mailbox";

/** Marks the entries of the browser's history that have the list behind them. */
const detailMark = "mailDetail";

const isDetailEntry = () => Boolean(history.state?.[detailMark]);

interface MailAddress {
  readonly messageId?: string;
  readonly thread?: MailThreadId;
}

/** What the query of the mailbox's address leads to. */
export function readMailAddress(query: string): MailAddress {
  const parameters = new URLSearchParams(query);
  const messageId = parameters.get("message") ?? "";
  if (/^[\da-f-]{36}$/i.test(messageId)) return { messageId };
  const [accountId, threadId] = [parameters.get("account"), parameters.get("thread")];
  return accountId && threadId ? { thread: { accountId, threadId } } : {};
}

const buildThreadPath = ({ accountId, threadId }: MailThreadId) =>
  `/mail?${new URLSearchParams({ account: accountId, thread: threadId })}`;

/** Opens what the address names, now and whenever it changes. Returns its end. */
export function followMailAddress(core: Core): () => void {
  const follow = () => {
    const { route, query } = core.state.view;
    if (route.kind === "mail") openMailAddress(core, query);
  };
  follow();
  const stop = watch(core, ({ view }) => view.query, follow);
  return () => {
    stop();
    core.guards.bump("mail location");
  };
}

function openMailAddress(core: Core, query: string): void {
  core.guards.bump("mail location");
  const { messageId, thread } = readMailAddress(query);
  const isList = messageId === undefined && thread === undefined;
  // Whoever went back to the list may have been told since that their last change has failed.
  if (!isList || mailbox.get(core).openThread) leaveMailFailure(core);
  const { writing } = mailbox.get(core);
  mailbox.patch(core, {
    openThread: thread,
    messages: undefined,
    firstIds: undefined,
    seenIds: new Set(),
    isClassifying: false,
    assistedMessageId: undefined,
    isReturning: false,
    // An answer stays with the mail that it answers; what else is written makes room for what is opened.
    writing: writing?.state.draft.sourceId ? undefined : writing,
  });
  if (!isList && isPhoneScreen()) mailbox.patch(core, { isWritingFolded: true });
  if (isList) {
    mailbox.patch(core, { walk: [] });
    return;
  }
  if (!isDetailEntry()) {
    // Whoever came by a link finds the list when they go back.
    const path = location.pathname + query;
    history.replaceState(history.state, "", "/mail");
    history.pushState({ [detailMark]: true }, "", path);
  }
  if (messageId !== undefined) findThread(core, messageId);
}

/** Opens the conversation in which a mail stands. */
function findThread(core: Core, messageId: string): void {
  const guard = core.guards.latest("mail location");
  const { query } = core.state.view;
  const retry = () => {
    if (core.state.view.query === query) findThread(core, messageId);
    else navigate(core, `/mail${query}`);
  };
  mailApi.location(messageId, guard.signal).then(
    (openThread) => guard.apply(() => mailbox.patch(core, { openThread })),
    (failure) =>
      guard.apply(() => {
        // Without a connection, what was read before can be read again.
        const known = isUnanswered(failure) ? mailbox.get(core).bodies.get(messageId) : undefined;
        if (known) mailbox.patch(core, { openThread: known });
        else showMailFailure(core, failure, retry);
      }),
  );
}

/** Opens a conversation from the list. */
export function openMailThread(core: Core, thread: MailThreadId): void {
  showMailReport(core, undefined);
  const { threads = [] } = mailbox.get(core);
  const path = buildThreadPath(thread);
  history.pushState({ [detailMark]: true }, "", path);
  navigate(core, path);
  mailbox.patch(core, { walk: threads });
}

/** Opens the conversation that stands so many rows further in the list. */
export function stepToMailThread(core: Core, step: 1 | -1): void {
  const next = findMailNeighbour(mailbox.get(core), step);
  if (next === undefined) return;
  showMailReport(core, undefined);
  navigate(core, buildThreadPath({ accountId: next.accountId, threadId: next.id }), { replace: true });
  core.speak(next.subject || core.t("(제목 없음)"));
}

export function findMailNeighbour(
  { walk, threads = [], openThread }: ReturnType<typeof mailbox.get>,
  step: 1 | -1,
): MailThreadSummary | undefined {
  const rows = walk.length > 0 ? walk : threads;
  const place = rows.findIndex(
    ({ accountId, id }) => accountId === openThread?.accountId && id === openThread.threadId,
  );
  return place < 0 ? undefined : rows[place + step];
}

export function returnToMailList(core: Core): void {
  // The browser takes its time to go back: whoever presses twice meanwhile means one step.
  if (mailbox.get(core).isReturning) return;
  leaveMailFailure(core);
  mailbox.patch(core, {
    openThread: undefined,
    messages: undefined,
    isClassifying: false,
    isReturning: true,
  });
  if (isDetailEntry()) {
    // On phones the search that led here is still open above the mail, and would take the step back for its own.
    closeLatestLayer();
    history.back();
  } else navigate(core, "/mail", { replace: true });
}
