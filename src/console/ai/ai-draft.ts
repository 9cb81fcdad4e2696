import type { LocalAiAdminSettings } from "../../contracts/console/ai";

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
