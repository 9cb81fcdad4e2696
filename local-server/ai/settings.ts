import { type AiFeatureKey, aiFeatureKeys, type LocalAiSettings } from "../../src/contracts/ai/settings";
import { aiFeaturePermissionKeys, plannedAiFeatureKeys } from "../../src/contracts/console/ai";
import type { Company, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import type { Call } from "../core/route";
import { permits } from "../people/permissions";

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
      enabled: !plannedAiFeatureKeys.includes(featureKey),
    })),
  }),
);

/** Whether administrators let anything ask a model, also what begins by itself. */
export const isAssistantOn = (company: Company): boolean => aiSettingsOf(company).enabled;

/** The settings as one person finds them: a feature also takes the right to use it. */
export function aiSettingsFor(company: Company, user: TeamUser): LocalAiSettings {
  const settings = aiSettingsOf(company);
  const features = settings.features.map(({ featureKey, enabled }) => ({
    featureKey,
    enabled: enabled && permits(company, user, aiFeaturePermissionKeys[featureKey]),
  }));
  return { ...settings, features };
}

/** Whether administrators let somebody use a feature, also where it begins by itself. */
export function mayUseAi(company: Company, user: TeamUser, featureKey: AiFeatureKey): boolean {
  const { enabled, features } = aiSettingsFor(company, user);
  return enabled && features.some((feature) => feature.featureKey === featureKey && feature.enabled);
}

/** Refuses what administrators do not let the person use, however long their page has been open. */
export function needAiFeature({ company, user }: Call, featureKey: AiFeatureKey): void {
  if (mayUseAi(company, user, featureKey)) return;
  throw new Refusal(
    403,
    "AI_SWITCHED_OFF",
    "관리자가 이 AI 기능을 사용할 수 없게 했습니다.",
    "An administrator does not allow the use of this AI feature.",
  );
}
