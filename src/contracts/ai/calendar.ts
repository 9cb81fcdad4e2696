import * as z from "zod";
import { DateTime, OffsetDateTime } from "../fields";
import { CloudProvider } from "./connectors";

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

export const CalendarConnectionList = z.object({
  availableProviders: z.array(CloudProvider).max(2),
  connections: z.array(CalendarConnection).max(2),
});
export type CalendarConnectionList = z.infer<typeof CalendarConnectionList>;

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

const longestCalendarRangeMs = 31 * 86_400_000;

export const CalendarEventQuery = z
  .object({ from: OffsetDateTime, to: OffsetDateTime, refresh: z.coerce.boolean().default(false) })
  .refine(
    ({ from, to }) => {
      const range = Date.parse(to) - Date.parse(from);
      return range > 0 && range <= longestCalendarRangeMs;
    },
    { path: ["to"], message: "Calendar range must be positive and at most 31 days" },
  );
export type CalendarEventQuery = z.infer<typeof CalendarEventQuery>;
