import { parseHttpUrl } from "../lib/http-url";
import { mayPageGo } from "../lib/leave-page";

/** Whoever is still here after so long has not got away. */
const longestLeaveMs = 10_000;

/**
 * Leaves for the page on which the person lets the server into an account, unless they would rather stay. It ends only
 * where they have come back to this very page, or never left it.
 */
export async function leaveForConsent(address: string): Promise<void> {
  const url = parseHttpUrl(address);
  if (url === undefined) throw new Error("The consent page has no web address");
  if (!mayPageGo()) return;
  location.assign(url);
  await new Promise((resolve) => {
    addEventListener("pageshow", resolve, { once: true });
    setTimeout(resolve, longestLeaveMs);
  });
}
