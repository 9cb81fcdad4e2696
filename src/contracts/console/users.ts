/*
 * Describes people as the administration console sees them: one account that spans teams, with a
 * membership for each team it belongs to. Accounts are read in pages, and the answers to a status
 * change or a password reset count the sessions that were revoked.
 */
import * as z from "zod/mini";
import { Count, checked, DateTime, hasAnyField, IdString, NextCursor, oneOf, shownName } from "../fields";
import { DisplayName, Organization, UserStatus, WorkspaceRole } from "../people";

/**
 * An entry of AdminAccount.memberships. Its status is a field of its own beside the account's
 * status, and the schema does not compare the two.
 */
export const AccountMembership = z.object({
  /** The person's id within that team. */
  userId: IdString,
  organization: Organization,
  status: UserStatus,
  role: WorkspaceRole,
  joinedAt: DateTime,
});
export type AccountMembership = z.infer<typeof AccountMembership>;

/** A person across all teams. */
export const AdminAccount = z.object({
  accountId: IdString,
  displayName: shownName(DisplayName),
  email: z.email(),
  authSource: oneOf(["local", "ldap", "sso"]),
  status: UserStatus,
  createdAt: DateTime,
  firstLoginAt: z.nullable(DateTime),
  lastLoginAt: z.nullable(DateTime),
  lastActiveAt: z.nullable(DateTime),
  memberships: z.array(AccountMembership),
});
export type AdminAccount = z.infer<typeof AdminAccount>;

export const AdminAccountPage = z.object({ users: z.array(AdminAccount), nextCursor: NextCursor });
export type AdminAccountPage = z.infer<typeof AdminAccountPage>;

export const AccountStatusUpdate = z.object({ status: UserStatus });
export type AccountStatusUpdate = z.infer<typeof AccountStatusUpdate>;

export const AccountStatusResult = z.object({
  accountId: IdString,
  status: UserStatus,
  revokedSessions: Count,
});
export type AccountStatusResult = z.infer<typeof AccountStatusResult>;

/**
 * `sent` admits only true, so this shape cannot express a reset that was not sent; a failure has
 * to be reported in another way.
 */
export const PasswordResetResult = z.object({ sent: z.literal(true), revokedSessions: Count });
export type PasswordResetResult = z.infer<typeof PasswordResetResult>;

/**
 * Both fields become optional first, and the refinement then refuses {}. Unknown keys are stripped
 * before it runs, so a body holding nothing but a misspelt field is refused too.
 */
export const AdminUserUpdate = checked(
  z.partial(z.object({ role: WorkspaceRole, status: UserStatus })),
  z.refine(hasAnyField, "At least one user administration field is required"),
);
export type AdminUserUpdate = z.infer<typeof AdminUserUpdate>;
