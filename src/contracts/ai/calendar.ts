/*
 * Schemas for calendar connections, the events read through them and the query that asks for
 * events. The lists wrap the single records and limit their number, and the query limits the
 * period it covers.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  text,
  trimmedText,
  WebAddress,
} from "../fields";
import { CloudProvider } from "./connectors";

export const CalendarConnection = z.object({
  provider: CloudProvider,
  status: oneOf(["connected", "reauthorization_required", "error"]),
  email: z.email(),
  scopes: list(text(1, 256), 0, 32),
  writeEnabled: z.boolean(),
  expiresAt: z.nullable(DateTime),
  lastSyncedAt: z.nullable(DateTime),
  lastErrorCode: z.nullable(text(0, 80)),
  connectedAt: DateTime,
});
export type CalendarConnection = z.infer<typeof CalendarConnection>;

/**
 * Both lists hold at most two entries, as many as there are cloud providers.
 */
export const CalendarConnectionList = z.object({
  availableProviders: list(CloudProvider, 0, 2),
  connections: list(CalendarConnection, 0, 2),
});
export type CalendarConnectionList = z.infer<typeof CalendarConnectionList>;

/**
 * Holds the number of attendees, not their addresses. Its times keep an offset, and `location` and
 * `sourceUrl` must be sent as null when there is none.
 */
export const CalendarEvent = z.object({
  id: text(1, 512),
  provider: CloudProvider,
  title: trimmedText(1, 500),
  startAt: OffsetDateTime,
  endAt: OffsetDateTime,
  allDay: z.boolean(),
  location: z.nullable(text(0, 500)),
  sourceUrl: z.nullable(WebAddress),
  attendeeCount: integer(0, 10_000),
});
export type CalendarEvent = z.infer<typeof CalendarEvent>;

export const CalendarEventList = z.object({
  connected: z.boolean(),
  syncedAt: z.nullable(DateTime),
  stale: z.boolean(),
  events: list(CalendarEvent, 0, 500),
});
export type CalendarEventList = z.infer<typeof CalendarEventList>;

const longestCalendarRangeMs = 31 * 86_400_000;

export const CalendarEventQuery = checked(
  z.object({ from: OffsetDateTime, to: OffsetDateTime, refresh: z._default(z.coerce.boolean(), false) }),
  z.refine(
    ({ from, to }) => {
      // Parsing applies the offsets, so times written with different offsets compare correctly.
      const range = Date.parse(to) - Date.parse(from);
      // 1 January to 1 February is exactly 31 days, or 2,678,400,000 ms, and passes; one day more
      // fails, as does an end equal to the start.
      return range > 0 && range <= longestCalendarRangeMs;
    },
    { path: ["to"], message: "Calendar range must be positive and at most 31 days" },
  ),
);
export type CalendarEventQuery = z.infer<typeof CalendarEventQuery>;
