/*
 * Creates team records with their defaults and reduces them to the organization that clients
 * receive.
 */
import type { Organization } from "../../src/contracts/people";
import type { Company, Team } from "../core/company";
import { founded } from "../seed/people";

type NewTeam = Pick<Team, "id" | "name"> & Partial<Team>;

/** Adds a team that nobody is in yet. */
export function addTeam(company: Company, team: NewTeam): void {
  // The given fields come last and override the defaults: with only id "labs" and a name, the slug
  // is "labs" and everyone may invite.
  company.teams.set(team.id, {
    slug: team.id,
    kind: "team",
    logo: null,
    logoUpdatedAt: null,
    createdAt: founded,
    invitationPolicy: "everyone",
    ...team,
  });
}

export function toOrganization(company: Company, teamId: string): Organization {
  const { id, name, slug, kind } = company.team(teamId);
  return { id, name, slug, kind };
}
