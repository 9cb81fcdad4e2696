import {
  type PermissionKey,
  permissionKeys,
  type SystemRole,
  type SystemRoleList,
} from "../../src/contracts/console/roles";
import type { Company, TeamUser } from "../core/company";
import { ownState } from "../core/own-state";

type RoleSettings = Pick<SystemRoleList["roles"][number], "enabledPermissions" | "updatedAt">;

const managing = /manage|archive|convert|others|mention_|publish/;
const isForChannels = (key: PermissionKey) => /^(channel|message)/.test(key);

/** What each role may do; whoever is more than a member also has what members have. */
export const rolesOf = ownState((_: Company): Record<SystemRole, RoleSettings> => {
  const allow = (isAllowed: (key: PermissionKey) => boolean): RoleSettings => {
    return { enabledPermissions: permissionKeys.filter(isAllowed), updatedAt: null };
  };
  return {
    member: allow((key) => key.startsWith("ai.") || !managing.test(key)),
    channel_manager: allow((key) => isForChannels(key) && managing.test(key)),
    workspace_admin: allow((key) => managing.test(key)),
    system_admin: allow(() => true),
  };
});

/** Whether a user may do something, in one of the channels that they manage or elsewhere. */
export function permits(
  company: Company,
  user: TeamUser,
  key: PermissionKey,
  managesChannel = false,
): boolean {
  const roles = rolesOf(company);
  const held: SystemRole[] = ["member", user.role, ...(managesChannel ? (["channel_manager"] as const) : [])];
  return held.some((role) => roles[role].enabledPermissions.includes(key));
}
