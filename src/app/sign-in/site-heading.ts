import type { Branding } from "../../contracts/site";
import type { KnownText } from "../../language/texts";
import { type Language, translate } from "../../language/translate";

/** What the site says of itself, or else what one does here: "Pellora 로그인". */
export function siteHeading(
  { siteDescription, serviceName }: Branding,
  language: Language,
  deed: KnownText = "로그인",
): string {
  return siteDescription || `${serviceName} ${translate(language, deed)}`;
}
