/*
 * Covers the outside services that a person can connect, the folders chosen from them for
 * indexing, and the accounts an administrator sees. A folder search returns pages, a chosen
 * folder's id goes into the create request, and the resulting root carries its own sync status.
 * The service list is assembled from another module's options while this one loads, so that module
 * must not depend on this one in turn.
 */
import * as z from "zod";
import { ExternalConnectorKind } from "./ai-answers";
import { CloudProvider } from "./calendar";
import { DateTime } from "./fields";

/** Every outside service that a person can connect. */
export const ConnectorService = z.enum([
  "google_calendar",
  "microsoft_calendar",
  ...ExternalConnectorKind.options,
]);
export type ConnectorService = z.infer<typeof ConnectorService>;

/**
 * Shared by the connection and the sync root, so a single folder's count has the same ceiling as
 * the count of a whole connection.
 */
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

/**
 * The cap is a fixed number and does not follow the connector enum, so it needs attention when
 * kinds are added there.
 */
export const ExternalConnectionList = z.object({ connections: z.array(ExternalConnection).max(8) });
export type ExternalConnectionList = z.infer<typeof ExternalConnectionList>;

/**
 * After parsing, the search text is always a string, while the page token stays undefined when it
 * is left out, as in a request for the first page.
 */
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

/**
 * The token has the same upper length as the query's page token, so a returned one fits into the
 * next request. Keep the two limits equal. It can be null here but only absent there, so a null
 * must be dropped and not passed on.
 */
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

/**
 * The window becomes 30 days when it is omitted, and null is refused here although the stored root
 * allows it. The folder id is trimmed before its length is checked, so a blank one fails.
 */
export const ConnectorSyncRootCreate = z.object({
  folderId: z.string().trim().min(1).max(512),
  windowDays: z.int().min(1).max(365).default(30),
});
export type ConnectorSyncRootCreate = z.infer<typeof ConnectorSyncRootCreate>;

/**
 * Used for both the listed accounts and the account reference, so an id taken from the list also
 * fits the reference.
 */
const UserId = z.string().min(1).max(120);

/** The accounts that people have connected, as an administrator sees them. */
export const ConnectorAccountList = z.object({
  accounts: z
    .array(
      z.object({
        userId: UserId,
        displayName: z.string().trim().min(1).max(80),
        provider: CloudProvider,
        email: z.email(),
        connectors: z.array(ConnectorService).min(1).max(3),
        connectedAt: DateTime,
        updatedAt: DateTime,
      }),
    )
    .max(100),
});
export type ConnectorAccountList = z.infer<typeof ConnectorAccountList>;

export const ConnectorAccountQuery = z.object({ q: z.string().trim().max(80).default("") });
export type ConnectorAccountQuery = z.infer<typeof ConnectorAccountQuery>;

/**
 * Names one connector of one person. An entry in the account list can hold up to three connectors,
 * so the user id alone would not say which is meant.
 */
export const ConnectorAccountRef = z.object({ userId: UserId, connector: ConnectorService });
export type ConnectorAccountRef = z.infer<typeof ConnectorAccountRef>;
