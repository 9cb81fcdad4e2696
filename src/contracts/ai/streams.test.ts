/*
 * Checks the edges of the assistant's progress events and of the on-device telemetry, by running
 * sample bodies through their schemas and looking for a text in the verdict.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { verdict } from "../verdict";
import { AssistantStreamEvent } from "./assistant";
import { LocalAiTelemetry } from "./summaries";

/**
 * Three steps done out of two is accepted: the schema does not compare `completed` with `total`.
 */
const progress = { type: "progress", phase: "analyzing", completed: 3, total: 2 };
/**
 * Output tokens equal the maximum of 64, which is still allowed; 65 is the first value refused.
 */
const generating = {
  kind: "generating",
  inputTokens: 10,
  outputTokens: 64,
  maxOutputTokens: 64,
  elapsedMs: 5,
  tokensPerSecond: 1.5,
};

test.each<[string, z.ZodMiniType, unknown, string]>([
  ["more steps done than there are", AssistantStreamEvent, progress, "accepted"],
  ["an unknown key", AssistantStreamEvent, { ...progress, percent: 10 }, "percent"],
  ["the last token allowed", LocalAiTelemetry, generating, "accepted"],
  [
    "one token too many",
    LocalAiTelemetry,
    { ...generating, outputTokens: 65 },
    "outputTokens: Output tokens cannot exceed the output-token limit",
  ],
  [
    "more input read than there is",
    LocalAiTelemetry,
    { kind: "prompt-evaluating", inputTokens: 1, processedInputTokens: 2 },
    "processedInputTokens: Processed input tokens cannot exceed input tokens",
  ],
])("%s", (_name, record, body, expected) => {
  // Only a part of the verdict has to match, so the unknown-key case can look for "percent" alone.
  expect(verdict(record, body)).toContain(expected);
});
