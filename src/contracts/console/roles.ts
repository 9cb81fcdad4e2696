/*
 * Defines the system roles, the permissions they can hold and the body that changes them. The
 * array of permission keys is the single source for both the runtime check and the PermissionKey
 * type. SystemRoleList reports all roles, including the one that cannot be edited, while
 * SystemRoleUpdate carries just the permissions and leaves naming the role to its caller.
 */
import * as z from "zod/mini";
import { areDistinct, Count, checked, DateTime, oneForEach, oneOf } from "../fields";

export const SystemRole = oneOf(["member", "channel_manager", "workspace_admin", "system_admin"]);
export type SystemRole = z.infer<typeof SystemRole>;

/** The roles whose permissions may be changed; a system administrator holds them all. */
export const EditableSystemRole = oneOf(["member", "channel_manager", "workspace_admin"]);
export type EditableSystemRole = z.infer<typeof EditableSystemRole>;

/** Every permission, in the order in which the console lists them. */
export const permissionKeys = [
  "team.create",
  "team.invite_members",
  "channel.public.create",
  "channel.public.manage_settings",
  "channel.public.manage_members",
  "channel.public.manage_roles",
  "channel.public.archive",
  "channel.public.convert",
  "channel.private.create",
  "channel.private.manage_settings",
  "channel.private.manage_members",
  "channel.private.manage_roles",
  "channel.private.archive",
  "channel.private.convert",
  "message.create",
  "message.edit_own",
  "message.edit_others",
  "message.delete_own",
  "message.delete_others",
  "message.react",
  "message.mention_channel",
  "message.mention_here",
  "integration.incoming_webhook.manage",
  "integration.outgoing_webhook.manage",
  "integration.slash_command.manage",
  "custom_emoji.create",
  "custom_emoji.delete_own",
  "custom_emoji.delete_others",
  "group.create",
  "group.manage_members",
  "group.edit",
  "group.delete",
  "ai.assistant.use",
  "ai.summary.use",
  "ai.writing.use",
  "ai.file_analysis.use",
  "ai.recap.manage",
  "ai.briefing.use",
  "ai.memory.manage",
  "ai.schedule.manage",
  "ai.calendar.read",
  "ai.calendar.write",
  "ai.meeting.prepare",
  "ai.connector.connect",
  "ai.skill.use",
  "ai.skill.publish",
  "ai.dashboard.create",
] as const;

/**
 * `as const` on the array keeps each key as a literal, so this type is a union of the keys rather
 * than string. Adding a key extends check and type at once; removing one makes any role that still
 * lists it fail to parse.
 */
export const PermissionKey = oneOf(permissionKeys);
export type PermissionKey = z.infer<typeof PermissionKey>;

/**
 * `editable` travels with each role, so a client need not work it out from the name.
 */
export const SystemRoleList = z.object({
  roles: oneForEach(
    SystemRole,
    z.object({
      role: SystemRole,
      editable: z.boolean(),
      assignedUserCount: Count,
      enabledPermissions: z.array(PermissionKey),
      updatedAt: z.nullable(DateTime),
    }),
  ),
});
export type SystemRoleList = z.infer<typeof SystemRoleList>;

/**
 * An empty list is valid and enables nothing. A repeated key is refused rather than merged:
 * "team.create" sent twice fails, although both entries are known.
 */
export const SystemRoleUpdate = z.object({
  enabledPermissions: checked(z.array(PermissionKey), z.refine(areDistinct, "Permissions must be unique")),
});
export type SystemRoleUpdate = z.infer<typeof SystemRoleUpdate>;
