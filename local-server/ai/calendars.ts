/*
 * Answers with the calendars a person has connected, from a list made for that person out of their
 * own address. One connection can write and the other only reads, so a client can show both cases.
 */
import type { CalendarConnection } from "../../src/contracts/ai/calendar";
import { CalendarConnectionList } from "../../src/contracts/ai/calendar";
import type { Person } from "../core/company";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";

/** The calendars that a person has connected: one to write in, one to read. */
const calendarsOf = ownState(({ email }: Person): CalendarConnection[] => {
  const connectedAt = new Date(Date.now() - 40 * 86_400_000).toISOString();
  // Shared by both connections, so they differ only in provider, scopes and write access.
  const common = { status: "connected", email, expiresAt: null, lastErrorCode: null, connectedAt } as const;
  const lastSyncedAt = new Date().toISOString();
  return [
    { ...common, provider: "google", scopes: ["calendar.events"], writeEnabled: true, lastSyncedAt },
    { ...common, provider: "microsoft", scopes: ["Calendars.Read"], writeEnabled: false, lastSyncedAt },
  ];
});

/**
 * The route hands out the stored list unchanged, and nothing here alters it afterwards.
 */
export const calendarRoutes: readonly Route[] = [
  route("GET", "/ai/calendar/connections", (call) =>
    call.answer(CalendarConnectionList, {
      availableProviders: ["google", "microsoft"],
      connections: calendarsOf(call.person),
    }),
  ),
];
