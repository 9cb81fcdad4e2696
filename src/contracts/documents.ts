/*
 * Describes what passes between client and server when an attachment is opened in a Collabora
 * editor, and how its stored versions are listed. The small word lists for mode, scope and
 * permission come first, since the object schemas below are built from them. Where a schema and a
 * type share a name, the type is inferred from the schema, so a changed rule changes both.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
  IdString,
  list,
  oneOf,
  PositiveInteger,
  shownName,
  text,
  WebAddress,
} from "./fields";

export const CollaboraMode = oneOf(["disabled", "view", "edit"]);
export type CollaboraMode = z.infer<typeof CollaboraMode>;

export const CollaboraEditScope = oneOf(["owner_only", "conversation_members"]);
export type CollaboraEditScope = z.infer<typeof CollaboraEditScope>;

export const CollaboraSessionPermission = oneOf(["view", "edit"]);
export type CollaboraSessionPermission = z.infer<typeof CollaboraSessionPermission>;

// URL parsers read a backslash as the start of a path, so it is refused with the other separators.
export const CollaboraServerUrl = checked(
  z.url(),
  z.maxLength(2048),
  z.regex(
    /^https:\/\/(?:\[[0-9a-f:.]+\]|[^/\\?#:@\s]+)(?::\d{1,5})?$/i,
    "Collabora server URL must be an HTTPS origin without credentials or a path",
  ),
);

/**
 * An extension is lower-case letters and digits without a dot: "docx" passes, ".docx" and "DOCX"
 * do not. The list may be empty. `serverUrl` may be null in every mode, so a caller has to check
 * it even when `mode` is "edit".
 */
export const CollaboraSettings = z.object({
  mode: CollaboraMode,
  serverUrl: z.nullable(CollaboraServerUrl),
  supportedExtensions: list(checked(z.string(), z.regex(/^[a-z0-9]+$/)), 0, 64),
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

/**
 * Picked from the record above, so both take the same scopes. `editScope` stays required, and
 * other keys of a body are dropped rather than refused.
 */
export const CollaboraPermissionUpdate = z.pick(CollaboraPermission, { editScope: true });
export type CollaboraPermissionUpdate = z.infer<typeof CollaboraPermissionUpdate>;

/** An editor session of one attachment: the token is posted to `actionUrl`. */
export const CollaboraSession = z.object({
  attachmentId: IdString,
  actionUrl: checked(z.url(), z.maxLength(8192)),
  accessToken: text(40, 100),
  accessTokenTtl: PositiveInteger,
  serverOrigin: WebAddress,
  permission: CollaboraSessionPermission,
  editScope: CollaboraEditScope,
  canManagePermissions: z.boolean(),
});
export type CollaboraSession = z.infer<typeof CollaboraSession>;

/**
 * A size of 0 is refused. The editor's name is measured first and then cleaned by `shownName`, so
 * a name made only of invisible signs arrives as "?", while null stays null.
 */
export const AttachmentVersion = z.object({
  id: IdString,
  revision: PositiveInteger,
  sizeBytes: PositiveInteger,
  editedByUserId: z.nullable(IdString),
  editedByDisplayName: z.nullable(shownName(text(1, 200))),
  restoredFromVersionId: z.nullable(IdString),
  createdAt: DateTime,
});
export type AttachmentVersion = z.infer<typeof AttachmentVersion>;

/**
 * A list of 1001 versions is refused as a whole, not cut, and so is a list with one version that
 * breaks a rule.
 */
export const AttachmentVersionList = z.object({ versions: list(AttachmentVersion, 0, 1000) });
export type AttachmentVersionList = z.infer<typeof AttachmentVersionList>;
