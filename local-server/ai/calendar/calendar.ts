/*
 * Holds each person's calendar, made of connections and events, and picks from it what comes up
 * within a day. The state starts with sample events placed relative to the present, so there is
 * something ahead. Other calendar code changes the same object: consent replaces the connections,
 * and confirmed operations add, change or remove events.
 */
import { randomUUID } from "node:crypto";
import type { CalendarConnection, CalendarEvent } from "../../../src/contracts/ai/calendar";
import type { CloudProvider } from "../../../src/contracts/ai/connectors";
import type { Person } from "../../core/company";
import { ownState } from "../../core/own-state";

const minute = 60_000;
const day = 24 * 60 * minute;
/**
 * Seoul keeps UTC+9 all year, so a fixed offset is enough. `startOfToday` adds it before rounding
 * down to a day and takes it off again after: at 20:00 UTC it is 05:00 the next day in Seoul, and
 * the result is 15:00 UTC, which is midnight there.
 */
const seoulOffset = 9 * 60 * minute;

/** When the day has begun in Seoul, where the office is. */
export const startOfToday = () => Math.floor((Date.now() + seoulOffset) / day) * day - seoulOffset;

/**
 * Events are kept apart from connections, so disconnecting a provider hides its events from
 * `nextEventsOf` without deleting them.
 */
interface Calendar {
  connections: CalendarConnection[];
  events: CalendarEvent[];
}

const scopes = {
  google: { read: "calendar.readonly", write: "calendar.events" },
  microsoft: { read: "Calendars.Read", write: "Calendars.ReadWrite" },
};

export function connectionTo(
  provider: CloudProvider,
  email: string,
  accessMode: "read" | "write",
): CalendarConnection {
  const now = new Date().toISOString();
  return {
    provider,
    status: "connected",
    email,
    scopes: [scopes[provider][accessMode]],
    writeEnabled: accessMode === "write",
    expiresAt: null,
    lastSyncedAt: now,
    lastErrorCode: null,
    connectedAt: now,
  };
}

/** Half an hour on, at a time that people choose. */
function soon(minutes: number): number {
  // Rounds up to the half hour and then adds the minutes: at 14:10, `soon(0)` is 14:30 and
  // `soon(120)` is 16:30. A time exactly on the half hour stays as it is.
  return Math.ceil(Date.now() / (30 * minute)) * 30 * minute + minutes * minute;
}

/**
 * `start` is in milliseconds but `length` in minutes. `details` is spread last, so it overrides
 * the defaults.
 */
function event(
  provider: CloudProvider,
  title: string,
  start: number,
  length: number,
  details: Partial<CalendarEvent> = {},
): CalendarEvent {
  const id = randomUUID();
  return {
    id,
    provider,
    title,
    startAt: new Date(start).toISOString(),
    endAt: new Date(start + length * minute).toISOString(),
    allDay: false,
    location: null,
    sourceUrl: `https://calendar.haeon.example/${provider}/${id}`,
    attendeeCount: 0,
    ...details,
  };
}

/** What a person has connected: one calendar to write in, one to read. */
export const calendarOf = ownState(({ email }: Person): Calendar => {
  const today = startOfToday();
  return {
    connections: [connectionTo("google", email, "write"), connectionTo("microsoft", email, "read")],
    events: [
      event("google", "재택근무 주간", today, 24 * 60, { allDay: true }),
      event("google", "2.4 출시 최종 점검", soon(0), 30, { location: "7층 한라", attendeeCount: 6 }),
      event("microsoft", "Stockholm pilot: weekly check-in with the partner team", soon(120), 45, {
        location: "Online",
        attendeeCount: 4,
      }),
      event("google", "디자인 시스템 공유회 – 새 아이콘과 다크 모드 색상 함께 보기", soon(270), 60, {
        location: "3층 라운지, 화면은 회의 링크로도 공유합니다",
        attendeeCount: 23,
      }),
      event("google", "하반기 채용 인터뷰", soon(30 * 60), 60, { attendeeCount: 3 }),
    ],
  };
});

/** What of a person's connected calendars lies within the next day, the earliest first. */
export function nextEventsOf(person: Person): CalendarEvent[] {
  const now = Date.now();
  const { connections, events } = calendarOf(person);
  // An event counts if it overlaps the next 24 hours, so one already running stays until it ends.
  // The all-day entry shows although it began at midnight, while the interview, 30 hours or more
  // ahead at first, does not.
  return events
    .filter(({ provider }) => connections.some((connection) => connection.provider === provider))
    .filter(({ startAt, endAt }) => Date.parse(endAt) > now && Date.parse(startAt) < now + day)
    .toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt));
}
