/*
 * Describes on-device summaries from start to end: the request for a time range or a selection,
 * the context of messages that the model reads, and the stream of events that reports on the run.
 * A stream event is a heartbeat, progress, a result or a failure, told apart by `type`. Progress
 * may carry a telemetry sample, which is told apart by `kind` in the same way. The result groups
 * findings by topic, and each finding names the messages it rests on.
 */
import * as z from "zod/mini";
import {
  checked,
  DateTime,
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
import { Failure, Heartbeat, Steps } from "./streams";

/**
 * 26 * 3,600,000 is 93,600,000 milliseconds, the unit that measureRange returns.
 */
const longestSummaryMs = 26 * 3_600_000;

interface Range {
  from: string;
  to: string;
}

/**
 * Returns the length in milliseconds, negative when `to` lies before `from`. Offsets are taken
 * into account: from 09:00+09:00 to 01:00Z on the same date is one hour, 3,600,000. A date that
 * cannot be parsed gives NaN, for which both range comparisons are false, so such a range is
 * refused.
 */
export function measureRange({ from, to }: Range): number {
  return Date.parse(to) - Date.parse(from);
}

/**
 * Equal ends measure 0 and are refused, while exactly 26 hours is accepted. Splitting the two
 * limits lets each have its own message; both issues are placed on `to`.
 */
export const AiSummaryRange = checked(
  z.object({ from: OffsetDateTime, to: OffsetDateTime }),
  z.refine((range) => measureRange(range) > 0, {
    path: ["to"],
    message: "Summary range end must be after its start",
  }),
  z.refine((range) => measureRange(range) <= longestSummaryMs, {
    path: ["to"],
    message: "Summary range cannot exceed 26 hours",
  }),
);
export type AiSummaryRange = z.infer<typeof AiSummaryRange>;

export const AiSummarySelection = z.strictObject({ startMessageId: IdString, endMessageId: IdString });
export type AiSummarySelection = z.infer<typeof AiSummarySelection>;

/**
 * Applies the same two limits as AiSummaryRange but in one check with one message, and adds the
 * channel. Being strict, it also refuses unknown keys.
 */
export const LocalAiSummaryRequest = checked(
  z.strictObject({ channelId: IdString, from: OffsetDateTime, to: OffsetDateTime }),
  z.refine((range) => measureRange(range) > 0 && measureRange(range) <= longestSummaryMs, {
    path: ["to"],
    message: "Local AI summary range must be positive and at most 26 hours",
  }),
);
export type LocalAiSummaryRequest = z.infer<typeof LocalAiSummaryRequest>;

/** The first and the last selected message, by sequence. */
export const LocalAiSelectionRequest = z.strictObject({
  channelId: IdString,
  startMessageId: IdString,
  endMessageId: IdString,
});
export type LocalAiSelectionRequest = z.infer<typeof LocalAiSelectionRequest>;

/**
 * Shared by the context and the result, so a model id that is accepted in one has an acceptable
 * length in the other.
 */
const ModelId = text(1, 120);

export const InputMessageCount = integer(0, 5000);

/** One message as the on-device model reads it. */
export const LocalAiContextMessage = z.object({
  id: IdString,
  channelId: z.optional(IdString),
  sequence: PositiveInteger,
  authorDisplayName: shownName(trimmedText(1, 200)),
  text: text(0, 16_000),
  createdAt: DateTime,
  rootMessageId: z.nullable(IdString),
  parentMessageId: z.nullable(IdString),
});
export type LocalAiContextMessage = z.infer<typeof LocalAiContextMessage>;

/**
 * `from` and `to` are the range of the context, while the coverage fields tell what its messages
 * span; those may be null, as the message list may be empty. The byte limit is 4 * 1024 * 1024.
 */
export const LocalAiContext = z.object({
  channelId: IdString,
  modelId: ModelId,
  from: OffsetDateTime,
  to: OffsetDateTime,
  generatedAt: DateTime,
  messages: list(LocalAiContextMessage, 0, 5000),
  inputBytes: integer(0, 4_194_304),
  truncated: z.boolean(),
  /** The span that the messages really cover. */
  coverageStartAt: z.nullable(DateTime),
  coverageEndAt: z.nullable(DateTime),
});
export type LocalAiContext = z.infer<typeof LocalAiContext>;

/**
 * A finding without a source does not parse, and neither does one with more than eight.
 */
export const SummaryFinding = z.strictObject({
  text: trimmedText(1, 800),
  /** The messages that it rests on. */
  sourceMessageIds: list(IdString, 1, 8),
});
export type SummaryFinding = z.infer<typeof SummaryFinding>;

/**
 * One definition serves all four groups of a finding set, so a set holds at most 4 * 40 = 160
 * findings.
 */
const Findings = list(SummaryFinding, 0, 40);

/**
 * All four groups must be present, though each may be empty; a summary that found nothing is sent
 * as four empty lists.
 */
export const SummaryFindingSet = z.strictObject({
  highlights: Findings,
  decisions: Findings,
  actionItems: Findings,
  openQuestions: Findings,
});
export type SummaryFindingSet = z.infer<typeof SummaryFindingSet>;

export const SummarySource = z.strictObject({
  messageId: IdString,
  sequence: PositiveInteger,
  rootMessageId: z.nullable(IdString),
});
export type SummarySource = z.infer<typeof SummarySource>;

/**
 * Only schema version 1 is accepted, so a change of shape under a new number needs its own schema.
 * `chunkCount` starts at 1 even when `inputMessageCount` is 0. A missing `outputMode` is valid and
 * has to be handled by the reader.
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
  chunkCount: integer(1, 256),
  durationMs: integer(0, 3_600_000),
  /**
   * `recovered` kept what was valid in malformed output of the model; `extractive` shows key sentences of
   * the messages instead.
   */
  outputMode: z.optional(oneOf(["model", "recovered", "extractive"])),
  summary: SummaryFindingSet,
  sources: list(SummarySource, 0, 640),
});
export type LocalAiSummaryResult = z.infer<typeof LocalAiSummaryResult>;

/**
 * A prompt has at least one token. The count of processed tokens has its own range from 0, so a
 * sample can be sent before any work is done; a separate check then keeps it at or below this
 * count.
 */
const InputTokens = integer(1, 1_000_000);
const OutputTokens = integer(0, 32_768);
/**
 * Starts at 1, unlike the count of produced tokens, which may be 0. While generating, the produced
 * count may reach this limit but not pass it: 64 of 64 is valid, 65 of 64 is not.
 */
const MaxOutputTokens = integer(1, 32_768);
/**
 * The upper end is one hour, for the time elapsed so far as well as for the final duration.
 */
const Milliseconds = integer(0, 3_600_000);
/**
 * A rate may have a fraction, such as 1.5, so this is a plain number with bounds and not one of
 * the integer ranges.
 */
const TokensPerSecond = checked(z.number(), z.minimum(0), z.maximum(1_000_000));

/** A measurement of the on-device model's runtime. */
export const LocalAiTelemetry = z.discriminatedUnion("kind", [
  z.strictObject({ kind: z.literal("runtime-starting") }),
  z.strictObject({
    kind: z.literal("runtime-ready"),
    backend: z.optional(oneOf(["cpu", "metal", "vulkan"])),
  }),
  z.strictObject({
    kind: z.literal("prompt-tokenized"),
    inputTokens: InputTokens,
    maxOutputTokens: MaxOutputTokens,
  }),
  checked(
    z.strictObject({
      kind: z.literal("prompt-evaluating"),
      inputTokens: InputTokens,
      processedInputTokens: integer(0, 1_000_000),
    }),
    z.refine((sample) => sample.processedInputTokens <= sample.inputTokens, {
      path: ["processedInputTokens"],
      message: "Processed input tokens cannot exceed input tokens",
    }),
  ),
  checked(
    z.strictObject({
      kind: z.literal("generating"),
      inputTokens: InputTokens,
      outputTokens: OutputTokens,
      maxOutputTokens: MaxOutputTokens,
      elapsedMs: Milliseconds,
      tokensPerSecond: TokensPerSecond,
    }),
    z.refine((sample) => sample.outputTokens <= sample.maxOutputTokens, {
      path: ["outputTokens"],
      message: "Output tokens cannot exceed the output-token limit",
    }),
  ),
  z.strictObject({
    kind: z.literal("generation-complete"),
    inputTokens: InputTokens,
    outputTokens: OutputTokens,
    durationMs: Milliseconds,
    tokensPerSecond: TokensPerSecond,
  }),
]);
export type LocalAiTelemetry = z.infer<typeof LocalAiTelemetry>;

/** Progress of one on-device summary, which works through the conversation in chunks. */
export const LocalAiProgress = z.strictObject({
  requestId: z.uuid(),
  phase: oneOf(["preparing", "loading-model", "summarizing", "finalizing"]),
  completedChunks: Steps,
  totalChunks: Steps,
  telemetry: z.optional(LocalAiTelemetry),
});
export type LocalAiProgress = z.infer<typeof LocalAiProgress>;

/** One event of an on-device summary. */
export const LocalAiStreamEvent = z.discriminatedUnion("type", [
  Heartbeat,
  z.strictObject({ type: z.literal("progress"), progress: LocalAiProgress }),
  z.strictObject({ type: z.literal("result"), result: LocalAiSummaryResult }),
  Failure,
]);
export type LocalAiStreamEvent = z.infer<typeof LocalAiStreamEvent>;
