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

type Place = Pick<Location, "pathname" | "search" | "hash">;

function returnTo({ pathname, search, hash }: Place): string {
  return `?return=${encodeURIComponent(pathname + search + hash)}`;
}

/** The user guide, which leads back to the given place. */
export function buildManualUrl(place: Place): string {
  return `/manual/${returnTo(place)}`;
}

/** The licence notices, which lead back to the given place. */
export function buildLicensesUrl(place: Place, anchor?: "project" | "third-party"): string {
  const url = `/licenses/index.html${returnTo(place)}`;
  return anchor === undefined ? url : `${url}#${anchor}`;
}
