import type { MailAccount } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { mailState } from "../mail-state";
import { returnToMailList } from "./address";
import { chooseMailList } from "./list";
import { clearMailFailure, mailbox, tellMailFailure } from "./mailbox";

/** The folder that has taken this one's place: many a mail server knows a renamed one by its new name alone. */
function findRenamed(
  folder: string,
  before: MailAccount | undefined,
  now: MailAccount | undefined,
): string | undefined {
  const has = (account: MailAccount | undefined, id: string) => account?.folders.some((one) => one.id === id);
  if (!has(before, folder) || has(now, folder)) return undefined;
  const added = now?.folders.filter(({ id }) => !has(before, id)) ?? [];
  return added.length === 1 ? added[0]?.id : undefined;
}

/**
 * Lets go of what belonged to an account, or a time, that the server no longer keeps, and stays with the open folder when it
 * gets another name. Returns its end.
 */
export function followLinkedAccounts(core: Core): () => void {
  let { accounts: before = [] } = mailState.get(core);
  return mailState.watch(
    core,
    ({ accounts }) => accounts,
    (accounts = []) => {
      clearMailFailure(core, "accounts");
      const linked = new Set(accounts.map(({ id }) => id));
      const { bodies, choice, openThread, writing } = mailbox.get(core);
      bodies.keepOnly(linked);
      // A colleague may have passed on the address of a mail. An answer that is being written keeps its place.
      if (openThread && !linked.has(openThread.accountId) && writing === undefined) {
        returnToMailList(core);
        tellMailFailure(core, core.t("내 메일함에 없는 대화입니다."));
      }
      if (choice.accountId !== undefined && !linked.has(choice.accountId)) {
        chooseMailList(core, { accountId: undefined, folder: "inbox" });
      }
      const [known, chosen] = [before, accounts].map((all) => all.find(({ id }) => id === choice.accountId));
      const folder = findRenamed(choice.folder, known, chosen);
      if (folder !== undefined) chooseMailList(core, { folder });
      before = accounts;
    },
  );
}
