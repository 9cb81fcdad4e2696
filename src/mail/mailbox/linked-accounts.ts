import type { Core } from "../../core/core";
import { mailState } from "../mail-state";
import { chooseMailList } from "./list";
import { clearMailFailure, mailbox } from "./mailbox";

/** Lets go of what belonged to an account, or a time, that the server no longer keeps. Returns its end. */
export function followLinkedAccounts(core: Core): () => void {
  return mailState.watch(
    core,
    ({ accounts }) => accounts,
    (accounts = []) => {
      clearMailFailure(core, "accounts");
      const linked = new Set(accounts.map(({ id }) => id));
      const { bodies, choice } = mailbox.get(core);
      bodies.keepOnly(linked);
      if (choice.accountId !== undefined && !linked.has(choice.accountId)) {
        chooseMailList(core, { accountId: undefined, folder: "inbox" });
      }
    },
  );
}
