/*
 * Schemas for connecting outside drives and mailboxes and for choosing what the AI indexes from
 * them. A person's connection is described first; then folders are searched page by page, and a
 * chosen folder's id goes into the request that creates a sync root. Service names exist in three
 * sets of different breadth, so code has to pick the one that fits its purpose.
 */
import * as z from "zod/mini";
import { DateTime, integer, list, oneOf, text, trimmedText } from "../fields";

export const ExternalConnectorKind = oneOf(["google_drive", "microsoft_drive", "gmail", "outlook_mail"]);
export type ExternalConnectorKind = z.infer<typeof ExternalConnectorKind>;

/** Provider of calendar, drive and mail. */
export const CloudProvider = oneOf(["google", "microsoft"]);
/**
 * The account provider, not a single service: one value here stands beside several connector
 * kinds.
 */
export type CloudProvider = z.infer<typeof CloudProvider>;

/** The provider's consent page. */
export const AuthorizationUrl = z.object({ authorizationUrl: z.url() });
export type AuthorizationUrl = z.infer<typeof AuthorizationUrl>;

/** Every outside service that a person can connect. */
export const ConnectorService = oneOf([
  "google_calendar",
  "microsoft_calendar",
  "google_drive",
  "microsoft_drive",
  "gmail",
  "outlook_mail",
]);
/**
 * The two calendars plus the four kinds of `ExternalConnectorKind`. The lists are written out
 * separately, so a new drive or mailbox has to be added to both.
 */
export type ConnectorService = z.infer<typeof ConnectorService>;

/**
 * One bound for the count of a connection and that of a single root.
 */
const DocumentCount = integer(0, 10_000_000);
/**
 * Null is allowed and so is an empty string; the key itself must be present.
 */
const ErrorCode = z.nullable(text(0, 80));

/** The person's state of one connector. */
export const ExternalConnection = z.object({
  connector: ExternalConnectorKind,
  available: z.boolean(),
  connected: z.boolean(),
  mailboxAccountId: z.nullish(z.uuid()),
  email: z.nullable(z.email()),
  status: oneOf(["connected", "reauthorization_required", "error", "disconnected"]),
  rootCount: integer(0, 100),
  documentCount: DocumentCount,
  lastSyncedAt: z.nullable(DateTime),
  lastErrorCode: ErrorCode,
});
/**
 * `mailboxAccountId` may be absent or null, while `email` must be sent and may be null. The
 * largest `rootCount`, 100, equals the most roots that the list of sync roots can hold.
 */
export type ExternalConnection = z.infer<typeof ExternalConnection>;

export const ExternalConnectionList = z.object({ connections: list(ExternalConnection, 0, 8) });
export type ExternalConnectionList = z.infer<typeof ExternalConnectionList>;

export const maxFolderSearchLength = 2048;

/**
 * Without parameters this is a search for the empty string with no page token.
 */
export const ConnectorFolderQuery = z.object({
  q: z._default(trimmedText(0, maxFolderSearchLength), ""),
  pageToken: z.optional(trimmedText(0, 2048)),
});
export type ConnectorFolderQuery = z.infer<typeof ConnectorFolderQuery>;

/**
 * The id may be as long as `folderId` in the create request, 512 characters, so a listed folder
 * can be passed on.
 */
export const ConnectorFolder = z.object({
  id: text(1, 512),
  name: trimmedText(1, 500),
});
export type ConnectorFolder = z.infer<typeof ConnectorFolder>;

/**
 * A null `nextPageToken` means no token for a further page. Its length limit equals that of
 * `pageToken`, so a returned token fits the next query.
 */
export const ConnectorFolderPage = z.object({
  folders: list(ConnectorFolder, 0, 200),
  nextPageToken: z.nullable(text(0, 2048)),
});
export type ConnectorFolderPage = z.infer<typeof ConnectorFolderPage>;

/** A folder that the AI indexes; `windowDays` limits a mailbox to its newest days. */
export const ConnectorSyncRoot = z.object({
  id: z.uuid(),
  connector: ExternalConnectorKind,
  externalId: text(1, 512),
  name: trimmedText(1, 500),
  status: oneOf(["queued", "syncing", "ready", "error", "reauthorization_required"]),
  documentCount: DocumentCount,
  lastSyncedAt: z.nullable(DateTime),
  lastErrorCode: ErrorCode,
  windowDays: z.nullable(integer(1, 365)),
  createdAt: DateTime,
});
export type ConnectorSyncRoot = z.infer<typeof ConnectorSyncRoot>;

export const ConnectorSyncRootList = z.object({ roots: list(ConnectorSyncRoot, 0, 100) });
export type ConnectorSyncRootList = z.infer<typeof ConnectorSyncRootList>;

/**
 * Omitting `windowDays` gives 30, and null is refused here although a stored root may have it.
 * Whole days from 1 to 365 pass; 0 and 366 do not.
 */
export const ConnectorSyncRootCreate = z.object({
  folderId: trimmedText(1, 512),
  windowDays: z._default(integer(1, 365), 30),
});
export type ConnectorSyncRootCreate = z.infer<typeof ConnectorSyncRootCreate>;
