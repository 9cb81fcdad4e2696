import * as z from "zod";
import { DateTime } from "../fields";

export const ExternalConnectorKind = z.enum(["google_drive", "microsoft_drive", "gmail", "outlook_mail"]);
export type ExternalConnectorKind = z.infer<typeof ExternalConnectorKind>;

/** Provider of calendar, drive and mail. */
export const CloudProvider = z.enum(["google", "microsoft"]);
export type CloudProvider = z.infer<typeof CloudProvider>;

/** The provider's consent page. */
export const AuthorizationUrl = z.object({ authorizationUrl: z.url() });
export type AuthorizationUrl = z.infer<typeof AuthorizationUrl>;

/** Every outside service that a person can connect. */
export const ConnectorService = z.enum([
  "google_calendar",
  "microsoft_calendar",
  ...ExternalConnectorKind.options,
]);
export type ConnectorService = z.infer<typeof ConnectorService>;

const DocumentCount = z.int().min(0).max(10_000_000);

const ErrorCode = z.string().max(80).nullable();

/** The person's state of one connector. */
export const ExternalConnection = z.object({
  connector: ExternalConnectorKind,
  available: z.boolean(),
  connected: z.boolean(),
  mailboxAccountId: z.uuid().nullish(),
  email: z.email().nullable(),
  status: z.enum(["connected", "reauthorization_required", "error", "disconnected"]),
  rootCount: z.int().min(0).max(100),
  documentCount: DocumentCount,
  lastSyncedAt: DateTime.nullable(),
  lastErrorCode: ErrorCode,
});
export type ExternalConnection = z.infer<typeof ExternalConnection>;

export const ExternalConnectionList = z.object({ connections: z.array(ExternalConnection).max(8) });
export type ExternalConnectionList = z.infer<typeof ExternalConnectionList>;

export const ConnectorFolderQuery = z.object({
  q: z.string().trim().max(2048).default(""),
  pageToken: z.string().trim().max(2048).optional(),
});
export type ConnectorFolderQuery = z.infer<typeof ConnectorFolderQuery>;

export const ConnectorFolder = z.object({
  id: z.string().min(1).max(512),
  name: z.string().trim().min(1).max(500),
});
export type ConnectorFolder = z.infer<typeof ConnectorFolder>;

export const ConnectorFolderPage = z.object({
  folders: z.array(ConnectorFolder).max(200),
  nextPageToken: z.string().max(2048).nullable(),
});
export type ConnectorFolderPage = z.infer<typeof ConnectorFolderPage>;

/** A folder that the AI indexes; `windowDays` limits a mailbox to its newest days. */
export const ConnectorSyncRoot = z.object({
  id: z.uuid(),
  connector: ExternalConnectorKind,
  externalId: z.string().min(1).max(512),
  name: z.string().trim().min(1).max(500),
  status: z.enum(["queued", "syncing", "ready", "error", "reauthorization_required"]),
  documentCount: DocumentCount,
  lastSyncedAt: DateTime.nullable(),
  lastErrorCode: ErrorCode,
  windowDays: z.int().min(1).max(365).nullable(),
  createdAt: DateTime,
});
export type ConnectorSyncRoot = z.infer<typeof ConnectorSyncRoot>;

export const ConnectorSyncRootList = z.object({ roots: z.array(ConnectorSyncRoot).max(100) });
export type ConnectorSyncRootList = z.infer<typeof ConnectorSyncRootList>;

export const ConnectorSyncRootCreate = z.object({
  folderId: z.string().trim().min(1).max(512),
  windowDays: z.int().min(1).max(365).default(30),
});
export type ConnectorSyncRootCreate = z.infer<typeof ConnectorSyncRootCreate>;
