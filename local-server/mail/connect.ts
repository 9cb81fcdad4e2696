import type { Company } from "../core/company";
import { receiveMail } from "./arrival";
import type { LinkedAccount } from "./mailbox";
import { fillNewAccount } from "./seed/seed";

/** Tries to reach the mail server, which takes a while, and fetches what has come meanwhile. */
export function connect(company: Company, account: LinkedAccount): void {
  account.status = "connecting";
  company.inBackground(async () => {
    await company.pause(1500);
    if (account.status !== "connecting") return;
    account.status = account.fault === null ? "ready" : "error";
    if (account.fault !== null) return;
    account.syncedAt = company.now();
    if (account.mails.length === 0) fillNewAccount(company, account);
    for (const mail of account.held.splice(0)) receiveMail(company, account, mail);
  });
}
