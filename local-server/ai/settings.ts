import { aiFeatureKeys, type LocalAiSettings } from "../../src/contracts/ai/settings";

export const aiSettings: LocalAiSettings = {
  enabled: true,
  channelSummariesEnabled: true,
  documentRagEnabled: true,
  provider: "openai_compatible",
  modelId: "haeon-local",
  maxContextMessages: 1000,
  maxContextBytes: 1_048_576,
  features: aiFeatureKeys.map((featureKey) => ({ featureKey, enabled: true })),
};
