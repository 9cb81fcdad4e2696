import { aiFeatureKeys, LocalAiSettings } from "../../src/contracts/ai/settings";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";

/** The assistant, which is switched off here. */
export const ai: Subsystem = {
  routes: [
    route("GET", "/local-ai/settings", (call) =>
      call.answer(LocalAiSettings, {
        enabled: false,
        channelSummariesEnabled: false,
        documentRagEnabled: false,
        provider: "openai_compatible",
        modelId: "none",
        maxContextMessages: 100,
        maxContextBytes: 65_536,
        features: aiFeatureKeys.map((featureKey) => ({ featureKey, enabled: false })),
      }),
    ),
  ],
};
