import type { MailDraft, MailMessage, MailOperation, MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { isNarrowScreen } from "../../lib/screen";
import { mailErrorText } from "../mail-error-text";
import { MailBodyCache } from "../reading/body-cache";

/** Which threads are listed. */
export interface MailListChoice {
  /** None for the mail of all accounts. */
  readonly accountId: string | undefined;
  /** A fixed folder, `drafts`, or a folder that the person has made. */
  readonly folder: string;
  readonly query: string;
  readonly unreadOnly: boolean;
}

export interface MailThreadId {
  readonly accountId: string;
  readonly threadId: string;
}

/** What failed by itself, without a press: its next success takes the failure away. */
export type MailLoad = "accounts" | "list" | "thread";

export interface MailboxState {
  choice: MailListChoice;
  /** Absent until the list has loaded. */
  threads: readonly MailThreadSummary[] | undefined;
  cursor: string | null;
  /** How many pages of the list the person has seen: each look at it loads them all. */
  pages: number;
  /** The mails that were begun here and not sent, and what waits for the mail server. */
  drafts: readonly MailDraft[] | undefined;
  outbox: readonly MailOperation[] | undefined;

  openThread: MailThreadId | undefined;
  /** The open thread's mails, the oldest first. */
  messages: readonly MailMessage[] | undefined;
  /** The list in which the first conversation was opened: previous and next go through it. */
  walk: readonly MailThreadSummary[];

  /** The mail that is being written: at most one. */
  draft: MailDraft | undefined;
  /** The mail that the assistant was asked about. */
  assistedMessageId: string | undefined;

  readonly bodies: MailBodyCache;

  isFolderPaneOpen: boolean;
  isClassifying: boolean;
  error: string | undefined;
  errorSource: MailLoad | undefined;
  report: string | undefined;
  /** Whoever wants everything fresh at once raises it. */
  refreshes: number;
}

/** The mailbox on screen; it begins anew whenever it is opened. */
export const mailbox = new FeatureState<MailboxState>(() => ({
  choice: { accountId: undefined, folder: "inbox", query: "", unreadOnly: false },
  threads: undefined,
  cursor: null,
  pages: 1,
  drafts: undefined,
  outbox: undefined,
  openThread: undefined,
  messages: undefined,
  walk: [],
  draft: undefined,
  assistedMessageId: undefined,
  bodies: new MailBodyCache(),
  isFolderPaneOpen: !isNarrowScreen(),
  isClassifying: false,
  error: undefined,
  errorSource: undefined,
  report: undefined,
  refreshes: 0,
}));

/** On phones the folders lie over everything else: whoever chooses something there wants to see it. */
export function uncoverMail(core: Core): void {
  if (isNarrowScreen()) mailbox.patch(core, { isFolderPaneOpen: false });
}

/** Has accounts, list and open conversation loaded again. */
export function refreshMailbox(core: Core): void {
  mailbox.patch(core, ({ refreshes }) => ({ refreshes: refreshes + 1 }));
}

export function showMailReport(core: Core, report: string | undefined): void {
  mailbox.patch(core, { report });
}

/** Nothing that fails by itself hides that something the person asked for has not been done. */
export function showMailFailure(core: Core, failure: unknown, source?: MailLoad): void {
  const { error, errorSource } = mailbox.get(core);
  if (source !== undefined && error !== undefined && errorSource === undefined) return;
  mailbox.patch(core, { error: mailErrorText(failure, core.language), errorSource: source });
}

/** Takes the failure away; given a source, only one that came from there. */
export function clearMailFailure(core: Core, source?: MailLoad): void {
  if (source !== undefined && mailbox.get(core).errorSource !== source) return;
  mailbox.patch(core, { error: undefined, errorSource: undefined });
}

const registered: KnownText = "요청을 등록했습니다. 메일 서버에 반영하고 있습니다.";

/** Says that a request of the person's has been taken, and shows what has come of it. */
export function confirmMailRequest(core: Core, report: KnownText = registered): void {
  showMailReport(core, core.t(report));
  refreshMailbox(core);
}

/** Runs what the person has asked for, and says above the mailbox how it went. */
export async function runMailRequest(
  core: Core,
  task: () => Promise<unknown>,
  report?: KnownText,
): Promise<void> {
  clearMailFailure(core);
  try {
    await task();
    confirmMailRequest(core, report);
  } catch (failure) {
    showMailFailure(core, failure);
  }
}
