/*
 * Answers what each system role permits and how many people hold it, and replaces the permissions
 * of a role. Both routes end in answerRoles, so a change is answered with the whole list and
 * freshly made counts. The permissions live in the per-company record from rolesOf, which the PUT
 * route writes to directly. After the write, tellOfRights reaches the users of the company,
 * because the rights shown in their channels can depend on it.
 */
import {
  EditableSystemRole,
  type SystemRole,
  SystemRoleList,
  SystemRoleUpdate,
} from "../../src/contracts/console/roles";
import { tellOfRights } from "../conversation/channels";
import { conversationsWith } from "../conversation/conversation";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
import { adminRoute, type Call, type Route } from "../core/route";
import { rolesOf } from "../people/permissions";

/**
 * Counts accounts, not team users: one person with users in three teams is counted once. Everybody
 * counts as a member, and a channel manager is known by a seat in some conversation, not by the
 * role of the user.
 */
function countHolders(company: Company, role: SystemRole): number {
  const users = [...company.users.values()];
  const holds = ({ id, role: own }: (typeof users)[number]) =>
    role === "channel_manager"
      ? conversationsWith(company, id).some(({ seats }) => seats.get(id)?.role === "manager")
      : role === "member" || own === role;
  return new Set(users.filter(holds).map(({ accountId }) => accountId)).size;
}

function answerRoles(call: Call): Response {
  const { company } = call;
  const roles = (["member", "channel_manager", "workspace_admin", "system_admin"] as const).map((role) => ({
    role,
    editable: role !== "system_admin",
    assignedUserCount: countHolders(company, role),
    ...rolesOf(company)[role],
  }));
  return call.answer(SystemRoleList, { roles });
}

export const roleRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/system-roles", answerRoles),
  adminRoute("PUT", "/admin/system-roles/:role", async (call) => {
    const role = EditableSystemRole.safeParse(call.param("role")).data;
    if (!role) throw new Refusal(409, "SYSTEM_ROLE_LOCKED", "This role cannot be changed");
    const { enabledPermissions } = await call.body(SystemRoleUpdate);
    // Replaces the entry as a whole, so permissions that are not in the request are gone.
    rolesOf(call.company)[role] = { enabledPermissions, updatedAt: call.company.now() };
    for (const user of call.company.users.values()) tellOfRights(call.company, user);
    return answerRoles(call);
  }),
];
