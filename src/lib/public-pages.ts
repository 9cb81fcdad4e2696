/** The page with the desktop and mobile apps. */
export const downloadsPagePath = "/downloads";

export function isDownloadsPath(path: string): boolean {
  return /^\/downloads\/*$/.test(path);
}

/** Whether a link leads to this site's own downloads page. */
export function isDownloadsPageUrl(link: string, origin: string): boolean {
  if (link === "" || !URL.canParse(link, origin)) return false;
  const url = new URL(link, origin);
  return url.origin === origin && isDownloadsPath(url.pathname);
}

/** The licence notices, which lead back to the given address. */
export function buildLicensesUrl(
  { pathname, search, hash }: Pick<Location, "pathname" | "search" | "hash">,
  anchor?: "project" | "third-party",
): string {
  const url = `/licenses/index.html?return=${encodeURIComponent(pathname + search + hash)}`;
  return anchor === undefined ? url : `${url}#${anchor}`;
}
