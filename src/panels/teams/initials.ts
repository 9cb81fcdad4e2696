import { defaultBranding } from "../../lib/site";

/** The one or two letters that stand for a team without a logo. */
export function getInitials(teamName: string): string {
  const [first = defaultBranding.serviceName.charAt(0), second] = teamName.split(/\s+/).filter(Boolean);
  // By code points: half an emoji is no letter.
  const letters = Array.from(first);
  return second === undefined ? letters.slice(0, 2).join("") : `${letters[0]}${Array.from(second)[0]}`;
}
