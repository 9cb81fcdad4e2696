import * as z from "zod";
import { DateTime, IdString } from "./fields";

export const UserStatus = z.enum(["active", "disabled"]);
export type UserStatus = z.infer<typeof UserStatus>;

export const TeamKind = z.enum(["team", "onboarding"]);
export type TeamKind = z.infer<typeof TeamKind>;

export const WorkspaceRole = z.enum(["member", "workspace_admin", "system_admin"]);
export type WorkspaceRole = z.infer<typeof WorkspaceRole>;

/** A person within one team; `accountId` is the same in all teams of that person. */
export const User = z.object({
  id: IdString,
  accountId: IdString.optional(),
  organizationId: IdString,
  displayName: z.string().trim().min(1).max(80),
  email: z.email(),
  status: UserStatus,
});
export type User = z.infer<typeof User>;

export const UserReference = User.pick({ id: true, displayName: true });
export type UserReference = z.infer<typeof UserReference>;

export const UserIdentity = User.pick({ id: true, accountId: true, displayName: true });
export type UserIdentity = z.infer<typeof UserIdentity>;

export const Organization = z.object({
  id: IdString,
  name: z.string().trim().min(1).max(120),
  slug: z.string().trim().min(1).max(80),
  kind: TeamKind.optional(),
});
export type Organization = z.infer<typeof Organization>;

export const TeamMember = z.object({
  id: IdString,
  displayName: User.shape.displayName,
  email: z.email().nullable(),
  status: UserStatus,
  role: WorkspaceRole,
  createdAt: DateTime,
  lastActiveAt: DateTime.nullable(),
});
export type TeamMember = z.infer<typeof TeamMember>;
