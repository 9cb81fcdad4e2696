import type { LocalAiAdminSettings } from "../../contracts/console/ai";
import type { KnownText } from "../../language/texts";

/** What administrators change before saving it. Keys are only ever written: empty ones leave the stored ones alone. */
export function toAiSettingsDraft({
  apiKeyConfigured,
  apiKeySource,
  documentEmbeddingApiKeyConfigured,
  documentEmbeddingApiKeySource,
  updatedAt,
  ...fields
}: LocalAiAdminSettings) {
  return {
    ...fields,
    apiKey: "",
    clearApiKey: false,
    documentEmbeddingApiKey: "",
    clearDocumentEmbeddingApiKey: false,
  };
}

export type AiSettingsDraft = ReturnType<typeof toAiSettingsDraft>;

export function toAiSettingsUpdate({ apiKey, documentEmbeddingApiKey, ...fields }: AiSettingsDraft) {
  return {
    ...fields,
    baseUrl: fields.baseUrl || null,
    documentEmbeddingBaseUrl: fields.documentEmbeddingBaseUrl || null,
    ...(apiKey && { apiKey }),
    ...(documentEmbeddingApiKey && { documentEmbeddingApiKey }),
  };
}

/** The chat model as it is set up on screen, for the server to try or to list its like. */
export function buildAiModelRequest({ provider, modelId, baseUrl, apiKey, clearApiKey }: AiSettingsDraft) {
  return {
    provider,
    modelId,
    baseUrl: provider === "openai_compatible" ? baseUrl : null,
    ...(apiKey && { apiKey }),
    clearApiKey,
  };
}

export function buildEmbeddingRequest(draft: AiSettingsDraft) {
  const { documentEmbeddingProvider: provider, documentEmbeddingApiKey: apiKey } = draft;
  return {
    provider,
    modelId: draft.documentEmbeddingModelId,
    baseUrl: provider === "openai_compatible" ? draft.documentEmbeddingBaseUrl : null,
    ...(apiKey && { apiKey }),
    clearApiKey: draft.clearDocumentEmbeddingApiKey,
  };
}

/**
 * A stored key goes when another provider is saved, which then needs its own; only the company's own servers may do
 * without.
 */
export function findMissingKey(draft: AiSettingsDraft, stored: LocalAiAdminSettings): KnownText | undefined {
  const isMissing = (provider: string, storedProvider: string, key: string, source: string) =>
    provider !== storedProvider && provider !== "openai_compatible" && !key && source === "database";
  if (isMissing(draft.provider, stored.provider, draft.apiKey, stored.apiKeySource)) {
    return "선택한 제공자의 API 키를 입력하세요.";
  }
  const { documentEmbeddingProvider: provider, documentEmbeddingApiKey: key } = draft;
  const { documentEmbeddingProvider, documentEmbeddingApiKeySource: source } = stored;
  return isMissing(provider, documentEmbeddingProvider, key, source)
    ? "임베딩 제공자의 API 키를 입력하세요."
    : undefined;
}
