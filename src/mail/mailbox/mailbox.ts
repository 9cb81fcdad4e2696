import type { MailDraft, MailMessage, MailOperation, MailThreadSummary } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { getShownPanelName, isStandingPanelShown, type ViewState } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { readingMs } from "../../lib/reading-time";
import { isNarrowScreen, isPhoneScreen } from "../../lib/screen";
import { createUuidV4 } from "../../lib/uuid";
import { mailErrorText } from "../mail-error-text";
import { MailBodyCache } from "../reading/body-cache";
import type { MailWriting } from "../writing/MailWriting";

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
  /** The keys of the threads that are ticked. */
  ticked: ReadonlySet<string>;
  /** Those that are ticked again by themselves, as what was done with them has failed. */
  tickedAgain: ReadonlySet<string> | undefined;
  /** How many pages of the list the person has seen: each look at it loads them all. */
  pages: number;
  /** The mails that were begun here and not sent, and what waits for the mail server. */
  drafts: readonly MailDraft[] | undefined;
  outbox: readonly MailOperation[] | undefined;

  openThread: MailThreadId | undefined;
  /** The browser is on its way back to the list. */
  isReturning: boolean;
  /** The open thread's mails, the oldest first. */
  messages: readonly MailMessage[] | undefined;
  /** Those that were there when it was opened. */
  firstIds: ReadonlySet<string> | undefined;
  /** Those whose words the person has had before their eyes. */
  seenIds: ReadonlySet<string>;
  /** The list in which the first conversation was opened: previous and next go through it. */
  walk: readonly MailThreadSummary[];

  /** The mail that is being written: at most one, and an answer only beside the mail that it answers. */
  writing: MailWriting | undefined;
  /** The one that the person has closed or sent: the next mail need not wait until the server has it. */
  ending: MailWriting | undefined;
  /** Whether it leaves its room to the mails for a while. */
  isWritingFolded: boolean;
  /** The mail that the assistant was asked about. */
  assistedMessageId: string | undefined;

  readonly bodies: MailBodyCache;

  isFolderPaneOpen: boolean;
  isClassifying: boolean;
  error: string | undefined;
  errorSource: MailLoad | undefined;
  /** Until when it stays for somebody who goes on. */
  errorStays: number | undefined;
  /** Does once more what has failed. */
  retry: (() => void) | undefined;
  report: string | undefined;
  /** Whoever wants everything fresh at once raises it. */
  refreshes: number;
}

/** The mailbox on screen; it begins anew whenever it is opened. */
export const mailbox = new FeatureState<MailboxState>(() => ({
  choice: { accountId: undefined, folder: "inbox", query: "", unreadOnly: false },
  threads: undefined,
  cursor: null,
  ticked: new Set(),
  tickedAgain: undefined,
  pages: 1,
  drafts: undefined,
  outbox: undefined,
  openThread: undefined,
  isReturning: false,
  messages: undefined,
  firstIds: undefined,
  seenIds: new Set(),
  walk: [],
  writing: undefined,
  ending: undefined,
  isWritingFolded: false,
  assistedMessageId: undefined,
  bodies: new MailBodyCache(),
  // A phone shows the mails first.
  isFolderPaneOpen: !isPhoneScreen(),
  isClassifying: false,
  error: undefined,
  errorSource: undefined,
  errorStays: undefined,
  retry: undefined,
  report: undefined,
  refreshes: 0,
}));

/** Whether a panel or the assistant stands beside the mails. */
export const isPanelBesideMail = (view: ViewState): boolean =>
  getShownPanelName(view) !== undefined || isStandingPanelShown(view);

const tooSmallForPanel = "(max-width: 1200px)";

/** Whether the folders, a mail and a panel have no room side by side. */
export const isTooSmallForPanel = () => matchMedia(tooSmallForPanel).matches;

/** Tells when that changes, as the window or the letters get another size; returns the way to stop. */
export function followRoomForPanel(listener: () => void): () => void {
  const edge = matchMedia(tooSmallForPanel);
  edge.addEventListener("change", listener);
  return () => edge.removeEventListener("change", listener);
}

/**
 * On phones the folders lie over everything else, and beside a panel they can leave a mail no room: whoever chooses
 * something there wants to see it.
 */
export function uncoverMail(core: Core): void {
  const isSqueezed = isPanelBesideMail(core.state.view) && isTooSmallForPanel();
  if (isNarrowScreen() || isSqueezed) mailbox.patch(core, { isFolderPaneOpen: false });
}

/** Has accounts, list and open conversation loaded again. */
export function refreshMailbox(core: Core): void {
  mailbox.patch(core, ({ refreshes }) => ({ refreshes: refreshes + 1 }));
}

export function showMailReport(core: Core, report: string | undefined): void {
  mailbox.patch(core, { report });
}

/** Says that something has failed by itself, which never hides that something the person asked for was not done. */
export function showLoadFailure(core: Core, failure: unknown, source: MailLoad): void {
  const { error, errorSource } = mailbox.get(core);
  if (error !== undefined && errorSource === undefined) return;
  const text = mailErrorText(failure, core.language);
  mailbox.patch(core, { error: text, errorSource: source, retry: undefined });
}

/** Says that something the person asked for was not done, above the mailbox or wherever they are by now. */
export function showMailFailure(core: Core, failure: unknown, retry?: () => void): void {
  tellMailFailure(core, mailErrorText(failure, core.language), retry);
}

export function tellMailFailure(core: Core, error: string, retry?: () => void): void {
  const notify = (text: string, run?: () => void) =>
    // Each of several changes can be made after all.
    core.notify(run ? { text, about: createUuidV4(), action: { label: "다시 시도", run } } : { text });
  if (core.state.view.route.kind !== "mail") {
    notify(error, retry);
    return;
  }
  const { error: earlier, errorStays = 0, retry: retryEarlier } = mailbox.get(core);
  // There is room for one, and nobody has read that yet.
  if (earlier !== undefined && errorStays > Date.now()) notify(earlier, retryEarlier);
  mailbox.patch(core, { error, errorSource: undefined, errorStays: undefined, retry });
}

/** Says that the mail server has not made a change, of which somebody who goes through their mails may be far by then. */
export function tellUnmadeChange(core: Core, error: string, retry: () => void): void {
  tellMailFailure(core, error, retry);
  mailbox.patch(core, { errorStays: Date.now() + readingMs });
}

/** Takes the failure away from somebody who goes on, as soon as there was time to read it. */
export function leaveMailFailure(core: Core): void {
  const { error, errorStays = 0 } = mailbox.get(core);
  const leftMs = errorStays - Date.now();
  if (leftMs <= 0) clearMailFailure(core);
  else setTimeout(() => mailbox.get(core).error === error && leaveMailFailure(core), leftMs);
}

/** Takes the failure away; given a source, only one that came from there. */
export function clearMailFailure(core: Core, source?: MailLoad): void {
  if (source !== undefined && mailbox.get(core).errorSource !== source) return;
  mailbox.patch(core, { error: undefined, errorSource: undefined, errorStays: undefined, retry: undefined });
}

const registered: KnownText = "요청을 등록했습니다. 메일 서버에 반영하고 있습니다.";

/** Says that a request of the person's has been taken, and shows what has come of it. */
export function confirmMailRequest(core: Core, report: KnownText = registered): void {
  showMailReport(core, core.t(report));
  refreshMailbox(core);
}
