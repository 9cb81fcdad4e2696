/*
 * Lists the AI features with their switches and lets administrators turn them on or off. The
 * switches live in the company's shared AI settings, while the times of switching are kept here in
 * a map per company. Both routes end in answerPolicies, so a change is answered with the full list
 * as it then stands.
 */
import type { AiFeatureKey } from "../../../src/contracts/ai/settings";
import {
  AiFeaturePolicyList,
  AiFeaturePolicyUpdate,
  aiFeaturePermissionKeys,
  plannedAiFeatureKeys,
} from "../../../src/contracts/console/ai";
import { aiSettingsOf } from "../../ai/settings";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { adminRoute, type Call, type Route } from "../../core/route";

/** When which feature was last switched. */
const switchedAtIn = ownState((_: Company) => new Map<AiFeatureKey, string>());

/**
 * The updatedAt stays null for a feature that no PATCH has named yet.
 */
function answerPolicies(call: Call): Response {
  const { company } = call;
  return call.answer(AiFeaturePolicyList, {
    policies: aiSettingsOf(company).features.map(({ featureKey, enabled }) => ({
      featureKey,
      enabled,
      permissionKey: aiFeaturePermissionKeys[featureKey],
      updatedAt: switchedAtIn(company).get(featureKey) ?? null,
    })),
  });
}

export const featureRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/ai/features", answerPolicies),
  adminRoute("PATCH", "/admin/ai/features", async (call) => {
    const { policies } = await call.body(AiFeaturePolicyUpdate);
    // The whole request is checked before the loop changes anything, so one planned feature among
    // several rejects them all. Turning a planned feature off is accepted.
    if (policies.some(({ featureKey, enabled }) => enabled && plannedAiFeatureKeys.includes(featureKey))) {
      throw new Refusal(
        409,
        "AI_FEATURE_UNAVAILABLE",
        "아직 사용할 수 없는 AI 기능입니다.",
        "This AI feature is not available yet.",
      );
    }
    const { company } = call;
    // Policies are applied in order, so the last one wins if a key comes twice. The time is
    // renewed even when the switch already had the requested value.
    for (const { featureKey, enabled } of policies) {
      const feature = aiSettingsOf(company).features.find((one) => one.featureKey === featureKey);
      if (feature) feature.enabled = enabled;
      switchedAtIn(company).set(featureKey, company.now());
    }
    return answerPolicies(call);
  }),
];
