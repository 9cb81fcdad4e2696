import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";

/** What the site says of itself, or else what one does here: "Pellora 로그인". */
export function siteHeading(
  { siteDescription, serviceName }: Branding,
  t: Translate,
  deed: KnownText = "로그인",
): string {
  return siteDescription || `${serviceName} ${t(deed)}`;
}
