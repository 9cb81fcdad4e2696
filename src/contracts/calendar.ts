/*
 * Holds the contracts for calendar connectors, calendar events, meeting preparation and imported
 * AI memories. A connector is installed for the site and then connected by a person; its events
 * feed a preparation request, which is answered with a job reference and later with a job that can
 * carry the artifact. Memories take a similar path from an import through reviewed candidates to
 * stored records. Larger schemas are built from the smaller ones above them, so the order of the
 * declarations matters when the module loads.
 */
import * as z from "zod";
import { areDistinct, DateTime, IdString, OffsetDateTime } from "./fields";

/** Provider of calendar, drive and mail. */
export const CloudProvider = z.enum(["google", "microsoft"]);
export type CloudProvider = z.infer<typeof CloudProvider>;

/**
 * Trimming and lowercasing come before the pattern, so " Example.COM " becomes "example.com" and
 * passes. The pattern wants at least one dot, labels of 1 to 63 characters that neither start nor
 * end with a hyphen, and a last label of letters only; "localhost" is therefore refused.
 */
const ConnectorDomain = z
  .string()
  .trim()
  .toLowerCase()
  .min(1)
  .max(253)
  .regex(/^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z]{2,63}$/);

/** The site's set-up of one cloud provider; the client secret itself is never returned. */
export const CalendarConnectorInstallation = z.object({
  provider: CloudProvider,
  enabled: z.boolean(),
  calendarEnabled: z.boolean().default(true),
  driveEnabled: z.boolean().default(true),
  mailEnabled: z.boolean().default(true),
  clientId: z.string().max(512),
  clientSecretConfigured: z.boolean(),
  tenantId: z.string().max(128).nullable(),
  allowedDomains: z.array(ConnectorDomain).max(100),
  redirectUri: z.url(),
  updatedAt: DateTime.nullable(),
});
export type CalendarConnectorInstallation = z.infer<typeof CalendarConnectorInstallation>;

/**
 * The expected length follows the provider enum, which makes it 2 now. Adding a provider makes a
 * response without the extra entry fail.
 */
export const CalendarConnectorInstallationList = z.object({
  installations: z.array(CalendarConnectorInstallation).length(CloudProvider.options.length),
});
export type CalendarConnectorInstallationList = z.infer<typeof CalendarConnectorInstallationList>;

/** Body of a change; an absent client secret keeps the stored one. */
export const CalendarConnectorUpdate = z.object({
  enabled: z.boolean(),
  calendarEnabled: z.boolean().default(true),
  driveEnabled: z.boolean().default(true),
  mailEnabled: z.boolean().default(true),
  clientId: z.string().trim().max(512),
  clientSecret: z.string().trim().min(8).max(4096).optional(),
  clearClientSecret: z.boolean().default(false),
  tenantId: z.string().trim().min(1).max(128).nullable().default(null),
  allowedDomains: z
    .array(ConnectorDomain)
    .max(100)
    .refine(areDistinct, "Calendar connector domains must be unique"),
});
/**
 * This is the type after parsing, where only the client secret can still be undefined. A feature
 * switch left out of the body arrives as true and not as "unchanged", and an omitted tenant
 * arrives as null. The uniqueness check sees domains that are already lowercased, so two spellings
 * that differ only in case collide.
 */
export type CalendarConnectorUpdate = z.infer<typeof CalendarConnectorUpdate>;

export const CalendarConnection = z.object({
  provider: CloudProvider,
  status: z.enum(["connected", "reauthorization_required", "error"]),
  email: z.email(),
  scopes: z.array(z.string().min(1).max(256)).max(32),
  writeEnabled: z.boolean(),
  expiresAt: DateTime.nullable(),
  lastSyncedAt: DateTime.nullable(),
  lastErrorCode: z.string().max(80).nullable(),
  connectedAt: DateTime,
});
export type CalendarConnection = z.infer<typeof CalendarConnection>;

/**
 * Both limits are written as numbers, unlike the length of the installation list, so they must be
 * raised by hand if a provider is added.
 */
export const CalendarConnectionList = z.object({
  availableProviders: z.array(CloudProvider).max(2),
  connections: z.array(CalendarConnection).max(2),
});
export type CalendarConnectionList = z.infer<typeof CalendarConnectionList>;

/** The provider's consent page. */
export const AuthorizationUrl = z.object({ authorizationUrl: z.url() });
export type AuthorizationUrl = z.infer<typeof AuthorizationUrl>;

export const CalendarEvent = z.object({
  id: z.string().min(1).max(512),
  provider: CloudProvider,
  title: z.string().trim().min(1).max(500),
  startAt: OffsetDateTime,
  endAt: OffsetDateTime,
  allDay: z.boolean(),
  location: z.string().max(500).nullable(),
  sourceUrl: z.url().max(2048).nullable(),
  attendeeCount: z.int().min(0).max(10_000),
});
export type CalendarEvent = z.infer<typeof CalendarEvent>;

export const CalendarEventList = z.object({
  connected: z.boolean(),
  syncedAt: DateTime.nullable(),
  stale: z.boolean(),
  events: z.array(CalendarEvent).max(500),
});
export type CalendarEventList = z.infer<typeof CalendarEventList>;

/**
 * 86,400,000 is the number of milliseconds in a day, which makes the limit 2,678,400,000.
 */
const longestCalendarRangeMs = 31 * 86_400_000;

export const CalendarEventQuery = z
  .object({ from: OffsetDateTime, to: OffsetDateTime, refresh: z.coerce.boolean().default(false) })
  .refine(
    ({ from, to }) => {
      // Parsing to milliseconds takes the offsets into account, which comparing the texts would
      // not. From 09:00+09:00 to 01:00Z on the same day is one hour, although the second text
      // shows the smaller clock time.
      const range = Date.parse(to) - Date.parse(from);
      // Exactly 31 days passes and one millisecond more fails. A date that cannot be parsed gives
      // NaN, for which both comparisons are false, so the range is refused.
      return range > 0 && range <= longestCalendarRangeMs;
    },
    { path: ["to"], message: "Calendar range must be positive and at most 31 days" },
  );
export type CalendarEventQuery = z.infer<typeof CalendarEventQuery>;

export const AiJobStatus = z.enum(["queued", "running", "succeeded", "failed", "blocked_quota", "cancelled"]);
export type AiJobStatus = z.infer<typeof AiJobStatus>;

/**
 * At least one channel must be named, because an empty list fails the minimum before any job can
 * be asked for.
 */
export const MeetingPrepRequest = z.object({
  provider: CloudProvider,
  eventId: z.string().trim().min(1).max(512),
  channelIds: z
    .array(IdString)
    .min(1)
    .max(20)
    .refine(areDistinct, "Meeting preparation channels must be unique"),
});
export type MeetingPrepRequest = z.infer<typeof MeetingPrepRequest>;

export const MeetingPrepSource = z.object({
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  messageId: IdString,
  messageSequence: z.int().min(1),
});
export type MeetingPrepSource = z.infer<typeof MeetingPrepSource>;

/**
 * An insight must name at least one source message, while an agenda item may have none. Loosening
 * the minimum here would let claims through that cannot be traced to a message.
 */
export const MeetingPrepInsight = z.object({
  kind: z.enum(["decision", "progress", "action_item", "risk", "open_question", "resource"]),
  text: z.string().trim().min(1).max(2000),
  sources: z.array(MeetingPrepSource).min(1).max(20),
});
export type MeetingPrepInsight = z.infer<typeof MeetingPrepInsight>;

export const MeetingAgendaItem = z.object({
  title: z.string().trim().min(1).max(300),
  minutes: z.int().min(1).max(240),
  reason: z.string().trim().min(1).max(1000),
  sources: z.array(MeetingPrepSource).max(20),
});
export type MeetingAgendaItem = z.infer<typeof MeetingAgendaItem>;

export const MeetingPrepArtifact = z.object({
  id: IdString,
  event: CalendarEvent,
  purpose: z.string().trim().min(1).max(2000),
  expectedOutcomes: z.array(z.string().trim().min(1).max(1000)).max(10),
  insights: z.array(MeetingPrepInsight).max(40),
  agenda: z.array(MeetingAgendaItem).max(20),
  sourceMessageCount: z.int().min(0).max(5000),
  generatedAt: OffsetDateTime,
});
export type MeetingPrepArtifact = z.infer<typeof MeetingPrepArtifact>;

export const MeetingPrepJobRef = z.object({ jobId: IdString, status: AiJobStatus });
export type MeetingPrepJobRef = z.infer<typeof MeetingPrepJobRef>;

/** The artifact is there once the job has succeeded. */
export const MeetingPrepJob = z.object({
  jobId: IdString,
  status: AiJobStatus,
  errorCode: z.string().max(100).nullable(),
  artifact: MeetingPrepArtifact.nullable(),
  updatedAt: OffsetDateTime,
});
export type MeetingPrepJob = z.infer<typeof MeetingPrepJob>;

/** The assistant whose export a memory came from. */
export const MemorySource = z.enum(["chatgpt", "claude", "generic"]);
export type MemorySource = z.infer<typeof MemorySource>;

export const MemoryKind = z.enum(["role", "preference", "project", "tool", "routine", "rule", "other"]);
export type MemoryKind = z.infer<typeof MemoryKind>;

/** The AI features that may use a memory. */
export const MemoryFeature = z.enum(["assistant.ask", "writing.transform"]);
export type MemoryFeature = z.infer<typeof MemoryFeature>;

/**
 * A plain object and not a schema, so that its fields can be spread into the strict objects below.
 * A change here reaches the proposed candidate, the stored memory and the update body together.
 */
const memoryFields = {
  kind: MemoryKind,
  title: z.string().trim().min(1).max(120),
  content: z.string().trim().min(1).max(1000),
  allowedFeatures: z.array(MemoryFeature).min(1).max(2),
};

/** A memory that an import proposes. */
export const MemoryCandidate = z.strictObject({ id: z.uuid(), ...memoryFields, selected: z.boolean() });
export type MemoryCandidate = z.infer<typeof MemoryCandidate>;

export const MemoryImport = z.strictObject({
  id: z.uuid(),
  source: MemorySource,
  status: z.enum(["review", "confirmed", "discarded", "expired"]),
  candidates: z.array(MemoryCandidate).max(100),
  redactionCount: z.int().min(0).max(10_000),
  createdAt: DateTime,
  expiresAt: DateTime,
  originalDeletedAt: DateTime,
});
export type MemoryImport = z.infer<typeof MemoryImport>;

export const MemoryImportList = z.strictObject({ imports: z.array(MemoryImport).max(20) });
export type MemoryImportList = z.infer<typeof MemoryImportList>;

/**
 * The limit is 2 × 1024 × 1024 and counts UTF-16 units after trimming, not bytes, so text outside
 * ASCII can take more room when it is sent.
 */
export const MemoryImportCreate = z.strictObject({
  source: MemorySource,
  text: z.string().trim().min(1).max(2_097_152),
});
export type MemoryImportCreate = z.infer<typeof MemoryImportCreate>;

/**
 * Candidates come back whole, including their texts and the selected flag, and not as a list of
 * ids. At least one must be present, but the schema does not demand that one is selected.
 */
export const MemoryImportConfirm = z.strictObject({ candidates: z.array(MemoryCandidate).min(1).max(100) });
export type MemoryImportConfirm = z.infer<typeof MemoryImportConfirm>;

export const AiMemory = z.strictObject({
  id: z.uuid(),
  ...memoryFields,
  source: MemorySource,
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type AiMemory = z.infer<typeof AiMemory>;

export const AiMemoryList = z.strictObject({ memories: z.array(AiMemory).max(500) });
export type AiMemoryList = z.infer<typeof AiMemoryList>;

/**
 * Every field is required, so an update carries the complete content and not just the changed
 * part. Being strict, it also refuses an id or source sent along with it.
 */
export const AiMemoryUpdate = z.strictObject(memoryFields);
export type AiMemoryUpdate = z.infer<typeof AiMemoryUpdate>;
