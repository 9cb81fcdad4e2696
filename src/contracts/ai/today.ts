import * as z from "zod";
import { DateTime, IdString } from "../fields";
import { CalendarEvent } from "./calendar";
import { RecapSource } from "./recaps";

/** How the person dealt with an item of the Today view. */
export const TodayItemStatus = z.enum(["active", "completed", "hidden"]);
export type TodayItemStatus = z.infer<typeof TodayItemStatus>;

export const TodayItem = z.object({
  id: IdString,
  kind: z.enum(["unread", "important", "reminder", "saved", "action_item", "open_question", "risk"]),
  title: z.string().trim().min(1).max(180),
  text: z.string().trim().min(1).max(2000),
  priority: z.enum(["standard", "important", "urgent"]),
  occurredAt: DateTime,
  status: TodayItemStatus,
  completedAt: DateTime.nullable().default(null),
  source: RecapSource.nullable(),
});
export type TodayItem = z.infer<typeof TodayItem>;

export const TodayBriefing = z.object({
  generatedAt: DateTime,
  calendarConnected: z.boolean(),
  /** The copy of the calendar is out of date. */
  calendarStale: z.boolean().optional(),
  calendarSyncedAt: DateTime.nullish(),
  calendarEvents: z.array(CalendarEvent).max(100).default([]),
  items: z.array(TodayItem).max(100),
});
export type TodayBriefing = z.infer<typeof TodayBriefing>;

export const TodayItemUpdate = z.object({ status: TodayItemStatus });
export type TodayItemUpdate = z.infer<typeof TodayItemUpdate>;
