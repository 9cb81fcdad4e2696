/*
 * Holds the Korean names of the roles and answers two questions about an account's memberships:
 * which of them are in real teams, and which role is the highest among them.
 */
import type { AccountMembership } from "../../../contracts/console/users";
import type { WorkspaceRole } from "../../../contracts/people";
import type { KnownText } from "../../../language/texts";

export const teamRoleNames: Readonly<Record<WorkspaceRole, KnownText>> = {
  member: "팀 구성원",
  workspace_admin: "팀 관리자",
  system_admin: "슈퍼 관리자",
};

/** The memberships of real teams: the onboarding space is none. */
export function listTeamMemberships(memberships: readonly AccountMembership[]): AccountMembership[] {
  return memberships.filter(({ organization }) => organization.kind !== "onboarding");
}

export function findHighestRole(memberships: readonly AccountMembership[]): WorkspaceRole {
  // The order of this tuple is the ranking, not the order of the memberships: with member,
  // workspace_admin and system_admin the search stops at system_admin.
  const highest = (["system_admin", "workspace_admin"] as const).find((role) =>
    memberships.some((membership) => membership.role === role),
  );
  // Reached when no membership has an administrator role, and also for an empty list.
  return highest ?? "member";
}
