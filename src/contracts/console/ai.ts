import * as z from "zod";
import { type AiFeatureKey, AiFeatureSwitch, AiProvider, aiFeatureKeys } from "../ai/settings";
import { areDistinct, Count, DateTime, IdString, OffsetDateTime } from "../fields";
import { PermissionKey } from "./roles";

export const EmbeddingProvider = AiProvider.extract(["openai", "gemini", "openai_compatible"]);
export type EmbeddingProvider = z.infer<typeof EmbeddingProvider>;

const ApiKeySource = z.enum(["none", "environment", "database"]);

/** The permission that each feature requires. */
export const aiFeaturePermissionKeys = {
  "assistant.ask": "ai.assistant.use",
  "summary.selection": "ai.summary.use",
  "writing.transform": "ai.writing.use",
  "file.analyze": "ai.file_analysis.use",
  "recap.daily": "ai.recap.manage",
  "briefing.today": "ai.briefing.use",
  "memory.import": "ai.memory.manage",
  "schedule.manage": "ai.schedule.manage",
  "calendar.read": "ai.calendar.read",
  "calendar.write": "ai.calendar.write",
  "meeting.prepare": "ai.meeting.prepare",
  "connector.connect": "ai.connector.connect",
  "skill.run": "ai.skill.use",
  "skill.publish": "ai.skill.publish",
  "dashboard.create": "ai.dashboard.create",
} as const satisfies Record<AiFeatureKey, PermissionKey>;

const defaultWritingStylePrompt = [
  "Pellora에서 실제 동료가 작성한 것처럼 자연스러운 한국어를 사용하세요.",
  "결론과 요청사항을 먼저 쓰고, 불필요한 인사말과 상투적인 AI 표현은 줄이세요.",
  "업무 요청에는 원문에 있는 담당자와 기한만 명확히 표시하세요.",
  "존댓말을 기본으로 하되 사용자가 요청한 말투와 의미는 바꾸지 마세요.",
].join("\n");

const adminFields = {
  enabled: z.boolean(),
  channelSummariesEnabled: z.boolean(),
  documentRagEnabled: z.boolean().default(true),
  provider: AiProvider,
  modelId: z.string().trim().min(1).max(120),
  documentEmbeddingEnabled: z.boolean().default(true),
  documentEmbeddingProvider: EmbeddingProvider.default("openai"),
  documentEmbeddingModelId: z.string().trim().min(1).max(200).default("text-embedding-3-small"),
  documentEmbeddingDimensions: z.literal(512).default(512),
  systemPrompt: z.string().trim().min(1).max(8000),
  writingStylePrompt: z.string().trim().min(1).max(4000).default(defaultWritingStylePrompt),
  maxOutputTokens: z.int().min(256).max(32_768),
  maxContextMessages: z.int().min(10).max(5000),
  maxContextBytes: z.int().min(16_384).max(4_194_304),
};

/** The administrators' settings; of a key it tells only whether one is stored and where. */
export const LocalAiAdminSettings = z.object({
  ...adminFields,
  baseUrl: z.url().nullable(),
  apiKeyConfigured: z.boolean(),
  apiKeySource: ApiKeySource,
  documentEmbeddingBaseUrl: z.url().nullable(),
  documentEmbeddingApiKeyConfigured: z.boolean(),
  documentEmbeddingApiKeySource: ApiKeySource,
  updatedAt: DateTime.nullable(),
});
export type LocalAiAdminSettings = z.infer<typeof LocalAiAdminSettings>;

const modelEndpoints = /\/(?:embeddings|models|chat\/completions|api\/tags)\/?$/i;

/** Whether the text names an OpenAI-compatible server itself, not one of its endpoints. */
function isModelServerUrl(value: string): boolean {
  const path = /^https?:\/\/[^/?#@]+((?:\/[a-z0-9._~-]+)*\/?)$/i.exec(value)?.[1];
  if (path === undefined || !URL.canParse(value)) return false;
  return !path.split("/").some((part) => part === "." || part === "..") && !modelEndpoints.test(path);
}

const invalidUrl = "Invalid local LLM URL";

const strayModelUrl = "A custom base URL is only valid for an OpenAI-compatible provider";

const strayEmbeddingUrl = "A custom embedding base URL is only valid for an OpenAI-compatible provider";

const NewApiKey = z.string().trim().min(8).max(4096).optional();

const BaseUrl = z.string().trim().max(2048).nullable();

/** Body of a change; an absent key keeps the stored one. */
export const LocalAiSettingsUpdate = z
  .object({
    ...adminFields,
    baseUrl: BaseUrl,
    apiKey: NewApiKey,
    clearApiKey: z.boolean().default(false),
    documentEmbeddingBaseUrl: BaseUrl.default(null),
    documentEmbeddingApiKey: NewApiKey,
    clearDocumentEmbeddingApiKey: z.boolean().default(false),
  })
  .superRefine((settings, context) => {
    const refuse = (path: string, message: string) =>
      context.addIssue({ code: "custom", path: [path], message });
    const { baseUrl, documentEmbeddingBaseUrl: embeddingUrl } = settings;

    if (settings.provider !== "openai_compatible") {
      if (baseUrl !== null) refuse("baseUrl", strayModelUrl);
    } else if (!baseUrl) {
      refuse("baseUrl", "An OpenAI-compatible provider requires a base URL");
      return;
    } else if (!isModelServerUrl(baseUrl)) {
      refuse("baseUrl", invalidUrl);
    }

    if (settings.documentEmbeddingProvider !== "openai_compatible") {
      if (embeddingUrl !== null) refuse("documentEmbeddingBaseUrl", strayEmbeddingUrl);
    } else if (settings.documentEmbeddingEnabled && !isModelServerUrl(embeddingUrl ?? "")) {
      refuse("documentEmbeddingBaseUrl", invalidUrl);
    }
  });
export type LocalAiSettingsUpdate = z.infer<typeof LocalAiSettingsUpdate>;

const endpointFields = {
  baseUrl: BaseUrl,
  apiKey: NewApiKey,
  clearApiKey: z.boolean().default(false),
};

function refineEndpoint(strayUrl: string) {
  return (endpoint: { provider: AiProvider; baseUrl: string | null }, context: z.RefinementCtx): void => {
    const compatible = endpoint.provider === "openai_compatible";
    if (compatible ? isModelServerUrl(endpoint.baseUrl ?? "") : endpoint.baseUrl === null) return;
    context.addIssue({ code: "custom", path: ["baseUrl"], message: compatible ? invalidUrl : strayUrl });
  };
}

/** A chat model to try, or a provider whose models to list, before the settings are saved. */
export const ChatModelEndpoint = z
  .object({ provider: AiProvider, modelId: z.string().trim().max(120), ...endpointFields })
  .superRefine(refineEndpoint(strayModelUrl));
export type ChatModelEndpoint = z.infer<typeof ChatModelEndpoint>;

export const EmbeddingModelEndpoint = z
  .object({ provider: EmbeddingProvider, modelId: z.string().trim().min(1).max(200), ...endpointFields })
  .superRefine(refineEndpoint(strayEmbeddingUrl));
export type EmbeddingModelEndpoint = z.infer<typeof EmbeddingModelEndpoint>;

const Price = z.number().min(0).max(1_000_000);

export const ModelPricing = z.discriminatedUnion("kind", [
  z.object({
    kind: z.literal("listed"),
    currency: z.literal("USD"),
    unitTokens: z.literal(1_000_000),
    input: Price,
    output: Price,
    sourceUrl: z.url().max(500),
    effectiveAt: OffsetDateTime,
    note: z.string().max(300).optional(),
  }),
  z.object({ kind: z.literal("self_hosted") }),
]);
export type ModelPricing = z.infer<typeof ModelPricing>;

export const ModelCatalog = z.object({
  provider: AiProvider,
  models: z
    .array(
      z.object({
        id: z.string().min(1).max(200),
        name: z.string().min(1).max(200),
        pricing: ModelPricing.nullish(),
      }),
    )
    .max(2000),
});
export type ModelCatalog = z.infer<typeof ModelCatalog>;

export const ModelTestResult = z.object({
  provider: AiProvider,
  modelId: z.string().min(1).max(120),
  latencyMs: z.int().min(0).max(120_000),
});
export type ModelTestResult = z.infer<typeof ModelTestResult>;

function hasDistinctFeatures(policies: readonly { featureKey: AiFeatureKey }[]): boolean {
  return areDistinct(policies.map((policy) => policy.featureKey));
}

export const AiFeaturePolicyList = z.object({
  policies: z
    .array(
      AiFeatureSwitch.extend({ permissionKey: PermissionKey, updatedAt: DateTime.nullable() }).refine(
        (policy) => policy.permissionKey === aiFeaturePermissionKeys[policy.featureKey],
        { path: ["permissionKey"], message: "AI feature permission mapping is invalid" },
      ),
    )
    .length(aiFeatureKeys.length)
    .refine(hasDistinctFeatures, "AI feature policies must be complete and unique"),
});
export type AiFeaturePolicyList = z.infer<typeof AiFeaturePolicyList>;

export const AiFeaturePolicyUpdate = z.object({
  policies: z
    .array(AiFeatureSwitch)
    .min(1)
    .max(aiFeatureKeys.length)
    .refine(hasDistinctFeatures, "AI feature policies must be unique"),
});
export type AiFeaturePolicyUpdate = z.infer<typeof AiFeaturePolicyUpdate>;

const longestUsageRangeMs = 366 * 86_400_000;

export const AiUsageQuery = z
  .object({
    from: OffsetDateTime,
    to: OffsetDateTime,
    q: z.string().trim().max(200).optional(),
    limit: z.coerce.number().int().min(1).max(200).default(50),
    offset: z.coerce.number().int().min(0).max(100_000).default(0),
  })
  .refine(({ from, to }) => Date.parse(to) > Date.parse(from), {
    path: ["to"],
    message: "Usage range end must be after its start",
  })
  .refine(({ from, to }) => Date.parse(to) - Date.parse(from) <= longestUsageRangeMs, {
    path: ["to"],
    message: "Usage range cannot exceed 366 days",
  });
export type AiUsageQuery = z.infer<typeof AiUsageQuery>;

export const AiUsageCounters = z.object({
  requests: Count,
  providerCalls: Count,
  inputTokens: Count,
  outputTokens: Count,
  cachedInputTokens: Count,
  totalTokens: Count,
  failedCalls: Count,
});
export type AiUsageCounters = z.infer<typeof AiUsageCounters>;

export const AiUsageTotals = AiUsageCounters.extend({
  costEstimate: z.object({
    currency: z.literal("USD"),
    microusd: Count,
    pricedTokens: Count,
    unpricedTokens: Count,
  }),
});
export type AiUsageTotals = z.infer<typeof AiUsageTotals>;

export const AiUsageReport = z.object({
  from: DateTime,
  to: DateTime,
  totals: AiUsageTotals,
  users: z.array(
    z.object({
      accountId: IdString,
      displayName: z.string().min(1).max(200),
      email: z.email().max(320),
      ...AiUsageCounters.shape,
    }),
  ),
  totalUsers: Count,
});
export type AiUsageReport = z.infer<typeof AiUsageReport>;
