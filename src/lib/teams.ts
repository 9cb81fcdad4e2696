import type { TeamMembership } from "../contracts/teams";
import { defaultBranding } from "./site";

/** The teams with one marked as current; what is already right stays the same value. */
export function markCurrentTeam(teams: TeamMembership[], organizationId: string): TeamMembership[] {
  if (!teams.some((team) => team.organization.id === organizationId)) return teams;
  return teams.map((team) => {
    const current = team.organization.id === organizationId;
    return team.current === current ? team : { ...team, current };
  });
}

/** The one or two letters that stand for a team without a logo. */
export function getInitials(teamName: string): string {
  const [first = defaultBranding.serviceName.charAt(0), second] = teamName.split(/\s+/).filter(Boolean);
  // By code points: half an emoji is no letter.
  const letters = Array.from(first);
  return second === undefined ? letters.slice(0, 2).join("") : `${letters[0]}${Array.from(second)[0]}`;
}
