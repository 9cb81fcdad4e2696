/*
 * Schemas for asking the assistant about conversations, for the stored turn that answers, and for
 * searching files over a period. A request first gets its defaults and the checks of its single
 * fields; then a check across fields compares the attachments with the mode and the period with
 * the limit of the scope. The file search reads the same table of limits. A turn holds its sources
 * and is reused whole in the history and in the last kind of stream event.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  checked,
  DateTime,
  IdString,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  queryInteger,
  shownName,
  TimeZoneName,
  text,
  trimmedText,
  WebAddress,
} from "../fields";
import { SearchText } from "../search";
import { ExternalConnectorKind } from "./connectors";
import { PersonalSourceRef } from "./recaps";
import { Failure, Heartbeat, Steps } from "./streams";
import { InputMessageCount, measureRange, SummarySource } from "./summaries";

/**
 * Limits are counted in days of exactly 24 hours, not calendar days: 93 days are 8,035,200,000 ms.
 */
const dayMs = 86_400_000;

/** What a question searches: this conversation, the team, all teams or all direct conversations. */
export const AssistantScope = oneOf(["channel", "team", "all", "direct_all"]);
/**
 * Also the key type of the table below, so a new scope does not compile until it has a limit
 * there.
 */
export type AssistantScope = z.infer<typeof AssistantScope>;

/** The longest period that a question may cover. */
export const assistantMaxRangeDays = {
  channel: 366,
  team: 93,
  all: 31,
  direct_all: 31,
} as const satisfies Record<AssistantScope, number>;

/** Which attachments a question may read: none, those that the server finds, or the chosen ones. */
export const AssistantDocumentMode = oneOf(["messages", "automatic", "selected"]);
export type AssistantDocumentMode = z.infer<typeof AssistantDocumentMode>;

/** A source without a kind is a message. */
export const AssistantMessageSource = z.extend(SummarySource, {
  kind: z._default(z.literal("message"), "message"),
  channelId: z.optional(IdString),
});
/**
 * The inferred type is the parsed form: `kind` is always present here, although the input may omit
 * it.
 */
export type AssistantMessageSource = z.infer<typeof AssistantMessageSource>;

/** What of the person's own an answer may rest on. */
export const PersonalSource = oneOf(["calendar", "mail"]);
export type PersonalSource = z.infer<typeof PersonalSource>;

/**
 * May be empty, so a source without a more exact place still has to send the key, with an empty
 * string.
 */
const LocationLabel = trimmedText(0, 240);

/**
 * `rootMessageId` may be null but not absent. Being strict keeps this shape from accepting the
 * fields of another kind of source.
 */
export const AssistantDocumentSource = z.strictObject({
  kind: z.literal("document"),
  attachmentId: IdString,
  channelId: IdString,
  messageId: IdString,
  sequence: PositiveInteger,
  rootMessageId: z.nullable(IdString),
  fileName: shownName(trimmedText(1, 255)),
  contentType: trimmedText(1, 255),
  locationLabel: LocationLabel,
});
export type AssistantDocumentSource = z.infer<typeof AssistantDocumentSource>;

/**
 * A document from a connected service has no channel or message to point to; it names its
 * connector instead, and `webUrl` is null when there is no link.
 */
export const AssistantExternalDocumentSource = z.strictObject({
  kind: z.literal("external_document"),
  documentId: IdString,
  connector: ExternalConnectorKind,
  title: trimmedText(1, 500),
  mimeType: trimmedText(1, 255),
  webUrl: z.nullable(WebAddress),
  locationLabel: LocationLabel,
});
export type AssistantExternalDocumentSource = z.infer<typeof AssistantExternalDocumentSource>;

export const AssistantMeetingSource = z.strictObject({
  kind: z.literal("meeting"),
  channelId: IdString,
  messageId: IdString,
  sequence: PositiveInteger,
  rootMessageId: z.nullable(IdString),
  sessionId: z.uuid(),
  recordKind: oneOf(["chat", "transcript"]),
  title: text(1, 500),
});
export type AssistantMeetingSource = z.infer<typeof AssistantMeetingSource>;

/**
 * A plain union tries its members instead of selecting one by `kind`, which is what lets a source
 * without a kind reach the message schema. With only `messageId`, `sequence` and `rootMessageId`
 * it comes out with kind "message"; with `fileName` added, no member accepts it.
 */
export const AssistantSource = z.union([
  AssistantMessageSource,
  AssistantDocumentSource,
  AssistantExternalDocumentSource,
  PersonalSourceRef,
  AssistantMeetingSource,
]);
export type AssistantSource = z.infer<typeof AssistantSource>;

export const maxQuestionLength = 2000;
export const maxQuestionFiles = 10;

/**
 * Shared by the request and the turn, so a question that was accepted also fits the turn that
 * repeats it.
 */
const Question = trimmedText(1, maxQuestionLength);

/**
 * A body with only a question and two times is complete: it becomes a "channel" question in
 * "messages" mode with empty lists. At most four external sources are allowed, which is each
 * connector kind once, since repeats are refused.
 */
export const AssistantQuestionRequest = checked(
  z.strictObject({
    question: Question,
    from: OffsetDateTime,
    to: OffsetDateTime,
    scope: z._default(AssistantScope, "channel"),
    documentMode: z._default(AssistantDocumentMode, "messages"),
    attachmentIds: z._default(
      checked(
        list(IdString, 0, maxQuestionFiles),
        z.refine(areDistinct, "AI assistant attachment identifiers must be unique"),
      ),
      [],
    ),
    externalSources: z._default(
      checked(
        list(ExternalConnectorKind, 0, 4),
        z.refine(areDistinct, "AI assistant external sources must be unique"),
      ),
      [],
    ),
    personalSources: z._default(list(PersonalSource, 0, 2), []),
    /** How the server reads the dates in the question. */
    timeZone: z._default(TimeZoneName, "Asia/Seoul"),
  }),
  z.superRefine((request, context) => {
    // Adds an issue and goes on, so one request can report a fault in its attachments and another
    // in its period.
    const refuse = (path: string, message: string) =>
      context.addIssue({ code: "custom", path: [path], message });
    // The default has already replaced a missing list by an empty one, so the length can be read
    // without a check.
    const hasAttachments = request.attachmentIds.length > 0;
    if (request.documentMode === "selected" && !hasAttachments) {
      refuse("attachmentIds", "Selected document mode requires at least one attachment");
    }
    // Covers "automatic" as well as "messages": in both, identifiers are refused instead of
    // ignored.
    if (request.documentMode !== "selected" && hasAttachments) {
      refuse("attachmentIds", "Attachment identifiers are valid only in selected document mode");
    }

    // The scope has its default by now, so a request that names none is measured against 366 days.
    const days = assistantMaxRangeDays[request.scope];
    // An empty or reversed period is tested first, so `to` gets at most one issue from here. A
    // period exactly as long as the limit passes: a team question of 93 days is accepted, one
    // millisecond more is not.
    if (measureRange(request) <= 0) {
      refuse("to", "AI assistant range end must be after its start");
    } else if (measureRange(request) > days * dayMs) {
      refuse("to", `AI assistant ${request.scope} range cannot exceed ${days} days`);
    }
  }),
);
/**
 * Describes the request after parsing, with every default filled in. A sender that wants to omit
 * those fields needs the schema's input type instead.
 */
export type AssistantQuestionRequest = z.infer<typeof AssistantQuestionRequest>;

/** A change of the calendar that an answer proposes. */
export const AssistantCalendarAction = z.strictObject({
  status: oneOf(["clarification", "confirmation", "succeeded", "failed", "expired", "executing"]),
  operationId: z.nullable(z.uuid()),
  expiresAt: z.nullable(OffsetDateTime),
});
/**
 * `operationId` and `expiresAt` must be present even when null, and the schema ties neither to a
 * particular status.
 */
export type AssistantCalendarAction = z.infer<typeof AssistantCalendarAction>;

/** A question with its answer; the answer's links to `#ai-source-` and a number count from 0 in `sources`. */
export const AssistantTurn = z.strictObject({
  id: z.uuid(),
  channelId: IdString,
  question: Question,
  answer: trimmedText(1, 12_000),
  sources: list(AssistantSource, 0, 20),
  calendarAction: z.nullish(AssistantCalendarAction),
  scope: z._default(AssistantScope, "channel"),
  from: DateTime,
  to: DateTime,
  truncated: z.boolean(),
  inputMessageCount: InputMessageCount,
  askedAt: DateTime,
  createdAt: DateTime,
});
/**
 * The period is not measured again here, so a turn stays readable if the limits for questions
 * change. `calendarAction` may be null or absent, and a turn without a scope is read as "channel".
 */
export type AssistantTurn = z.infer<typeof AssistantTurn>;

/**
 * Bounds both the list and the `limit` of the query, so a caller cannot ask for more turns than
 * one reply may hold. Raising it changes both.
 */
export const maxHistoryTurns = 50;

export const AssistantHistory = z.strictObject({ turns: list(AssistantTurn, 0, maxHistoryTurns) });
export type AssistantHistory = z.infer<typeof AssistantHistory>;

export const AssistantHistoryQuery = z.strictObject({
  limit: z._default(queryInteger(1, maxHistoryTurns), 30),
});
export type AssistantHistoryQuery = z.infer<typeof AssistantHistoryQuery>;

/**
 * Uses the limits of questions but a single check, so an empty, a reversed and a too long period
 * all give the same message on `to`.
 */
export const AssistantFileSearchRequest = checked(
  z.strictObject({
    q: SearchText,
    from: OffsetDateTime,
    to: OffsetDateTime,
    scope: z._default(AssistantScope, "channel"),
    limit: z._default(queryInteger(1, 20), 10),
  }),
  z.refine(
    (search) =>
      measureRange(search) > 0 && measureRange(search) <= assistantMaxRangeDays[search.scope] * dayMs,
    {
      path: ["to"],
      message: "AI assistant file search range is invalid",
    },
  ),
);
export type AssistantFileSearchRequest = z.infer<typeof AssistantFileSearchRequest>;

/** One event of the assistant's answer. */
export const AssistantStreamEvent = z.discriminatedUnion("type", [
  Heartbeat,
  z.strictObject({
    type: z.literal("progress"),
    phase: oneOf(["collecting", "analyzing", "finalizing"]),
    completed: Steps,
    total: Steps,
  }),
  z.strictObject({ type: z.literal("result"), turn: AssistantTurn }),
  Failure,
]);
/**
 * Narrowing on `type` gives the fields of one event; the "result" event carries the complete turn,
 * not a piece of the answer.
 */
export type AssistantStreamEvent = z.infer<typeof AssistantStreamEvent>;
