/*
 * Defines zod schemas for the administration side of the AI functions: model settings, endpoints
 * to try, price catalogues, feature switches and usage reports. AdminFields is the common core of
 * the settings returned and the settings update, so a field added there appears in both. Stored
 * keys show up only as flags and sources, while new keys come in through the update and endpoint
 * schemas. isModelServerUrl is the one URL rule behind all three schemas that take a base URL from
 * the administrator.
 */
import * as z from "zod/mini";
import {
  AiFeatureKey,
  AiFeatureSwitch,
  AiProvider,
  fewestContextMessages,
  maxModelIdLength,
  mostContextMessages,
} from "../ai/settings";
import {
  areDistinct,
  Count,
  checked,
  DateTime,
  IdString,
  integer,
  list,
  maxAddressLength,
  OffsetDateTime,
  oneForEach,
  oneOf,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "../fields";
import { PermissionKey } from "./roles";

export const EmbeddingProvider = oneOf(["openai", "gemini", "openai_compatible"]);
export type EmbeddingProvider = z.infer<typeof EmbeddingProvider>;

/**
 * No schema here ties this to the matching "configured" flag, so the code that builds the settings
 * has to keep the two consistent.
 */
const ApiKeySource = oneOf(["none", "environment", "database"]);

/** The features that are still to come: shown as planned, and not to be switched on. */
export const plannedAiFeatureKeys: readonly AiFeatureKey[] = [
  "skill.run",
  "skill.publish",
  "dashboard.create",
];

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

/**
 * Stands in whenever writingStylePrompt is absent, in an update too: leaving the field out sends
 * this text and does not keep the stored prompt.
 */
const defaultWritingStylePrompt =
  "Pellora에서 실제 동료가 작성한 것처럼 자연스러운 한국어를 사용하세요.\n" +
  "결론과 요청사항을 먼저 쓰고, 불필요한 인사말과 상투적인 AI 표현은 줄이세요.\n" +
  "업무 요청에는 원문에 있는 담당자와 기한만 명확히 표시하세요.\n" +
  "존댓말을 기본으로 하되 사용자가 요청한 말투와 의미는 바꾸지 마세요.";

export const maxSystemPromptLength = 8000;
export const maxStylePromptLength = 4000;
export const maxEmbeddingModelIdLength = 200;
export const fewestOutputTokens = 256;
export const mostOutputTokens = 32_768;
/**
 * The context limits run from 16 KiB to 4 MiB (4 × 1,048,576).
 */
export const fewestContextBytes = 16_384;
export const mostContextBytes = 4_194_304;

/**
 * Fields without a default must be present. In an update a field left out takes its default, not
 * the stored value, so omitting documentRagEnabled turns it on. The dimensions are a literal: any
 * number but 512 fails.
 */
const AdminFields = z.object({
  enabled: z.boolean(),
  channelSummariesEnabled: z.boolean(),
  documentRagEnabled: z._default(z.boolean(), true),
  provider: AiProvider,
  modelId: trimmedText(1, maxModelIdLength),
  documentEmbeddingEnabled: z._default(z.boolean(), true),
  documentEmbeddingProvider: z._default(EmbeddingProvider, "openai"),
  documentEmbeddingModelId: z._default(trimmedText(1, maxEmbeddingModelIdLength), "text-embedding-3-small"),
  documentEmbeddingDimensions: z._default(z.literal(512), 512),
  systemPrompt: trimmedText(1, maxSystemPromptLength),
  writingStylePrompt: z._default(trimmedText(1, maxStylePromptLength), defaultWritingStylePrompt),
  maxOutputTokens: integer(fewestOutputTokens, mostOutputTokens),
  maxContextMessages: integer(fewestContextMessages, mostContextMessages),
  maxContextBytes: integer(fewestContextBytes, mostContextBytes),
});

/** The administrators' settings; of a key it tells only whether one is stored and where. */
export const LocalAiAdminSettings = z.extend(AdminFields, {
  baseUrl: z.nullable(z.url()),
  apiKeyConfigured: z.boolean(),
  apiKeySource: ApiKeySource,
  documentEmbeddingBaseUrl: z.nullable(z.url()),
  documentEmbeddingApiKeyConfigured: z.boolean(),
  documentEmbeddingApiKeySource: ApiKeySource,
  updatedAt: z.nullable(DateTime),
});
export type LocalAiAdminSettings = z.infer<typeof LocalAiAdminSettings>;

/**
 * Matches a path that ends in an endpoint, with or without a closing slash. The leading slash
 * keeps whole segments apart: "/v1/models/" matches, "/v1" and "/v1/my-models" do not.
 */
const modelEndpoints = /\/(?:embeddings|models|chat\/completions|api\/tags)\/?$/i;

/** Whether the text names an OpenAI-compatible server itself, not one of its endpoints. */
function isModelServerUrl(value: string): boolean {
  const path = /^https?:\/\/[^/?#@]+((?:\/[a-z0-9._~-]+)*\/?)$/i.exec(value)?.[1];
  // canParse catches what the pattern lets through in the host part, such as port 99999.
  if (path === undefined || !URL.canParse(value)) return false;
  // URL parsing resolves dot segments, so the path tested would differ from the path requested:
  // "/models/." passes the endpoint pattern but becomes "/models/".
  return !path.split("/").some((part) => part === "." || part === "..") && !modelEndpoints.test(path);
}

const invalidUrl = "Invalid local LLM URL";
const strayModelUrl = "A custom base URL is only valid for an OpenAI-compatible provider";
const strayEmbeddingUrl = "A custom embedding base URL is only valid for an OpenAI-compatible provider";
export const maxApiKeyLength = 4096;
const NewApiKey = z.optional(trimmedText(8, maxApiKeyLength));
/**
 * Only the length is checked here, because whether an address is needed or forbidden depends on
 * the provider. An empty string gets through and is dealt with by the refinements.
 */
const BaseUrl = z.nullable(trimmedText(0, maxAddressLength));

/** Body of a change; an absent key keeps the stored one. */
export const LocalAiSettingsUpdate = checked(
  z.extend(AdminFields, {
    baseUrl: BaseUrl,
    apiKey: NewApiKey,
    clearApiKey: z._default(z.boolean(), false),
    documentEmbeddingBaseUrl: z._default(BaseUrl, null),
    documentEmbeddingApiKey: NewApiKey,
    clearDocumentEmbeddingApiKey: z._default(z.boolean(), false),
  }),
  z.superRefine((settings, context) => {
    // Adding an issue does not end the check, so one pass can report a chat and an embedding
    // problem together.
    const refuse = (path: string, message: string) =>
      context.addIssue({ code: "custom", path: [path], message });
    const { baseUrl, documentEmbeddingBaseUrl: embeddingUrl } = settings;

    if (settings.provider !== "openai_compatible") {
      // The comparison is with null alone, so an empty string counts as a stray URL too.
      if (baseUrl !== null) refuse("baseUrl", strayModelUrl);
    } else if (!baseUrl) {
      refuse("baseUrl", "An OpenAI-compatible provider requires a base URL");
      // Stops here, so embedding problems come to light only once the chat base URL is filled in.
      return;
    } else if (!isModelServerUrl(baseUrl)) {
      refuse("baseUrl", invalidUrl);
    }

    // A stray embedding URL is refused even while embedding is switched off. A missing or
    // malformed one for a compatible provider is refused only while it is switched on, so an
    // unfinished set-up can be saved disabled.
    if (settings.documentEmbeddingProvider !== "openai_compatible") {
      if (embeddingUrl !== null) refuse("documentEmbeddingBaseUrl", strayEmbeddingUrl);
    } else if (settings.documentEmbeddingEnabled && !isModelServerUrl(embeddingUrl ?? "")) {
      // A null address was tested as an empty string, which fails the pattern, so missing and
      // malformed addresses share this message.
      refuse("documentEmbeddingBaseUrl", invalidUrl);
    }
  }),
);
export type LocalAiSettingsUpdate = z.infer<typeof LocalAiSettingsUpdate>;

const EndpointFields = z.object({
  baseUrl: BaseUrl,
  apiKey: NewApiKey,
  clearApiKey: z._default(z.boolean(), false),
});

// @__NO_SIDE_EFFECTS__
function refineEndpoint(strayUrl: string) {
  // Both endpoint schemas use this check and differ only in the message for a stray URL.
  return (
    endpoint: { provider: AiProvider; baseUrl: string | null },
    context: z.core.$RefinementCtx,
  ): void => {
    const compatible = endpoint.provider === "openai_compatible";
    // A compatible provider needs a valid server URL, and any other needs null. "openai" with null
    // returns here; "openai" with an empty string goes on to the stray message.
    if (compatible ? isModelServerUrl(endpoint.baseUrl ?? "") : endpoint.baseUrl === null) return;
    context.addIssue({ code: "custom", path: ["baseUrl"], message: compatible ? invalidUrl : strayUrl });
  };
}

/** A chat model to try, or a provider whose models to list, before the settings are saved. */
export const ChatModelEndpoint = checked(
  z.extend(EndpointFields, { provider: AiProvider, modelId: trimmedText(0, maxModelIdLength) }),
  z.superRefine(refineEndpoint(strayModelUrl)),
);
export type ChatModelEndpoint = z.infer<typeof ChatModelEndpoint>;

/**
 * Unlike the chat endpoint, which takes an empty modelId so that models can be listed before one
 * is chosen, this one needs a model.
 */
export const EmbeddingModelEndpoint = checked(
  z.extend(EndpointFields, {
    provider: EmbeddingProvider,
    modelId: trimmedText(1, maxEmbeddingModelIdLength),
  }),
  z.superRefine(refineEndpoint(strayEmbeddingUrl)),
);
export type EmbeddingModelEndpoint = z.infer<typeof EmbeddingModelEndpoint>;

/**
 * An amount for one million tokens, as unitTokens below fixes; zero is allowed.
 */
const Price = checked(z.number(), z.minimum(0), z.maximum(1_000_000));

/**
 * The kind decides which fields exist, so check it before reading a price. With an input price of
 * 0.5, 500,000 input tokens cost 0.25 dollars.
 */
export const ModelPricing = z.discriminatedUnion("kind", [
  z.object({
    kind: z.literal("listed"),
    currency: z.literal("USD"),
    unitTokens: z.literal(1_000_000),
    input: Price,
    output: Price,
    sourceUrl: checked(z.url(), z.maxLength(500)),
    effectiveAt: OffsetDateTime,
    note: z.optional(text(0, 300)),
  }),
  z.object({ kind: z.literal("self_hosted") }),
]);
export type ModelPricing = z.infer<typeof ModelPricing>;

/**
 * A model's pricing may be null or absent, which is not the same as "self_hosted"; readers have to
 * handle all three.
 */
export const ModelCatalog = z.object({
  provider: AiProvider,
  models: list(
    z.object({
      id: text(1, 200),
      name: text(1, 200),
      pricing: z.nullish(ModelPricing),
    }),
    0,
    2000,
  ),
});
export type ModelCatalog = z.infer<typeof ModelCatalog>;

export const ModelTestResult = z.object({
  provider: AiProvider,
  modelId: text(1, 120),
  latencyMs: integer(0, 120_000),
});
export type ModelTestResult = z.infer<typeof ModelTestResult>;

function hasDistinctFeatures(policies: readonly { featureKey: AiFeatureKey }[]): boolean {
  // Compares keys only, so two entries for one feature clash even if their switches agree.
  return areDistinct(policies.map((policy) => policy.featureKey));
}

/**
 * Each policy must carry the permission that aiFeaturePermissionKeys gives for its feature:
 * "recap.daily" passes with "ai.recap.manage" and is refused with "ai.summary.use". Changing that
 * table therefore changes which lists parse.
 */
export const AiFeaturePolicyList = z.object({
  policies: checked(
    oneForEach(
      AiFeatureKey,
      checked(
        z.extend(AiFeatureSwitch, { permissionKey: PermissionKey, updatedAt: z.nullable(DateTime) }),
        z.refine((policy) => policy.permissionKey === aiFeaturePermissionKeys[policy.featureKey], {
          path: ["permissionKey"],
          message: "AI feature permission mapping is invalid",
        }),
      ),
    ),
    z.refine(hasDistinctFeatures, "AI feature policies must be complete and unique"),
  ),
});
export type AiFeaturePolicyList = z.infer<typeof AiFeaturePolicyList>;

/**
 * A change may name just some features, but at least one and none twice, since two switches for
 * one key would leave the outcome to their order.
 */
export const AiFeaturePolicyUpdate = z.object({
  policies: checked(
    z.array(AiFeatureSwitch),
    z.minLength(1),
    z.refine(hasDistinctFeatures, "AI feature policies must be unique"),
  ),
});
export type AiFeaturePolicyUpdate = z.infer<typeof AiFeaturePolicyUpdate>;

/**
 * 366 days, so that a full leap year fits.
 */
const longestUsageRangeMs = 366 * 86_400_000;

/**
 * Date.parse compares instants, not strings: 09:00+09:00 and 00:00Z on the same day are equal and
 * refused as an empty range. Exactly 366 days passes. A reversed range has a negative length, so
 * it fails the first rule only.
 */
export const AiUsageQuery = checked(
  z.object({
    from: OffsetDateTime,
    to: OffsetDateTime,
    q: z.optional(trimmedText(0, 200)),
    limit: z._default(queryInteger(1, 200), 50),
    offset: z._default(queryInteger(0, 100_000), 0),
  }),
  z.refine(({ from, to }) => Date.parse(to) > Date.parse(from), {
    path: ["to"],
    message: "Usage range end must be after its start",
  }),
  z.refine(({ from, to }) => Date.parse(to) - Date.parse(from) <= longestUsageRangeMs, {
    path: ["to"],
    message: "Usage range cannot exceed 366 days",
  }),
);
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

/**
 * The estimate is kept in millionths of a dollar, so 1,250,000 stands for 1.25 dollars. The two
 * token counts show how much usage the estimate covers.
 */
export const AiUsageTotals = z.extend(AiUsageCounters, {
  costEstimate: z.object({
    currency: z.literal("USD"),
    microusd: Count,
    pricedTokens: Count,
    unpricedTokens: Count,
  }),
});
export type AiUsageTotals = z.infer<typeof AiUsageTotals>;

/**
 * Users carry counters but no cost. totalUsers is separate from the length of users, because the
 * query pages through them with limit and offset.
 */
export const AiUsageReport = z.object({
  from: DateTime,
  to: DateTime,
  totals: AiUsageTotals,
  users: z.array(
    z.extend(AiUsageCounters, {
      accountId: IdString,
      displayName: shownName(text(1, 200)),
      email: checked(z.email(), z.maxLength(320)),
    }),
  ),
  totalUsers: Count,
});
export type AiUsageReport = z.infer<typeof AiUsageReport>;
