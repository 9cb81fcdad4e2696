/*
 * Describes the data of a meeting preparation, from the request through the job to its result. The
 * request names a calendar event and the channels to read, the job carries a status, and the
 * artifact holds the insights and the agenda. Insights and agenda items both point back to channel
 * messages through the same source record. The objects are plain, so keys they do not list are
 * dropped in parsing rather than refused.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  checked,
  IdString,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  shownName,
  text,
  trimmedText,
} from "../fields";
import { CalendarEvent } from "./calendar";
import { CloudProvider } from "./connectors";
import { AiJobStatus } from "./jobs";

export const maxMeetingChannels = 20;

/**
 * At least one channel is needed and at most 20 are taken. A repeated id is refused, not merged,
 * so the caller has to remove duplicates first.
 */
export const MeetingPrepRequest = z.object({
  provider: CloudProvider,
  eventId: trimmedText(1, 512),
  channelIds: checked(
    list(IdString, 1, maxMeetingChannels),
    z.refine(areDistinct, "Meeting preparation channels must be unique"),
  ),
});
export type MeetingPrepRequest = z.infer<typeof MeetingPrepRequest>;

export const MeetingPrepSource = z.object({
  channelId: IdString,
  channelDisplayName: shownName(trimmedText(1, 120)),
  messageId: IdString,
  messageSequence: PositiveInteger,
});
export type MeetingPrepSource = z.infer<typeof MeetingPrepSource>;

/**
 * An insight has to cite at least one message, so a statement without a source does not parse.
 */
export const MeetingPrepInsight = z.object({
  kind: oneOf(["decision", "progress", "action_item", "risk", "open_question", "resource"]),
  text: trimmedText(1, 2000),
  sources: list(MeetingPrepSource, 1, 20),
});
export type MeetingPrepInsight = z.infer<typeof MeetingPrepInsight>;

/**
 * Unlike an insight, an agenda item may have an empty source list, but the list itself must be
 * there.
 */
export const MeetingAgendaItem = z.object({
  title: trimmedText(1, 300),
  minutes: integer(1, 240),
  reason: trimmedText(1, 1000),
  sources: list(MeetingPrepSource, 0, 20),
});
export type MeetingAgendaItem = z.infer<typeof MeetingAgendaItem>;

export const MeetingPrepArtifact = z.object({
  id: IdString,
  event: CalendarEvent,
  purpose: trimmedText(1, 2000),
  expectedOutcomes: list(trimmedText(1, 1000), 0, 10),
  insights: list(MeetingPrepInsight, 0, 40),
  agenda: list(MeetingAgendaItem, 0, 20),
  sourceMessageCount: integer(0, 5000),
  generatedAt: OffsetDateTime,
});
export type MeetingPrepArtifact = z.infer<typeof MeetingPrepArtifact>;

export const MeetingPrepJobRef = z.object({ jobId: IdString, status: AiJobStatus });
export type MeetingPrepJobRef = z.infer<typeof MeetingPrepJobRef>;

/** The artifact is there once the job has succeeded. */
export const MeetingPrepJob = z.object({
  jobId: IdString,
  status: AiJobStatus,
  errorCode: z.nullable(text(0, 100)),
  artifact: z.nullable(MeetingPrepArtifact),
  updatedAt: OffsetDateTime,
});
export type MeetingPrepJob = z.infer<typeof MeetingPrepJob>;
