/*
 * Describes audit records, their pages and the query that selects them. Paging goes by cursor: the
 * beforeTime and beforeId of a page's nextCursor go back as the same two fields of the next
 * AuditLogQuery.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
  IdString,
  list,
  OffsetDateTime,
  oneOf,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "../fields";

export const AuditOutcome = oneOf(["success", "failure", "blocked"]);
export type AuditOutcome = z.infer<typeof AuditOutcome>;

export const AuditEvent = z.object({
  id: IdString,
  /** Null when the system itself acted. */
  actorDisplayName: z.nullable(shownName(text(0, 80))),
  eventType: text(1, 120),
  outcome: AuditOutcome,
  targetType: text(1, 120),
  targetId: text(0, 256),
  reasonCode: text(1, 120),
  sourceIp: text(0, 128),
  createdAt: DateTime,
});
export type AuditEvent = z.infer<typeof AuditEvent>;

/**
 * The added names may be null separately from the ids, so a reader cannot take a name for granted
 * when an id is present.
 */
export const AuditLogEntry = z.extend(AuditEvent, {
  actorUserId: z.nullable(IdString),
  organizationId: z.nullable(IdString),
  organizationName: z.nullable(shownName(z.string())),
  targetDisplayName: z.nullable(shownName(z.string())),
  requestId: z.string(),
});
export type AuditLogEntry = z.infer<typeof AuditLogEntry>;

/** Where the last record of a page stands. */
export const AuditLogCursor = z.object({ beforeTime: DateTime, beforeId: z.uuid() });
export type AuditLogCursor = z.infer<typeof AuditLogCursor>;

export const AuditLogEntryPage = z.object({
  events: list(AuditLogEntry, 0, 100),
  nextCursor: z.nullable(AuditLogCursor),
});
export type AuditLogEntryPage = z.infer<typeof AuditLogEntryPage>;

export const maxAuditSearchLength = 120;

/**
 * The cursor fields come together or not at all, since records can share a time and the id then
 * tells them apart. Either end of the range may stay open; with both given, equal instants are
 * refused.
 */
export const AuditLogQuery = checked(
  z.object({
    q: z._default(trimmedText(0, maxAuditSearchLength), ""),
    eventType: z.optional(checked(z.string(), z.trim(), z.minLength(1), z.maxLength(120))),
    outcome: z.optional(AuditOutcome),
    from: z.optional(OffsetDateTime),
    to: z.optional(OffsetDateTime),
    beforeTime: z.optional(DateTime),
    beforeId: z.optional(z.uuid()),
    limit: z._default(queryInteger(1, 100), 50),
  }),
  z.refine(
    ({ beforeTime, beforeId }) => (beforeTime === undefined) === (beforeId === undefined),
    "Both cursor fields are required",
  ),
  z.refine(
    ({ from, to }) => from === undefined || to === undefined || Date.parse(from) < Date.parse(to),
    "The end must be after the start",
  ),
);
/**
 * Partial because the parsed output always has q and limit filled in, while a caller may leave
 * them to their defaults.
 */
export type AuditLogQuery = Partial<z.output<typeof AuditLogQuery>>;
