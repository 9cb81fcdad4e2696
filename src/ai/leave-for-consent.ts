import type { Core } from "../core/core";
import { parseHttpUrl } from "../lib/http-url";
import { mayPageGo } from "../lib/leave-page";
import { beginWaiting } from "../lib/waiting";

/** Whoever is still here after so long has not got away. */
const longestLeaveMs = 10_000;

/** Leaves unless the person would rather stay. It ends only where they have come back to this very page, or never left it. */
async function leaveFor(url: URL): Promise<void> {
  if (!mayPageGo()) return;
  location.assign(url);
  await new Promise((resolve) => {
    addEventListener("pageshow", resolve, { once: true });
    setTimeout(resolve, longestLeaveMs);
  });
}

/**
 * Leaves for the page on which the person lets the server into an account, once its address is known. Whoever is busy with
 * something else by then goes there when they like.
 */
export async function leaveForConsent(core: Core, name: string, ask: () => Promise<string>): Promise<void> {
  const isStillWaiting = beginWaiting();
  const url = parseHttpUrl(await ask());
  if (url === undefined) throw new Error("The consent page has no web address");
  if (isStillWaiting()) return leaveFor(url);
  core.notify({
    text: core.t(
      `${name} 연결을 마치려면 권한을 허용해 주세요.`,
      `Grant access to finish connecting ${name}.`,
    ),
    action: { label: "열기", run: () => void leaveFor(url) },
  });
}
