/*
 * Defines the shapes in which the administration console reads teams and their members and changes
 * them. Each schema has an inferred type of the same name, so the runtime check and the static
 * type change together. Page schemas put a cursor beside the records, and the remaining ones check
 * request bodies.
 */
import * as z from "zod/mini";
import { Count, DateTime, IdString, NextCursor, oneOf, text } from "../fields";
import { Organization, TeamMember, TeamName, WorkspaceRole } from "../people";

export const AdminTeam = z.object({
  organization: Organization,
  memberCount: Count,
  activeMemberCount: Count,
  channelCount: Count,
  archivedChannelCount: Count,
  logoUpdatedAt: z.nullable(DateTime),
  createdAt: DateTime,
});
export type AdminTeam = z.infer<typeof AdminTeam>;

export const AdminTeamPage = z.object({ teams: z.array(AdminTeam), nextCursor: NextCursor });
export type AdminTeamPage = z.infer<typeof AdminTeamPage>;

export const AdminTeamMember = z.extend(TeamMember, { accountId: IdString });
export type AdminTeamMember = z.infer<typeof AdminTeamMember>;

export const AdminTeamMemberPage = z.object({ members: z.array(AdminTeamMember), nextCursor: NextCursor });
export type AdminTeamMemberPage = z.infer<typeof AdminTeamMemberPage>;

/**
 * A body without a role gets "member". AdminTeamMemberUpdate has no such default, so leaving the
 * role out there fails instead of demoting somebody.
 */
export const AdminTeamMemberCreate = z.object({
  accountId: IdString,
  role: z._default(WorkspaceRole, "member"),
});
export type AdminTeamMemberCreate = z.infer<typeof AdminTeamMemberCreate>;

export const AdminTeamMemberUpdate = z.object({ role: WorkspaceRole });
export type AdminTeamMemberUpdate = z.infer<typeof AdminTeamMemberUpdate>;

export const UpdateAdminTeamRequest = z.object({ name: TeamName });
export type UpdateAdminTeamRequest = z.infer<typeof UpdateAdminTeamRequest>;

/**
 * The limits count base64 characters, not bytes: four characters carry three bytes, so 400,000
 * characters hold at most 300,000 bytes of image.
 */
export const UploadAdminTeamLogoRequest = z.object({
  contentType: oneOf(["image/jpeg", "image/png", "image/webp"]),
  dataBase64: text(4, 400_000),
});
export type UploadAdminTeamLogoRequest = z.infer<typeof UploadAdminTeamLogoRequest>;
