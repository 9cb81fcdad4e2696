import { aiFeatureKeys, type LocalAiSettings } from "../../src/contracts/ai/settings";
import { implementedAiFeatureKeys } from "../../src/contracts/console/ai";
import type { Company } from "../core/company";
import { ownState } from "../core/own-state";

/** How the assistant is set up until an administrator changes it. */
export const initialAiSettings = {
  enabled: true,
  channelSummariesEnabled: true,
  documentRagEnabled: true,
  provider: "openai",
  modelId: "gpt-5.6-luna",
  maxContextMessages: 1000,
  maxContextBytes: 1_048_576,
} as const;

export const aiSettingsOf = ownState(
  (_: Company): LocalAiSettings => ({
    ...initialAiSettings,
    features: aiFeatureKeys.map((featureKey) => ({
      featureKey,
      enabled: implementedAiFeatureKeys.includes(featureKey),
    })),
  }),
);
