/*
 * Zod schemas for two event streams: the answer of the assistant and a summary made by an
 * on-device model. Each stream is a union chosen by `type`, and both share the same heartbeat and
 * error events. The on-device stream nests further: a progress event holds a progress record,
 * which may hold one telemetry sample chosen by `kind`. The objects are strict, so an unknown key
 * at these levels fails the whole event instead of being dropped.
 */
import * as z from "zod";
import { AssistantTurn, LocalAiSummaryResult } from "./ai-answers";
import { DateTime } from "./fields";

const Heartbeat = z.strictObject({ type: z.literal("heartbeat"), at: DateTime });

/**
 * Either stream can carry this event. A message over 2000 characters is refused, not shortened, so
 * a sender has to cut it first.
 */
const Failure = z.strictObject({
  type: z.literal("error"),
  code: z.string().min(1).max(80),
  message: z.string().min(1).max(2000),
});

/**
 * Counts steps in one stream and chunks in the other. Both ends are included, so 0 and 256 pass
 * while 257 and 0.5 fail.
 */
const Steps = z.int().min(0).max(256);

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

const InputTokens = z.int().min(1).max(1_000_000);
/**
 * Starts at 0, unlike the limit below, so a sample taken before the first token is valid. The
 * shared upper end lets a count reach the largest limit.
 */
const OutputTokens = z.int().min(0).max(32_768);
const MaxOutputTokens = z.int().min(1).max(32_768);
const Milliseconds = z.int().min(0).max(3_600_000);
/**
 * Fractions pass, but Zod refuses Infinity and NaN: a rate worked out as 5 tokens over 0 ms would
 * fail the event.
 */
const TokensPerSecond = z.number().min(0).max(1_000_000);

/** A measurement of the on-device model's runtime. */
export const LocalAiTelemetry = z.discriminatedUnion("kind", [
  z.strictObject({ kind: z.literal("runtime-starting") }),
  z.strictObject({
    kind: z.literal("runtime-ready"),
    backend: z.enum(["cpu", "metal", "vulkan"]).optional(),
  }),
  z.strictObject({
    kind: z.literal("prompt-tokenized"),
    inputTokens: InputTokens,
    maxOutputTokens: MaxOutputTokens,
  }),
  z
    .strictObject({
      kind: z.literal("prompt-evaluating"),
      inputTokens: InputTokens,
      processedInputTokens: z.int().min(0).max(1_000_000),
    })
    .refine((sample) => sample.processedInputTokens <= sample.inputTokens, {
      path: ["processedInputTokens"],
      message: "Processed input tokens cannot exceed input tokens",
    }),
  z
    .strictObject({
      kind: z.literal("generating"),
      inputTokens: InputTokens,
      outputTokens: OutputTokens,
      maxOutputTokens: MaxOutputTokens,
      elapsedMs: Milliseconds,
      tokensPerSecond: TokensPerSecond,
    })
    .refine((sample) => sample.outputTokens <= sample.maxOutputTokens, {
      path: ["outputTokens"],
      message: "Output tokens cannot exceed the output-token limit",
    }),
  z.strictObject({
    kind: z.literal("generation-complete"),
    inputTokens: InputTokens,
    outputTokens: OutputTokens,
    durationMs: Milliseconds,
    tokensPerSecond: TokensPerSecond,
  }),
]);
/**
 * The type cannot express the two comparisons between fields. An object with 12 processed of 10
 * input tokens compiles, yet parsing refuses it at `processedInputTokens`.
 */
export type LocalAiTelemetry = z.infer<typeof LocalAiTelemetry>;

/** Progress of one on-device summary, which works through the conversation in chunks. */
export const LocalAiProgress = z.strictObject({
  requestId: z.uuid(),
  phase: z.enum(["preparing", "loading-model", "summarizing", "finalizing"]),
  completedChunks: Steps,
  totalChunks: Steps,
  telemetry: LocalAiTelemetry.optional(),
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
