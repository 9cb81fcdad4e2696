import type { AiFeatureKey, LocalAiSettings } from "../contracts/ai/settings";
import { useSlice } from "../core/context";

/** Whether the site's AI and this feature of it are on; false until the settings are known. */
export function isAiFeatureEnabled(settings: LocalAiSettings | undefined, featureKey: AiFeatureKey): boolean {
  if (!settings?.enabled) return false;
  return settings.features.some((feature) => feature.featureKey === featureKey && feature.enabled);
}

export function useAiFeature(featureKey: AiFeatureKey): boolean {
  return useSlice(({ team }) => isAiFeatureEnabled(team.aiSettings, featureKey));
}
