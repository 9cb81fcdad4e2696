import { mailApi } from "../api/mail";
import type { Core } from "../core/core";
import { startPolling } from "../lib/polling";
import { noteMail } from "./mail-state";

const intervalMs = 10_000;

/** Asks for the accounts; whatever an earlier question still brings is dropped. */
export async function loadMailAccounts(core: Core): Promise<void> {
  const guard = core.guards.latest("mail accounts");
  const list = await mailApi.accounts();
  guard.apply(() => noteMail(core, list));
}

/** Keeps the accounts fresh for a screen that shows them, also while nobody sees the page. Returns its end. */
export function followMailAccounts(core: Core, onFailure: (error: unknown) => void): () => void {
  return startPolling(() => loadMailAccounts(core), { intervalMs, runsHidden: true, onFailure }).stop;
}
