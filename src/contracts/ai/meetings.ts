/*
 * Checks meeting preparation data with the chained methods of full zod: a request, the job it
 * refers to, and the artifact with its insights and agenda. Sources are nested in insights and
 * agenda items, and those in turn in the artifact, so one bad source makes the whole artifact
 * fail.
 */
import * as z from "zod";
import { areDistinct, IdString, OffsetDateTime } from "../fields";
import { CalendarEvent } from "./calendar";
import { CloudProvider } from "./connectors";
import { AiJobStatus } from "./jobs";

/**
 * The trim stands before the length checks, so they see the trimmed text: an event id of three
 * spaces becomes empty and fails min(1), while 512 characters with a space on each side pass.
 * Channel ids must be distinct and number 1 to 20.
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

/**
 * z.int() refuses fractions, and sequences start at 1, so 0 is not a valid message sequence.
 */
export const MeetingPrepSource = z.object({
  channelId: IdString,
  channelDisplayName: z.string().trim().min(1).max(120),
  messageId: IdString,
  messageSequence: z.int().min(1),
});
export type MeetingPrepSource = z.infer<typeof MeetingPrepSource>;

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

/**
 * Outcomes, insights and agenda may be empty lists, yet the purpose must have text after trimming,
 * even when sourceMessageCount is 0.
 */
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
