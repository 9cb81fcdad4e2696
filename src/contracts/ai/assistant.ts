import * as z from "zod";
import { areDistinct, DateTime, IdString, OffsetDateTime, TimeZoneName } from "../fields";
import { SearchText } from "../search";
import { ExternalConnectorKind } from "./connectors";
import { PersonalSourceRef } from "./recaps";
import { Failure, Heartbeat, Steps } from "./streams";
import { InputMessageCount, measure, Sequence, SummarySource } from "./summaries";

const dayMs = 86_400_000;

/** What a question searches: this conversation, the team, all teams or all direct conversations. */
export const AssistantScope = z.enum(["channel", "team", "all", "direct_all"]);
export type AssistantScope = z.infer<typeof AssistantScope>;

/** The longest period that a question may cover. */
export const assistantMaxRangeDays = {
  channel: 366,
  team: 93,
  all: 31,
  direct_all: 31,
} as const satisfies Record<AssistantScope, number>;

/** Which attachments a question may read: none, those that the server finds, or the chosen ones. */
export const AssistantDocumentMode = z.enum(["messages", "automatic", "selected"]);
export type AssistantDocumentMode = z.infer<typeof AssistantDocumentMode>;

/** A source without a kind is a message. */
export const AssistantMessageSource = SummarySource.extend({
  kind: z.literal("message").default("message"),
  channelId: IdString.optional(),
});
export type AssistantMessageSource = z.infer<typeof AssistantMessageSource>;

const LocationLabel = z.string().trim().max(240);

export const AssistantDocumentSource = z.strictObject({
  kind: z.literal("document"),
  attachmentId: IdString,
  channelId: IdString,
  messageId: IdString,
  sequence: Sequence,
  rootMessageId: IdString.nullable(),
  fileName: z.string().trim().min(1).max(255),
  contentType: z.string().trim().min(1).max(255),
  locationLabel: LocationLabel,
});
export type AssistantDocumentSource = z.infer<typeof AssistantDocumentSource>;

export const AssistantExternalDocumentSource = z.strictObject({
  kind: z.literal("external_document"),
  documentId: IdString,
  connector: ExternalConnectorKind,
  title: z.string().trim().min(1).max(500),
  mimeType: z.string().trim().min(1).max(255),
  webUrl: z.url().max(2048).nullable(),
  locationLabel: LocationLabel,
});
export type AssistantExternalDocumentSource = z.infer<typeof AssistantExternalDocumentSource>;

export const AssistantMeetingSource = z.strictObject({
  kind: z.literal("meeting"),
  channelId: IdString,
  messageId: IdString,
  sequence: Sequence,
  rootMessageId: IdString.nullable(),
  sessionId: z.uuid(),
  recordKind: z.enum(["chat", "transcript"]),
  title: z.string().min(1).max(500),
});
export type AssistantMeetingSource = z.infer<typeof AssistantMeetingSource>;

export const AssistantSource = z.union([
  AssistantMessageSource,
  AssistantDocumentSource,
  AssistantExternalDocumentSource,
  PersonalSourceRef,
  AssistantMeetingSource,
]);
export type AssistantSource = z.infer<typeof AssistantSource>;

const Question = z.string().trim().min(1).max(2000);

export const AssistantQuestionRequest = z
  .strictObject({
    question: Question,
    from: OffsetDateTime,
    to: OffsetDateTime,
    scope: AssistantScope.default("channel"),
    documentMode: AssistantDocumentMode.default("messages"),
    attachmentIds: z
      .array(IdString)
      .max(10)
      .refine(areDistinct, "AI assistant attachment identifiers must be unique")
      .default([]),
    externalSources: z
      .array(ExternalConnectorKind)
      .max(4)
      .refine(areDistinct, "AI assistant external sources must be unique")
      .default([]),
    personalSources: z
      .array(z.enum(["calendar", "mail"]))
      .max(2)
      .default([]),
    /** How the server reads the dates in the question. */
    timeZone: TimeZoneName.default("Asia/Seoul"),
  })
  .superRefine((request, context) => {
    const refuse = (path: string, message: string) =>
      context.addIssue({ code: "custom", path: [path], message });
    const hasAttachments = request.attachmentIds.length > 0;
    if (request.documentMode === "selected" && !hasAttachments) {
      refuse("attachmentIds", "Selected document mode requires at least one attachment");
    }
    if (request.documentMode !== "selected" && hasAttachments) {
      refuse("attachmentIds", "Attachment identifiers are valid only in selected document mode");
    }

    const days = assistantMaxRangeDays[request.scope];
    if (measure(request) <= 0) {
      refuse("to", "AI assistant range end must be after its start");
    } else if (measure(request) > days * dayMs) {
      refuse("to", `AI assistant ${request.scope} range cannot exceed ${days} days`);
    }
  });
export type AssistantQuestionRequest = z.infer<typeof AssistantQuestionRequest>;

/** A change of the calendar that an answer proposes. */
export const AssistantCalendarAction = z.strictObject({
  status: z.enum(["clarification", "confirmation", "succeeded", "failed", "expired", "executing"]),
  operationId: z.uuid().nullable(),
  expiresAt: OffsetDateTime.nullable(),
});
export type AssistantCalendarAction = z.infer<typeof AssistantCalendarAction>;

/** A question with its answer; the answer's links to `#ai-source-` and a number count from 0 in `sources`. */
export const AssistantTurn = z.strictObject({
  id: z.uuid(),
  channelId: IdString,
  question: Question,
  answer: z.string().trim().min(1).max(12_000),
  sources: z.array(AssistantSource).max(20),
  calendarAction: AssistantCalendarAction.nullish(),
  scope: AssistantScope.default("channel"),
  from: DateTime,
  to: DateTime,
  truncated: z.boolean(),
  inputMessageCount: InputMessageCount,
  askedAt: DateTime,
  createdAt: DateTime,
});
export type AssistantTurn = z.infer<typeof AssistantTurn>;

export const AssistantHistory = z.strictObject({ turns: z.array(AssistantTurn).max(50) });
export type AssistantHistory = z.infer<typeof AssistantHistory>;

export const AssistantHistoryQuery = z.strictObject({
  limit: z.coerce.number().int().min(1).max(50).default(30),
});
export type AssistantHistoryQuery = z.infer<typeof AssistantHistoryQuery>;

export const AssistantFileSearchRequest = z
  .strictObject({
    q: SearchText,
    from: OffsetDateTime,
    to: OffsetDateTime,
    scope: AssistantScope.default("channel"),
    limit: z.coerce.number().int().min(1).max(20).default(10),
  })
  .refine((search) => measure(search) > 0 && measure(search) <= assistantMaxRangeDays[search.scope] * dayMs, {
    path: ["to"],
    message: "AI assistant file search range is invalid",
  });
export type AssistantFileSearchRequest = z.infer<typeof AssistantFileSearchRequest>;

/** One event of the assistant's answer. */
export const AssistantStreamEvent = z.discriminatedUnion("type", [
  Heartbeat,
  z.strictObject({
    type: z.literal("progress"),
    phase: z.enum(["collecting", "analyzing", "finalizing"]),
    completed: Steps,
    total: Steps,
  }),
  z.strictObject({ type: z.literal("result"), turn: AssistantTurn }),
  Failure,
]);
export type AssistantStreamEvent = z.infer<typeof AssistantStreamEvent>;
