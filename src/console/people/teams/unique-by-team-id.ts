import type { AdminTeam } from "../../../contracts/console/teams";

/** Keeps each team once, where it stands first, with the record that came last. */
export function uniqueByTeamId(teams: readonly AdminTeam[]): AdminTeam[] {
  return [...new Map(teams.map((team) => [team.organization.id, team])).values()];
}
