/*
 * Defines people and teams as the other contracts refer to them, with the name limits and roles
 * they share. `User` is the full record, and two narrower shapes are picked from it, so a change
 * to its id, account id or display name reaches them too. `TeamMember` is declared on its own
 * because it adds role and activity and has a looser email rule.
 */
import * as z from "zod/mini";
import { DateTime, IdString, oneOf, shownName, trimmedText } from "./fields";

export const UserStatus = oneOf(["active", "disabled"]);
export type UserStatus = z.infer<typeof UserStatus>;

export const TeamKind = oneOf(["team", "onboarding"]);
export type TeamKind = z.infer<typeof TeamKind>;

export const WorkspaceRole = oneOf(["member", "workspace_admin", "system_admin"]);
export type WorkspaceRole = z.infer<typeof WorkspaceRole>;

/**
 * The length limits are exported beside their schemas; the schema is built from the constant, so
 * changing the number moves both.
 */
export const maxDisplayNameLength = 80;
export const DisplayName = trimmedText(1, maxDisplayNameLength);

export const maxTeamNameLength = 120;
export const TeamName = trimmedText(1, maxTeamNameLength);

/** A person within one team; `accountId` is the same in all teams of that person. */
export const User = z.object({
  id: IdString,
  accountId: z.optional(IdString),
  organizationId: IdString,
  displayName: shownName(DisplayName),
  email: z.email(),
  status: UserStatus,
});
export type User = z.infer<typeof User>;

/**
 * Enough to name a person in a list, for example who reacted to a message.
 */
export const UserReference = z.pick(User, { id: true, displayName: true });
export type UserReference = z.infer<typeof UserReference>;

/**
 * Picking keeps `accountId` optional, so code that matches a person across teams has to cope with
 * its absence.
 */
export const UserIdentity = z.pick(User, { id: true, accountId: true, displayName: true });
export type UserIdentity = z.infer<typeof UserIdentity>;

export const Organization = z.object({
  id: IdString,
  name: shownName(TeamName),
  slug: trimmedText(1, 80),
  kind: z.optional(TeamKind),
});
export type Organization = z.infer<typeof Organization>;

/**
 * Unlike in `User`, `email` may be null here, and so may `lastActiveAt`; the keys themselves must
 * still be present.
 */
export const TeamMember = z.object({
  id: IdString,
  displayName: shownName(DisplayName),
  email: z.nullable(z.email()),
  status: UserStatus,
  role: WorkspaceRole,
  createdAt: DateTime,
  lastActiveAt: z.nullable(DateTime),
});
export type TeamMember = z.infer<typeof TeamMember>;
