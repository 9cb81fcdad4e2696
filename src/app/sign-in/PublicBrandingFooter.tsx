/*
 * Lists the site's help, terms, privacy and about links along with one to the licences, and leaves
 * out those whose address is empty. The licences link is built from the current address, which
 * first passes through addressWithoutSecrets.
 */
import "./PublicBrandingFooter.css";
import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { buildLicensesUrl } from "../../lib/public-pages";

// The address of a sign-up or password link holds its token, which must reach neither a log nor another page.
function addressWithoutSecrets(): Pick<Location, "pathname" | "search" | "hash"> {
  const { pathname } = location;
  // On these two paths the query and the fragment are both emptied and the path alone goes on. On
  // any other path, such as "/", the whole location is passed.
  const holdsToken = pathname === "/register" || pathname === "/password-reset";
  return holdsToken ? { pathname, search: "", hash: "" } : location;
}

/** The site's public links. */
export function PublicBrandingFooter({ branding }: { branding: Branding }) {
  const t = useTranslate();
  // Built on each render, so the licences link follows the address as it is then.
  const links: readonly { text: KnownText; href: string }[] = [
    { text: "도움말", href: branding.helpLink },
    { text: "서비스 약관", href: branding.termsLink },
    { text: "개인정보 처리방침", href: branding.privacyLink },
    { text: "서비스 정보", href: branding.aboutLink },
    { text: "라이선스", href: buildLicensesUrl(addressWithoutSecrets()) },
  ];
  return (
    <footer className="public-branding-footer">
      {links
        .filter(({ href }) => href !== "")
        .map(({ text, href }) => (
          <a key={text} href={href} target="_blank" rel="noopener noreferrer">
            {t(text)}
          </a>
        ))}
    </footer>
  );
}
