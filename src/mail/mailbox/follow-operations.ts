import { mailApi } from "../../api/mail";
import { doOnce } from "../../api/unanswered";
import type { MailFolderRequest } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { waitForMailOperations } from "../wait-for-operations";
import { confirmMailRequest, mailbox, refreshMailbox, showMailFailure, showMailReport } from "./mailbox";

/**
 * Shows what has come of a request as soon as the mail server has carried it out, and returns whether it has not failed;
 * `retry` makes it once more.
 */
export async function followMailOperations(
  core: Core,
  operations: Set<string>,
  retry: () => void,
): Promise<boolean> {
  const { report } = mailbox.get(core);
  try {
    await waitForMailOperations(operations);
    if (operations.size === 0 && mailbox.get(core).report === report) showMailReport(core, undefined);
    return true;
  } catch (failure) {
    showMailReport(core, undefined);
    showMailFailure(core, failure, retry);
    return false;
  } finally {
    refreshMailbox(core);
  }
}

/** The changes of an account's folders that the mail server has yet to make, or has not made. */
async function listFolderChanges(account: string): Promise<string[]> {
  const { operations } = await mailApi.operations();
  return operations
    .filter(({ type, accountId }) => type === "folder" && accountId === account)
    .map(({ id }) => id);
}

/**
 * Has the mail server make a folder or give one another name, and says above the mailbox how that ends. The request does not
 * tell which operation does it, so it is the one that was not there before.
 */
export async function changeMailFolder(core: Core, request: MailFolderRequest): Promise<void> {
  const earlier = new Set(await listFolderChanges(request.accountId));
  const listNew = async () => (await listFolderChanges(request.accountId)).filter((id) => !earlier.has(id));
  await doOnce<unknown>(
    () => mailApi.folder(request),
    async () => (await listNew())[0],
  );
  confirmMailRequest(core);
  const retry = () =>
    void changeMailFolder(core, request).catch((failure) => showMailFailure(core, failure, retry));
  listNew().then(
    (operations) => followMailOperations(core, new Set(operations), retry),
    () => {},
  );
}
