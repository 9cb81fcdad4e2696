import { readStorageItem, writeStorageItem } from "../lib/storage";

/** A place in the client, or nothing: other sites, the manual and the licence notices are none. */
function safeAppPath(candidate: string | null | undefined): string | undefined {
  if (!candidate?.startsWith("/") || candidate.startsWith("//")) return undefined;
  if (!URL.canParse(candidate, location.origin)) return undefined;
  const { origin, pathname, search, hash } = new URL(candidate, location.origin);
  // Two slashes would begin the name of another site, as in "/.//evil.example".
  const isElsewhere = origin !== location.origin || pathname.startsWith("//");
  if (isElsewhere || /^\/(?:manual|licenses)(?:\/|$)/.test(pathname)) return undefined;
  return pathname + search + hash;
}

/** Lets the page's return link lead back to where its reader came from in the client. */
export function leadBack(): void {
  const link = document.querySelector<HTMLAnchorElement>("[data-manual-return], [data-license-return]");
  const page = link?.hasAttribute("data-license-return") ? "licenses" : "manual";
  const key = `ondrel.${page}.return-path`;

  const stored = safeAppPath(readStorageItem("tab", key));
  const requested = safeAppPath(new URLSearchParams(location.search).get("return"));
  if (requested) writeStorageItem("tab", key, requested);
  const { origin } = location;
  const referrer = document.referrer.startsWith(`${origin}/`)
    ? safeAppPath(document.referrer.slice(origin.length))
    : undefined;
  if (link) link.href = requested ?? referrer ?? stored ?? "/";
}
