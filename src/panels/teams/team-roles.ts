import type { WorkspaceRole } from "../../contracts/people";
import type { KnownText } from "../../language/texts";

/** What a person is in a team, in Korean. */
export const teamRoleLabels: Record<WorkspaceRole, KnownText> = {
  system_admin: "슈퍼 관리자",
  workspace_admin: "팀 관리자",
  member: "팀 구성원",
};
