import type { AiFeatureKey, LocalAiSettings } from "../contracts/ai/settings";

/** Whether the site's AI and this feature of it are on; false until the settings are known. */
export function isAiFeatureEnabled(
  settings: LocalAiSettings | null | undefined,
  featureKey: AiFeatureKey,
): boolean {
  if (!settings?.enabled) return false;
  return settings.features.some((feature) => feature.featureKey === featureKey && feature.enabled);
}
