/*
 * Defines three AI features: summaries, questions to an assistant and help with writing. Requests
 * that cover a period all go through measure, which turns two timestamps into a length to hold
 * against a limit. Summaries run from a request through LocalAiContext, which gathers the
 * messages, to a result whose findings name the messages they rest on. Assistant answers keep
 * their sources in a union told apart by kind, and AssistantTurn stores them with the question.
 * Most schemas are strict, so an unknown key is an error there and is not silently dropped.
 */
import * as z from "zod";
import { PersonalSourceRef } from "./ai-schedules";
import { areDistinct, DateTime, IdString, OffsetDateTime, TimeZoneName } from "./fields";
import { SearchText } from "./reading";

/**
 * A day is a fixed 24 hours here, not a calendar day. A period across a clock change is therefore
 * measured by elapsed time and may come out an hour longer or shorter than its dates suggest.
 */
const dayMs = 86_400_000;
/**
 * Equals 93,600,000 ms. The comparisons use <=, so a range of exactly 26 hours passes.
 */
const longestSummaryMs = 26 * 3_600_000;

/**
 * Requests with more fields fit this type too, so they can be handed to measure whole.
 */
interface Range {
  from: string;
  to: string;
}

/**
 * Compares instants, so the two ends may use different offsets: from 09:00+09:00 to 01:00Z on the
 * same day is 3,600,000 ms. The result is negative when the ends are reversed. Both ends must be
 * text that Date.parse can read, otherwise the result is NaN.
 */
function measure({ from, to }: Range): number {
  return Date.parse(to) - Date.parse(from);
}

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

/**
 * AssistantQuestionRequest takes at most 4 distinct kinds, which is the length of this list. A
 * fifth kind needs a higher limit there.
 */
export const ExternalConnectorKind = z.enum(["google_drive", "microsoft_drive", "gmail", "outlook_mail"]);
export type ExternalConnectorKind = z.infer<typeof ExternalConnectorKind>;

/**
 * The two refinements split the failures, so the message tells whether the end is too early or too
 * late. Both blame the end of the range. Equal ends give 0 and are refused.
 */
export const AiSummaryRange = z
  .object({ from: OffsetDateTime, to: OffsetDateTime })
  .refine((range) => measure(range) > 0, {
    path: ["to"],
    message: "Summary range end must be after its start",
  })
  .refine((range) => measure(range) <= longestSummaryMs, {
    path: ["to"],
    message: "Summary range cannot exceed 26 hours",
  });
export type AiSummaryRange = z.infer<typeof AiSummaryRange>;

/**
 * Only the ids are checked. Whether both messages exist and which comes first cannot be known from
 * this body, and the same id may stand at both ends.
 */
export const AiSummarySelection = z.strictObject({ startMessageId: IdString, endMessageId: IdString });
export type AiSummarySelection = z.infer<typeof AiSummarySelection>;

/**
 * Has the same limits as AiSummaryRange, but one message covers both failures and unknown keys are
 * refused.
 */
export const LocalAiSummaryRequest = z
  .strictObject({ channelId: IdString, from: OffsetDateTime, to: OffsetDateTime })
  .refine((range) => measure(range) > 0 && measure(range) <= longestSummaryMs, {
    path: ["to"],
    message: "Local AI summary range must be positive and at most 26 hours",
  });
export type LocalAiSummaryRequest = z.infer<typeof LocalAiSummaryRequest>;

/** The first and the last selected message, by sequence. */
export const LocalAiSelectionRequest = z.strictObject({
  channelId: IdString,
  startMessageId: IdString,
  endMessageId: IdString,
});
export type LocalAiSelectionRequest = z.infer<typeof LocalAiSelectionRequest>;

const Sequence = z.int().min(1);
const ModelId = z.string().min(1).max(120);
/**
 * The upper bound equals the number of messages that LocalAiContext can hold, so the two have to
 * change together.
 */
const InputMessageCount = z.int().min(0).max(5000);

/** One message as the on-device model reads it. */
export const LocalAiContextMessage = z.object({
  id: IdString,
  channelId: IdString.optional(),
  sequence: Sequence,
  authorDisplayName: z.string().trim().min(1).max(200),
  text: z.string().max(16_000),
  createdAt: DateTime,
  rootMessageId: IdString.nullable(),
  parentMessageId: IdString.nullable(),
});
export type LocalAiContextMessage = z.infer<typeof LocalAiContextMessage>;

/**
 * The requested range is from and to, and both are required, while the covered span may be null.
 * The input limit of 4,194,304 bytes is 4 MiB and applies beside the limit of 5,000 messages.
 */
export const LocalAiContext = z.object({
  channelId: IdString,
  modelId: ModelId,
  from: OffsetDateTime,
  to: OffsetDateTime,
  generatedAt: DateTime,
  messages: z.array(LocalAiContextMessage).max(5000),
  inputBytes: z.int().min(0).max(4_194_304),
  truncated: z.boolean(),
  /** The span that the messages really cover. */
  coverageStartAt: DateTime.nullable(),
  coverageEndAt: DateTime.nullable(),
});
export type LocalAiContext = z.infer<typeof LocalAiContext>;

/**
 * At least one source is required, so a statement that names no message cannot be stored as a
 * finding.
 */
export const SummaryFinding = z.strictObject({
  text: z.string().trim().min(1).max(800),
  /** The messages that it rests on. */
  sourceMessageIds: z.array(IdString).min(1).max(8),
});
export type SummaryFinding = z.infer<typeof SummaryFinding>;

const Findings = z.array(SummaryFinding).max(40);

/**
 * All four lists are required. An empty list says that nothing was found, while a missing one is
 * an error.
 */
export const SummaryFindingSet = z.strictObject({
  highlights: Findings,
  decisions: Findings,
  actionItems: Findings,
  openQuestions: Findings,
});
export type SummaryFindingSet = z.infer<typeof SummaryFindingSet>;

/**
 * Also the base of AssistantMessageSource, which stays strict when it extends this schema. A field
 * added here appears there too.
 */
export const SummarySource = z.strictObject({
  messageId: IdString,
  sequence: Sequence,
  rootMessageId: IdString.nullable(),
});
export type SummarySource = z.infer<typeof SummarySource>;

/**
 * The literal version makes a result of any other version fail to parse, so it is not misread as
 * this shape. The context has its own timestamp because gathering messages and summarising them
 * are separate steps. At least one chunk is required even though the message count may be 0.
 */
export const LocalAiSummaryResult = z.strictObject({
  schemaVersion: z.literal(1),
  channelId: IdString,
  modelId: ModelId,
  from: OffsetDateTime,
  to: OffsetDateTime,
  generatedAt: DateTime,
  contextGeneratedAt: DateTime,
  /** Only a part of the messages fitted into the input limit. */
  truncated: z.boolean(),
  inputMessageCount: InputMessageCount,
  chunkCount: z.int().min(1).max(256),
  durationMs: z.int().min(0).max(3_600_000),
  /**
   * `recovered` kept what was valid in malformed output of the model; `extractive` shows key sentences of
   * the messages instead.
   */
  outputMode: z.enum(["model", "recovered", "extractive"]).optional(),
  summary: SummaryFindingSet,
  sources: z.array(SummarySource).max(640),
});
export type LocalAiSummaryResult = z.infer<typeof LocalAiSummaryResult>;

/** A source without a kind is a message. */
export const AssistantMessageSource = SummarySource.extend({
  kind: z.literal("message").default("message"),
  channelId: IdString.optional(),
});
export type AssistantMessageSource = z.infer<typeof AssistantMessageSource>;

const LocationLabel = z.string().trim().max(240);

/**
 * Names both the attachment and the message that carries it, so a reader can be led to the
 * conversation as well as to the file.
 */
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

/**
 * Has no channel or message, since the document lives in a connected service. The webUrl key must
 * be present, but null is accepted when there is no link.
 */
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

/**
 * Ties a meeting record to a message as well as to its session, and recordKind tells which of the
 * two records is meant.
 */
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

/**
 * A plain union tries its members in order. A source without a kind can match only the first,
 * whose default fills in "message"; the others each require their own literal. A source of kind
 * "document" fails that first literal and is taken by the second member.
 */
export const AssistantSource = z.union([
  AssistantMessageSource,
  AssistantDocumentSource,
  AssistantExternalDocumentSource,
  PersonalSourceRef,
  AssistantMeetingSource,
]);
export type AssistantSource = z.infer<typeof AssistantSource>;

/**
 * Used by the request and by the stored turn, so a question that was accepted also fits into the
 * history.
 */
const Question = z.string().trim().min(1).max(2000);

/**
 * Defaults are filled in before the final check runs, so that check sees a scope and a document
 * mode even when the caller sent neither. With only a question and a range, the request searches
 * the current conversation and reads no attachments.
 */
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
    // Adding an issue does not stop the check, so one request can be told about wrong attachments
    // and a wrong range together.
    const refuse = (path: string, message: string) =>
      context.addIssue({ code: "custom", path: [path], message });
    const hasAttachments = request.attachmentIds.length > 0;
    if (request.documentMode === "selected" && !hasAttachments) {
      refuse("attachmentIds", "Selected document mode requires at least one attachment");
    }
    // Ids sent in another mode are refused and not ignored, so a caller who forgot to set the mode
    // learns that the chosen files would not be read.
    if (request.documentMode !== "selected" && hasAttachments) {
      refuse("attachmentIds", "Attachment identifiers are valid only in selected document mode");
    }

    // The limits are declared for each AssistantScope, so this lookup finds a number for any
    // parsed scope, and a new scope without a limit fails to compile.
    const days = assistantMaxRangeDays[request.scope];
    // Tests the order of the ends first, so a reversed range gets the fitting message. The limit
    // itself is allowed: for "team" it is 93 x 86,400,000 = 8,035,200,000 ms, and one millisecond
    // more is refused.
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

/**
 * Holds as many turns as the highest limit that AssistantHistoryQuery accepts. Raising only the
 * query limit would make full replies fail here.
 */
export const AssistantHistory = z.strictObject({ turns: z.array(AssistantTurn).max(50) });
export type AssistantHistory = z.infer<typeof AssistantHistory>;

/**
 * Query values arrive as text, so "20" is coerced to 20 before the bounds apply. A missing limit
 * becomes 30, but an empty one is coerced to 0 and refused.
 */
export const AssistantHistoryQuery = z.strictObject({
  limit: z.coerce.number().int().min(1).max(50).default(30),
});
export type AssistantHistoryQuery = z.infer<typeof AssistantHistoryQuery>;

/**
 * Uses the same limits per scope as a question, with one message for both range failures. A search
 * of "all" may span exactly 31 days, or 2,678,400,000 ms.
 */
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

/**
 * Only "custom" changes what AiWritingRequest demands, because the name alone does not say what to
 * do.
 */
export const AiWritingAction = z.enum([
  "business",
  "polite",
  "concise",
  "detailed",
  "soften",
  "strong_request",
  "proofread",
  "summarize",
  "title",
  "add_emoji",
  "translate_english",
  "translate_japanese",
  "natural",
  "announcement",
  "incident_notice",
  "maintenance_notice",
  "work_request",
  "work_report",
  "meeting_notice",
  "meeting_result",
  "project_status",
  "schedule_change",
  "apology",
  "customer_response",
  "idea",
  "decision_request",
  "appreciation",
  "welcome",
  "action_items",
  "custom",
  "reply",
]);
export type AiWritingAction = z.infer<typeof AiWritingAction>;

/**
 * The draft keeps its outer spaces, so the first refinement trims a copy and a draft of spaces
 * alone counts as empty. The instruction is already trimmed by then. A draft, an instruction or a
 * referenced message is enough for most actions, but "custom" needs the instruction even when a
 * draft is there. A reference may come without its timestamp, but not the timestamp without its
 * reference.
 */
export const AiWritingRequest = z
  .strictObject({
    action: AiWritingAction,
    /** The draft to work on. */
    text: z.string().max(16_000).default(""),
    instruction: z.string().trim().max(1000).default(""),
    /** Lets the server read the conversation's recent messages. */
    useContext: z.boolean().default(false),
    /** The message being answered or worked from. */
    referenceMessageId: IdString.optional(),
    referenceMessageCreatedAt: DateTime.optional(),
    length: z.enum(["short", "normal", "detailed"]).default("normal"),
  })
  .refine((request) => request.text.trim() || request.instruction || request.referenceMessageId, {
    path: ["text"],
    message: "AI writing requires draft text, an instruction, or a reference message",
  })
  .refine((request) => request.action !== "custom" || request.instruction, {
    path: ["instruction"],
    message: "Custom AI writing requires an instruction",
  })
  .refine((request) => !request.referenceMessageCreatedAt || request.referenceMessageId, {
    path: ["referenceMessageCreatedAt"],
    message: "A reference timestamp requires a reference message",
  });
export type AiWritingRequest = z.infer<typeof AiWritingRequest>;

/**
 * The text may be as long as the largest draft. Blank output fails to parse, so it cannot replace
 * a draft with nothing.
 */
export const AiWritingResult = z.strictObject({
  text: z.string().trim().min(1).max(16_000),
  modelId: z.string().trim().min(1).max(120),
  /** How many messages of the conversation were read. */
  contextMessageCount: z.int().min(0).max(200),
});
export type AiWritingResult = z.infer<typeof AiWritingResult>;
