import type { Branding } from "../contracts/site";

/** Where the site offers its app for this phone or tablet; empty elsewhere. */
export function getAppStoreLink(
  branding: Pick<Branding, "iosAppDownloadLink" | "androidAppDownloadLink">,
  userAgent = navigator.userAgent,
): string {
  if (/iphone|ipad|ipod/i.test(userAgent)) return branding.iosAppDownloadLink;
  return /android/i.test(userAgent) ? branding.androidAppDownloadLink : "";
}
