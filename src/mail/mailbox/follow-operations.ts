import { mailApi } from "../../api/mail";
import { doOnce } from "../../api/unanswered";
import type { MailAccount, MailFolderRequest, MailOperation } from "../../contracts/mail";
import type { Core } from "../../core/core";
import type { KnownText } from "../../language/texts";
import { askTwice } from "../ask-twice";
import { mailState } from "../mail-state";
import { waitForMailOperations } from "../wait-for-operations";
import {
  confirmMailRequest,
  leaveMailFailure,
  mailbox,
  refreshMailbox,
  showMailFailure,
  showMailReport,
} from "./mailbox";

/**
 * Shows what has come of a request as soon as the mail server has carried it out, and returns whether it has not failed;
 * `tellFailure` says so.
 */
export async function followMailOperations(
  core: Core,
  operations: Set<string>,
  tellFailure: (failure: unknown) => void,
): Promise<boolean> {
  const { report } = mailbox.get(core);
  try {
    await waitForMailOperations(operations);
    if (operations.size === 0 && mailbox.get(core).report === report) showMailReport(core, undefined);
    return true;
  } catch (failure) {
    showMailReport(core, undefined);
    tellFailure(failure);
    return false;
  } finally {
    refreshMailbox(core);
  }
}

/** What the mail server has yet to do of this kind for an account, or has not done. */
async function listOperations(account: string, kind: MailOperation["type"]): Promise<string[]> {
  const { operations } = await mailApi.operations();
  return operations
    .filter(({ type, accountId }) => type === kind && accountId === account)
    .map(({ id }) => id);
}

interface MailTask {
  readonly accountId: string;
  readonly kind: MailOperation["type"];
  readonly request: () => Promise<void>;
  /** Says that it has been asked for. */
  readonly report?: KnownText;
}

/**
 * Has the mail server do something, and says above the mailbox how that ends. The request does not tell which operation does
 * it, so it is the one that was not there before.
 */
async function runMailTask(core: Core, task: MailTask): Promise<void> {
  const { accountId, kind, request, report } = task;
  const earlier = new Set(await listOperations(accountId, kind));
  const listNew = async () => (await listOperations(accountId, kind)).filter((id) => !earlier.has(id));
  await doOnce<unknown>(request, async () => (await listNew())[0]);
  confirmMailRequest(core, report);
  const retry = () => void runMailTask(core, task).catch(tellFailure);
  const tellFailure = (failure: unknown) => showMailFailure(core, failure, retry);
  listNew().then(
    (operations) => followMailOperations(core, new Set(operations), tellFailure),
    () => {},
  );
}

/** Has the mail server make a folder or give one another name. */
export const changeMailFolder = (core: Core, change: MailFolderRequest): Promise<void> =>
  runMailTask(core, {
    accountId: change.accountId,
    kind: "folder",
    request: () => mailApi.folder(change),
  });

/** Has the server fetch the 30 days before those that it has of an account. */
export async function fetchOlderMail(core: Core, accountId: string): Promise<void> {
  leaveMailFailure(core);
  const task: MailTask = {
    accountId,
    kind: "older",
    request: () => mailApi.older(accountId),
    report: "이전 30일 메일을 추가로 가져오고 있습니다.",
  };
  await runMailTask(core, task).catch((failure) =>
    showMailFailure(core, failure, () => void fetchOlderMail(core, accountId)),
  );
}

/** Has the server look for new mail in these accounts, and says so until it has. */
export async function fetchNewMail(core: Core, accounts: readonly MailAccount[]): Promise<void> {
  leaveMailFailure(core);
  try {
    for (const { id } of accounts) await askTwice(() => mailApi.sync(id));
  } catch (failure) {
    showMailFailure(core, failure, () => void fetchNewMail(core, accounts));
    return;
  }
  confirmMailRequest(core);
  const { report } = mailbox.get(core);
  const isAwaited = ({ id, status, syncedAt }: MailAccount) =>
    status === "ready" && accounts.some((one) => one.id === id && one.syncedAt === syncedAt);
  const stop = mailState.watch(
    core,
    (state) => state.accounts,
    (now = []) => {
      if (now.some(isAwaited)) return;
      stop();
      if (mailbox.get(core).report === report) showMailReport(core, undefined);
    },
  );
}
