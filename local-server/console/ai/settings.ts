/*
 * Keeps the administrators' settings for the chat and embedding models and answers their
 * connection tests. companySettings supplies the routes and the stored record; each change is then
 * copied into the AI settings that other modules read. The test routes compare the submitted
 * endpoint with that record but do not save it, and no provider is contacted.
 */
import {
  ChatModelEndpoint,
  EmbeddingModelEndpoint,
  LocalAiAdminSettings,
  LocalAiSettingsUpdate,
  ModelCatalog,
  ModelTestResult,
} from "../../../src/contracts/console/ai";
import { aiSettingsOf, initialAiSettings } from "../../ai/settings";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { adminRoute, type Call, type Route } from "../../core/route";
import { companySettings } from "../../core/settings";
import { listModels } from "./models";

const settings = companySettings({
  path: "/admin/local-ai",
  record: LocalAiAdminSettings,
  method: "PATCH",
  change: LocalAiSettingsUpdate,
  initial: {
    ...initialAiSettings,
    baseUrl: null,
    apiKeyConfigured: true,
    apiKeySource: "database",
    documentEmbeddingBaseUrl: null,
    documentEmbeddingApiKeyConfigured: true,
    documentEmbeddingApiKeySource: "environment",
    systemPrompt:
      "당신은 해온의 업무 대화를 정리하는 도우미입니다.\n결정, 담당자, 기한을 먼저 쓰고 근거가 없는 내용은 추측하지 마세요.",
    maxOutputTokens: 4096,
  },
  // Works out where each key comes from, then passes on what the rest of the server needs. The
  // test for a missing key runs second so that it has the last word: a record without a configured
  // key ends as "none", whatever the change carried.
  onChange(company, kept, change) {
    if (change.apiKey) kept.apiKeySource = "database";
    if (!kept.apiKeyConfigured) kept.apiKeySource = "none";
    if (change.documentEmbeddingApiKey) kept.documentEmbeddingApiKeySource = "database";
    if (!kept.documentEmbeddingApiKeyConfigured) kept.documentEmbeddingApiKeySource = "none";
    const { enabled, channelSummariesEnabled, documentRagEnabled, provider, modelId } = kept;
    const { maxContextMessages, maxContextBytes } = kept;
    // Assigning into the existing object keeps what is not named here, such as the feature
    // switches that features.ts changes. Key states, base URLs and the system prompt stay in the
    // console's own record.
    Object.assign(aiSettingsOf(company), {
      enabled,
      channelSummariesEnabled,
      documentRagEnabled,
      provider,
      modelId,
      maxContextMessages,
      maxContextBytes,
    });
  },
});

/** Nobody is really asked. Providers answer only with a key, the company's own servers without one too. */
async function reach(
  company: Company,
  { provider, apiKey, clearApiKey }: ChatModelEndpoint | EmbeddingModelEndpoint,
  stored: { provider: string; isConfigured: boolean },
): Promise<void> {
  // The pause comes before the key check, so a refusal takes as long as a success.
  await company.pause(1000);
  // A stored key counts only for the provider it was stored with, and not if the request asks to
  // clear it. Switching to another provider without sending a key is therefore refused even though
  // a key is configured.
  const hasStoredKey = stored.isConfigured && stored.provider === provider && !clearApiKey;
  if (provider === "openai_compatible" || apiKey || hasStoredKey) return;
  throw new Refusal(
    400,
    "AI_API_KEY_REQUIRED",
    "선택한 제공자의 API 키가 필요합니다.",
    "The chosen provider needs an API key.",
  );
}

/**
 * Returns the endpoint as submitted, not as stored, so callers work with the provider and model
 * the administrator is trying out. The stored record only helps to decide whether a key is at
 * hand.
 */
async function reachChatModel(call: Call): Promise<ChatModelEndpoint> {
  const endpoint = await call.body(ChatModelEndpoint);
  const { provider, apiKeyConfigured } = settings.of(call.company);
  await reach(call.company, endpoint, { provider, isConfigured: apiKeyConfigured });
  return endpoint;
}

export const settingsRoutes: readonly Route[] = [
  ...settings.routes,
  adminRoute("POST", "/admin/local-ai/models", async (call) => {
    const { provider } = await reachChatModel(call);
    return call.answer(ModelCatalog, { provider, models: listModels(provider) });
  }),
  adminRoute("POST", "/admin/local-ai/test", async (call) => {
    const { provider, modelId } = await reachChatModel(call);
    // A missing key has already been refused with 400 by now, so 502 is left for a model id that
    // the chosen provider's catalog lacks.
    if (!listModels(provider).some(({ id }) => id === modelId)) {
      throw new Refusal(
        502,
        "AI_MODEL_UNAVAILABLE",
        "제공자에게 이 모델이 없습니다.",
        "The provider does not have this model.",
      );
    }
    return call.answer(ModelTestResult, { provider, modelId, latencyMs: 1234 });
  }),
  adminRoute("POST", "/admin/local-ai/embedding/test", async (call) => {
    const endpoint = await call.body(EmbeddingModelEndpoint);
    // The embedding model has its own provider and key state, so the chat model's stored key is of
    // no help here. The model id is passed back without a look at the catalog. The latency is a
    // constant, not a measurement.
    const stored = settings.of(call.company);
    await reach(call.company, endpoint, {
      provider: stored.documentEmbeddingProvider,
      isConfigured: stored.documentEmbeddingApiKeyConfigured,
    });
    const { provider, modelId } = endpoint;
    return call.answer(ModelTestResult, { provider, modelId, latencyMs: 312 });
  }),
];
