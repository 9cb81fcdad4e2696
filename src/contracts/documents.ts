import * as z from "zod";
import { DateTime, IdString } from "./fields";

export const CollaboraMode = z.enum(["disabled", "view", "edit"]);
export type CollaboraMode = z.infer<typeof CollaboraMode>;

export const CollaboraEditScope = z.enum(["owner_only", "conversation_members"]);
export type CollaboraEditScope = z.infer<typeof CollaboraEditScope>;

export const CollaboraSessionPermission = z.enum(["view", "edit"]);
export type CollaboraSessionPermission = z.infer<typeof CollaboraSessionPermission>;

// URL parsers read a backslash as the start of a path, so it is refused with the other separators.
export const CollaboraServerUrl = z
  .url()
  .max(2048)
  .regex(
    /^https:\/\/(?:\[[0-9a-f:.]+\]|[^/\\?#:@\s]+)(?::\d{1,5})?$/i,
    "Collabora server URL must be an HTTPS origin without credentials or a path",
  );

export const CollaboraSettings = z.object({
  mode: CollaboraMode,
  serverUrl: CollaboraServerUrl.nullable(),
  supportedExtensions: z.array(z.string().regex(/^[a-z0-9]+$/)).max(64),
});
export type CollaboraSettings = z.infer<typeof CollaboraSettings>;

export const CollaboraSessionRequest = z.object({ permission: CollaboraSessionPermission });
export type CollaboraSessionRequest = z.infer<typeof CollaboraSessionRequest>;

export const CollaboraPermission = z.object({
  attachmentId: IdString,
  editScope: CollaboraEditScope,
  canManagePermissions: z.boolean(),
});
export type CollaboraPermission = z.infer<typeof CollaboraPermission>;

export const CollaboraPermissionUpdate = CollaboraPermission.pick({ editScope: true });
export type CollaboraPermissionUpdate = z.infer<typeof CollaboraPermissionUpdate>;

/** An editor session of one attachment: the token is posted to `actionUrl`. */
export const CollaboraSession = z.object({
  attachmentId: IdString,
  actionUrl: z.url().max(8192),
  accessToken: z.string().min(40).max(100),
  accessTokenTtl: z.int().min(1),
  serverOrigin: z.url().max(2048),
  permission: CollaboraSessionPermission,
  editScope: CollaboraEditScope,
  canManagePermissions: z.boolean(),
});
export type CollaboraSession = z.infer<typeof CollaboraSession>;

export const AttachmentVersion = z.object({
  id: IdString,
  revision: z.int().min(1),
  sizeBytes: z.int().min(1),
  editedByUserId: IdString.nullable(),
  editedByDisplayName: z.string().min(1).max(200).nullable(),
  restoredFromVersionId: IdString.nullable(),
  createdAt: DateTime,
});
export type AttachmentVersion = z.infer<typeof AttachmentVersion>;

export const AttachmentVersionList = z.object({ versions: z.array(AttachmentVersion).max(1000) });
export type AttachmentVersionList = z.infer<typeof AttachmentVersionList>;
