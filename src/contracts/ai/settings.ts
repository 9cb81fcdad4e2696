/*
 * Holds the AI providers, the keys of the AI features and the settings that users may see. The
 * feature keys form one constant list, from which the enum and its type are derived, so a feature
 * is added in one place.
 */
import * as z from "zod/mini";
import { integer, oneOf, text } from "../fields";

export const AiProvider = oneOf(["openai", "anthropic", "gemini", "deepseek", "openai_compatible"]);
export type AiProvider = z.infer<typeof AiProvider>;

export const aiFeatureKeys = [
  "assistant.ask",
  "summary.selection",
  "writing.transform",
  "file.analyze",
  "recap.daily",
  "briefing.today",
  "memory.import",
  "schedule.manage",
  "calendar.read",
  "calendar.write",
  "meeting.prepare",
  "connector.connect",
  "skill.run",
  "skill.publish",
  "dashboard.create",
] as const;

export const AiFeatureKey = oneOf(aiFeatureKeys);
export type AiFeatureKey = z.infer<typeof AiFeatureKey>;

/**
 * LocalAiSettings keeps these switches in a plain array, which neither demands each key nor
 * refuses repeats. A reader should therefore expect that a feature may have no entry.
 */
export const AiFeatureSwitch = z.object({ featureKey: AiFeatureKey, enabled: z.boolean() });

export const maxModelIdLength = 120;
export const fewestContextMessages = 10;
export const mostContextMessages = 5000;

/** What every user may know of the AI settings. */
export const LocalAiSettings = z.object({
  enabled: z.boolean(),
  channelSummariesEnabled: z.boolean(),
  documentRagEnabled: z.boolean(),
  provider: AiProvider,
  modelId: text(1, maxModelIdLength),
  maxContextMessages: integer(fewestContextMessages, mostContextMessages),
  maxContextBytes: integer(16_384, 16_777_216),
  features: z.array(AiFeatureSwitch),
});
export type LocalAiSettings = z.infer<typeof LocalAiSettings>;
