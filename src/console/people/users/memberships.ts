import type { AccountMembership } from "../../../contracts/console/users";
import type { WorkspaceRole } from "../../../contracts/people";
import type { FailureTexts } from "../../frame/console-texts";

/** The memberships of real teams: the onboarding space is none. */
export function listTeamMemberships(memberships: readonly AccountMembership[]): AccountMembership[] {
  return memberships.filter(({ organization }) => organization.kind !== "onboarding");
}

export function findHighestRole(memberships: readonly AccountMembership[]): WorkspaceRole {
  const highest = (["system_admin", "workspace_admin"] as const).find((role) =>
    memberships.some((membership) => membership.role === role),
  );
  return highest ?? "member";
}

/** Changes what an account is in a team. Where the answer is lost, `isDone` judges by its newest memberships. */
export type ChangeMembership = (
  userId: string,
  request: () => Promise<void>,
  isDone: (memberships: readonly AccountMembership[]) => boolean,
  texts: FailureTexts,
) => Promise<void>;
