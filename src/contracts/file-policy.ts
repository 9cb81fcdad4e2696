/*
 * Describes the settings and records around attachments: file limits, virus scanning, image
 * watermarks and the Collabora editor. Most groups pair a full record for reading with a narrower
 * body for changing it, cut from the record by `pick` or `omit` so that the field rules stay the
 * same. Rules that compare several fields are added to the update bodies only, so a stored record
 * is still readable when it breaks them. Several Collabora schemas share their names with those in
 * documents.ts but are separate objects, so a change to one does not reach the other.
 */
import * as z from "zod";
import { DateTime, IdString, OffsetDateTime } from "./fields";
import { WorkspaceRole } from "./people";

/** A team's rules for attachments; the extension `*` allows every file. */
export const FilePolicy = z.object({
  maxFileSizeMb: z.int().min(1).max(100),
  maxFilesPerMessage: z.int().min(1).max(20),
  allowedExtensions: z
    .array(
      z
        .string()
        .trim()
        .toLowerCase()
        .regex(/^(?:\*|[a-z0-9][a-z0-9+._-]{0,31})$/),
    )
    .min(1)
    .max(100),
  canManage: z.boolean(),
  adminRole: WorkspaceRole,
  updatedAt: DateTime.nullable(),
});
export type FilePolicy = z.infer<typeof FilePolicy>;

/**
 * The three counts may be 0. Times may carry an offset here, such as "+09:00", while `updatedAt`
 * of `FilePolicy` must end in "Z".
 */
export const AntivirusStatus = z.object({
  enabled: z.boolean(),
  pendingFiles: z.int().min(0),
  infectedFiles: z.int().min(0),
  failedFiles: z.int().min(0),
  lastCompletedAt: OffsetDateTime.nullable(),
  updatedAt: OffsetDateTime.nullable(),
});
export type AntivirusStatus = z.infer<typeof AntivirusStatus>;

/**
 * The switch is required, so an empty body fails. Counts and times that are sent along are
 * dropped, not stored from here.
 */
export const AntivirusUpdate = AntivirusStatus.pick({ enabled: true });
export type AntivirusUpdate = z.infer<typeof AntivirusUpdate>;

export const ImageWatermarkSettings = z.object({
  enabled: z.boolean(),
  visibleEnabled: z.boolean(),
  invisibleEnabled: z.boolean(),
  updatedAt: OffsetDateTime.nullable(),
});
export type ImageWatermarkSettings = z.infer<typeof ImageWatermarkSettings>;

/**
 * Switching watermarks on needs at least one method: `enabled` true with both methods false is
 * refused. With `enabled` false the same pair passes, so everything can be switched off together.
 * The rule comes after `omit`, because it belongs to the update and not to the record.
 */
export const ImageWatermarkSettingsUpdate = ImageWatermarkSettings.omit({ updatedAt: true }).refine(
  (body) => !body.enabled || body.visibleEnabled || body.invisibleEnabled,
  "At least one watermark method must be enabled",
);
export type ImageWatermarkSettingsUpdate = z.infer<typeof ImageWatermarkSettingsUpdate>;

/**
 * The text is trimmed and put in capitals before the pattern is tried, so " od-12ab-34cd-56ef-7890
 * " passes and comes out as "OD-12AB-34CD-56EF-7890". A token without its hyphens is refused.
 */
export const WatermarkTokenLookup = z.object({
  token: z
    .string()
    .trim()
    .toUpperCase()
    .regex(/^OD(?:-[0-9A-F]{4}){4}$/),
});
export type WatermarkTokenLookup = z.infer<typeof WatermarkTokenLookup>;

/** One delivery of a watermarked image to one person. */
export const WatermarkMatch = z.object({
  attachmentId: IdString.nullable(),
  userId: z.string().nullable(),
  token: z.string(),
  fileName: z.string(),
  displayName: z.string(),
  email: z.string(),
  deliveryCount: z.int().min(1),
  firstDeliveredAt: DateTime,
  lastDeliveredAt: DateTime,
  confidence: z.number().min(-1).max(1).nullable().default(null),
});
export type WatermarkMatch = z.infer<typeof WatermarkMatch>;

/**
 * No match is a valid answer: `matches` is then an empty list, and more than 100 are refused. A
 * match that lacks `confidence` gets null from its default, so readers have to handle null but not
 * undefined.
 */
export const WatermarkLookupResult = z.object({
  method: z.enum(["visible_token", "invisible_watermark"]),
  matches: z.array(WatermarkMatch).max(100),
  historicalCoverageLimited: z.boolean(),
});
export type WatermarkLookupResult = z.infer<typeof WatermarkLookupResult>;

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

/**
 * Extensions are not put in lower case here, as `FilePolicy` does with its own: "DOCX" is refused
 * instead of becoming "docx", and `*` has no place. `serverUrl` may be null in every mode; only
 * `CollaboraSettingsUpdate` ties the two together.
 */
export const CollaboraAdminSettings = z.object({
  mode: CollaboraMode,
  serverUrl: CollaboraServerUrl.nullable(),
  supportedExtensions: z.array(z.string().regex(/^[a-z0-9]+$/)).max(64),
  updatedAt: DateTime.nullable(),
});
export type CollaboraAdminSettings = z.infer<typeof CollaboraAdminSettings>;

/**
 * The same settings without the time of the last change; a record that still carries `updatedAt`
 * parses, and the field is dropped.
 */
export const CollaboraSettings = CollaboraAdminSettings.omit({ updatedAt: true });
export type CollaboraSettings = z.infer<typeof CollaboraSettings>;

/** Saves the connection to the document server, or only tries it out. */
export const CollaboraSettingsUpdate = CollaboraAdminSettings.pick({ mode: true, serverUrl: true }).refine(
  (body) => body.mode === "disabled" || body.serverUrl !== null,
  { path: ["serverUrl"], message: "An enabled Collabora integration requires a server URL" },
);
export type CollaboraSettingsUpdate = z.infer<typeof CollaboraSettingsUpdate>;

/**
 * A test that found no action does not fit this record, since the count starts at 1. The latency
 * may be 0 and goes up to and including 30,000.
 */
export const CollaboraTestResult = z.object({
  actionCount: z.int().min(1),
  latencyMs: z.int().min(0).max(30_000),
});
export type CollaboraTestResult = z.infer<typeof CollaboraTestResult>;

export const CollaboraSessionRequest = z.object({ permission: CollaboraSessionPermission });
export type CollaboraSessionRequest = z.infer<typeof CollaboraSessionRequest>;

export const CollaboraPermission = z.object({
  attachmentId: IdString,
  editScope: CollaboraEditScope,
  canManagePermissions: z.boolean(),
});
export type CollaboraPermission = z.infer<typeof CollaboraPermission>;

/**
 * Only the scope can be changed by this body; `attachmentId` and `canManagePermissions` are
 * dropped if they are sent.
 */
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

/**
 * Revisions count from 1 and an empty file is refused. The editor's name is only measured here and
 * otherwise left as sent, while the schema of the same name in documents.ts also cleans it for
 * showing.
 */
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
