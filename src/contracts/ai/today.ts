/*
 * Describes the Today view: a briefing with calendar events and items to deal with, and the update
 * that changes an item's status. An item may link to its origin through the same source record
 * that recaps use.
 */
import * as z from "zod/mini";
import { DateTime, IdString, list, oneOf, trimmedText } from "../fields";
import { CalendarEvent } from "./calendar";
import { RecapSource } from "./recaps";

/** How the person dealt with an item of the Today view. */
export const TodayItemStatus = oneOf(["active", "completed", "hidden"]);
export type TodayItemStatus = z.infer<typeof TodayItemStatus>;

/**
 * A missing `completedAt` is read as null, so readers see one form of "no time". `source` has no
 * such default: an item without one must say null.
 */
export const TodayItem = z.object({
  id: IdString,
  kind: oneOf(["unread", "important", "reminder", "saved", "action_item", "open_question", "risk"]),
  title: trimmedText(1, 180),
  text: trimmedText(1, 2000),
  priority: oneOf(["standard", "important", "urgent"]),
  occurredAt: DateTime,
  status: TodayItemStatus,
  completedAt: z._default(z.nullable(DateTime), null),
  source: z.nullable(RecapSource),
});
export type TodayItem = z.infer<typeof TodayItem>;

/**
 * Missing calendar events become an empty list. `calendarStale` may be absent but not null, while
 * `calendarSyncedAt` may be either.
 */
export const TodayBriefing = z.object({
  generatedAt: DateTime,
  calendarConnected: z.boolean(),
  /** The copy of the calendar is out of date. */
  calendarStale: z.optional(z.boolean()),
  calendarSyncedAt: z.nullish(DateTime),
  calendarEvents: z._default(list(CalendarEvent, 0, 100), []),
  items: list(TodayItem, 0, 100),
});
export type TodayBriefing = z.infer<typeof TodayBriefing>;

export const TodayItemUpdate = z.object({ status: TodayItemStatus });
export type TodayItemUpdate = z.infer<typeof TodayItemUpdate>;
