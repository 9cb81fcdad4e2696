import { mailApi } from "../api/mail";
import type { Core } from "../core/core";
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
  let isShown = true;
  const load = () =>
    loadMailAccounts(core).catch((error) => {
      if (isShown) onFailure(error);
    });
  void load();
  const timer = setInterval(load, intervalMs);
  return () => {
    isShown = false;
    clearInterval(timer);
  };
}
