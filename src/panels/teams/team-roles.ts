import type { WorkspaceRole } from "../../contracts/people";
import type { KnownText } from "../../language/texts";

/** What a person is in a team, in Korean, and in the order in which lists offer it. */
export const teamRoleLabels: Record<WorkspaceRole, KnownText> = {
  member: "팀 구성원",
  workspace_admin: "팀 관리자",
  system_admin: "슈퍼 관리자",
};
