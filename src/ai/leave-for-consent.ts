import { parseHttpUrl } from "../lib/http-url";
import { mayPageGo } from "../lib/leave-page";

/**
 * Leaves for the page on which the person lets the server into an account, and never comes back, unless they would
 * rather stay.
 */
export async function leaveForConsent(address: string): Promise<void> {
  const url = parseHttpUrl(address);
  if (url === undefined) throw new Error("The consent page has no web address");
  if (!mayPageGo()) return;
  location.assign(url);
  await new Promise<never>(() => {});
}
