/*
 * Builds the help menu's entries from the site's branding. All candidates are listed in display
 * order first, and those with an empty address are dropped at the end.
 */
import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import { buildLicensesUrl } from "../../lib/public-pages";
import type { IconName } from "../../ui/Icon";

interface HelpLink {
  href: string;
  /** In Korean. */
  label: KnownText;
  icon: IconName;
}

/** Where the help menu leads; the site's own pages lead back to this place. */
export function buildHelpLinks(
  branding: Branding,
  place: Pick<Location, "pathname" | "search" | "hash">,
): HelpLink[] {
  // A switched-off community link becomes an empty address, so the one filter below covers both an
  // unset link and a disabled one.
  const links: HelpLink[] = [
    {
      href: branding.askCommunityEnabled ? branding.communityLink : "",
      label: "커뮤니티에 문의",
      icon: "user",
    },
    { href: buildLicensesUrl(place), label: "라이선스", icon: "file" },
    { href: branding.helpLink, label: "도움말", icon: "info" },
    { href: branding.reportProblemLink, label: "문제 보고", icon: "message" },
    { href: branding.aboutLink, label: "서비스 정보", icon: "products" },
    { href: branding.termsLink, label: "서비스 약관", icon: "file" },
    { href: branding.privacyLink, label: "개인정보 처리방침", icon: "shield" },
  ];
  return links.filter(({ href }) => href !== "");
}
