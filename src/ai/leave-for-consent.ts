import { parseHttpUrl } from "../lib/http-url";

/** Leaves for the page on which the person lets the server into an account; it never comes back. */
export function leaveForConsent(address: string): Promise<never> {
  const url = parseHttpUrl(address);
  if (url === undefined) throw new Error("The consent page has no web address");
  location.assign(url);
  return new Promise<never>(() => {});
}
