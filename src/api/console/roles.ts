/*
 * Reads the system roles and sets the permissions of one. The update takes the enabled permissions
 * as a list, not as a change to them, so include those that should stay.
 */
import { type PermissionKey, type SystemRole, SystemRoleList } from "../../contracts/console/roles";
import { get, put, url } from "../request";

export const listAdminSystemRoles = () => get(SystemRoleList, "/api/v1/admin/system-roles");

export const updateAdminSystemRole = (role: SystemRole, enabledPermissions: readonly PermissionKey[]) =>
  put(SystemRoleList, url`/api/v1/admin/system-roles/${role}`, { enabledPermissions });
