/*
 * Lets the console manage AI on the server: the model settings, trials of an endpoint, the usage
 * report and the feature policies. Each function pairs a path with the contract of its answer and
 * leaves the sending to the shared request helpers. Reading and updating name the same contract,
 * for the settings as for the policies, so a caller can go on from the answer to an update without
 * loading again.
 */
import type * as z from "zod/mini";
import {
  AiFeaturePolicyList,
  type AiFeaturePolicyUpdate,
  AiUsageReport,
  type ChatModelEndpoint,
  type EmbeddingModelEndpoint,
  LocalAiAdminSettings,
  type LocalAiSettingsUpdate,
  ModelCatalog,
  ModelTestResult,
} from "../../contracts/console/ai";
import { get, patch, post } from "../request";

export const getAdminLocalAiSettings = () => get(LocalAiAdminSettings, "/api/v1/admin/local-ai");

export const updateAdminLocalAiSettings = (settings: z.input<typeof LocalAiSettingsUpdate>) =>
  patch(LocalAiAdminSettings, "/api/v1/admin/local-ai", settings);

/**
 * A POST although it only asks for a list, because the endpoint to question travels in the body.
 */
export const listAdminLocalAiModels = (endpoint: z.input<typeof ChatModelEndpoint>) =>
  post(ModelCatalog, "/api/v1/admin/local-ai/models", endpoint);

/** Has the server try a chat model with settings that need not be saved. */
export const testAdminLocalAiSettings = (endpoint: z.input<typeof ChatModelEndpoint>) =>
  post(ModelTestResult, "/api/v1/admin/local-ai/test", endpoint);

export const testAdminLocalAiEmbedding = (endpoint: z.input<typeof EmbeddingModelEndpoint>) =>
  post(ModelTestResult, "/api/v1/admin/local-ai/embedding/test", endpoint);

interface UsagePage {
  /**
   * Both ends are sent as given and escaped, so the `+09:00` of a time zone arrives as
   * `%2B09%3A00` and its plus is not read as a space.
   */
  from: string;
  to: string;
  q?: string;
  limit?: number;
  offset?: number;
}

/**
 * An empty search becomes undefined, which keeps `q` out of the address, while an `offset` of 0
 * stays in: `q: "", offset: 0` ends in `&offset=0`. The search is not trimmed here.
 */
export const getAdminLocalAiUsage = ({ from, to, q, limit, offset }: UsagePage) =>
  get(AiUsageReport, "/api/v1/admin/local-ai/usage", {
    query: { from, to, q: q || undefined, limit, offset },
  });

export const getAdminAiFeatures = () => get(AiFeaturePolicyList, "/api/v1/admin/ai/features");

export const updateAdminAiFeatures = (update: AiFeaturePolicyUpdate) =>
  patch(AiFeaturePolicyList, "/api/v1/admin/ai/features", update);
