import { aiFeatureKeys, type LocalAiSettings } from "../../src/contracts/ai/settings";
import { aiFeaturePermissionKeys, plannedAiFeatureKeys } from "../../src/contracts/console/ai";
import type { Company, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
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

/** Refuses whatever would ask a model as long as administrators have switched the assistant off. */
export function needAssistant(company: Company): void {
  if (isAssistantOn(company)) return;
  throw new Refusal(
    403,
    "AI_SWITCHED_OFF",
    "관리자가 AI 기능을 껐습니다.",
    "An administrator has switched the assistant off.",
  );
}

/** The settings as one person finds them: a feature also takes the right to use it. */
export function aiSettingsFor(company: Company, user: TeamUser): LocalAiSettings {
  const settings = aiSettingsOf(company);
  const features = settings.features.map(({ featureKey, enabled }) => ({
    featureKey,
    enabled: enabled && permits(company, user, aiFeaturePermissionKeys[featureKey]),
  }));
  return { ...settings, features };
}
