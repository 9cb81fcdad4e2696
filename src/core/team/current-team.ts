import type { TeamMembership } from "../../contracts/teams";

/** The teams with one marked as current; what is already right stays the same value. */
export function markCurrentTeam(teams: TeamMembership[], organizationId: string): TeamMembership[] {
  if (!teams.some((team) => team.organization.id === organizationId)) return teams;
  return teams.map((team) => {
    const current = team.organization.id === organizationId;
    return team.current === current ? team : { ...team, current };
  });
}
