/*
 * Answers the request for local AI settings with a fixed reply in which AI and its features are
 * off; no company state is read or changed.
 */
import { aiFeatureKeys, LocalAiSettings } from "../../src/contracts/ai/settings";
import { type Route, route } from "../http/route";

export const aiRoutes: Route[] = [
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
];
