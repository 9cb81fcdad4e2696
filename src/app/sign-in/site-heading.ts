import type { Branding } from "../../contracts/site";
import type { Translate } from "../../language/translate";

/** What the site says of itself, or else what one does here. */
export function siteHeading({ siteDescription, serviceName }: Branding, t: Translate): string {
  return siteDescription || t(`${serviceName} 로그인`, `Sign in to ${serviceName}`);
}
