/*
 * Checks the AI settings, feature policy, usage range and model endpoint contracts through tables
 * of bodies and expected verdicts. A verdict is either "accepted" or the field path with its
 * message, so the tests pin which field is blamed as well as the wording. The rows are built from
 * a few shared bodies by spreading, which leaves the originals unchanged for the other rows.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { type AiFeatureKey, aiFeatureKeys } from "../ai/settings";
import { verdict } from "../verdict";
import {
  AiFeaturePolicyList,
  AiUsageQuery,
  aiFeaturePermissionKeys,
  ChatModelEndpoint,
  LocalAiSettingsUpdate,
} from "./ai";

/**
 * A valid body for a hosted provider. Rows override one or two fields of it, so the expected
 * message can be put down to that change.
 */
const settings = {
  enabled: true,
  channelSummariesEnabled: true,
  provider: "openai",
  modelId: "m",
  systemPrompt: "p",
  maxOutputTokens: 1024,
  maxContextMessages: 100,
  maxContextBytes: 16_384,
  baseUrl: null,
};
const compatible = { ...settings, provider: "openai_compatible", baseUrl: "http://llm.internal:8000/v1" };
/**
 * Leaves out the switch for embeddings, and a row below expects a missing address to be refused
 * all the same. An absent switch therefore counts as on, and only an explicit false lifts the
 * requirement.
 */
const embedding = { ...settings, documentEmbeddingProvider: "openai_compatible" };
const chatModel = { provider: "openai_compatible", modelId: "" };
const invalidUrl = "Invalid local LLM URL";

/**
 * The permission defaults to the one mapped to the feature, so a row passes the second argument
 * only to create a mismatch.
 */
const policy = (featureKey: AiFeatureKey, permissionKey: string = aiFeaturePermissionKeys[featureKey]) => ({
  featureKey,
  enabled: true,
  permissionKey,
  updatedAt: null,
});
/**
 * The arrow function is needed: handing policy straight to map would pass the index as its second
 * argument and replace the default permission.
 */
const policies = aiFeatureKeys.map((featureKey) => policy(featureKey));

// The policy rows use with(), which returns a copy, and they rely on assistant.ask being the first
// key: putting it at index 1 makes a duplicate, while index 0 changes only its permission. In the
// usage rows, 09:00+09:00 is midnight UTC, so the range to 2 January 2027 is 365 + 1 = 366 days
// and just passes.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["a hosted provider", LocalAiSettingsUpdate, settings, "accepted"],
  [
    "a hosted provider with an address",
    LocalAiSettingsUpdate,
    { ...settings, baseUrl: "" },
    "baseUrl: A custom base URL is only valid for an OpenAI-compatible provider",
  ],
  ["an own server", LocalAiSettingsUpdate, compatible, "accepted"],
  [
    "an own server without an address, whatever the embedding",
    LocalAiSettingsUpdate,
    { ...embedding, provider: "openai_compatible" },
    "baseUrl: An OpenAI-compatible provider requires a base URL",
  ],
  [
    "embeddings without an address",
    LocalAiSettingsUpdate,
    embedding,
    `documentEmbeddingBaseUrl: ${invalidUrl}`,
  ],
  [
    "switched-off embeddings without an address",
    LocalAiSettingsUpdate,
    { ...embedding, documentEmbeddingEnabled: false },
    "accepted",
  ],
  [
    "a hosted embedding provider with an address",
    LocalAiSettingsUpdate,
    { ...settings, documentEmbeddingBaseUrl: "https://llm.example.com" },
    "documentEmbeddingBaseUrl: A custom embedding base URL is only valid for an OpenAI-compatible provider",
  ],
  ["15 feature policies", AiFeaturePolicyList, { policies }, "accepted"],
  [
    "a feature twice and another never",
    AiFeaturePolicyList,
    { policies: policies.with(1, policy("assistant.ask")) },
    "policies: AI feature policies must be complete and unique",
  ],
  [
    "a feature under another's permission",
    AiFeaturePolicyList,
    { policies: policies.with(0, policy("assistant.ask", "ai.calendar.read")) },
    "policies.0.permissionKey: AI feature permission mapping is invalid",
  ],
  [
    "366 days across an offset",
    AiUsageQuery,
    { from: "2026-01-01T09:00+09:00", to: "2027-01-02T00:00Z" },
    "accepted",
  ],
  [
    "a millisecond more",
    AiUsageQuery,
    { from: "2026-01-01T09:00+09:00", to: "2027-01-02T00:00:00.001Z" },
    "to: Usage range cannot exceed 366 days",
  ],
  [
    "the same moment in two zones",
    AiUsageQuery,
    { from: "2026-01-01T09:00+09:00", to: "2026-01-01T00:00Z" },
    "to: Usage range end must be after its start",
  ],
])("%s", (_name, record, body, expected) => {
  // Compares the whole verdict, so an additional issue or a different path fails the row too.
  expect(verdict(record, body)).toBe(expected);
});

// Plain http, single-label hosts and a trailing slash are accepted. Refused are full endpoint
// paths in any letter case, parent segments, queries, user names and other schemes.
test.each([
  ["http://localhost:11434", "accepted"],
  ["https://llm.example.com/v1/", "accepted"],
  ["https://models/v1", "accepted"],
  ["https://llm.example.com/v1/chat/completions", invalidUrl],
  ["https://llm.example.com/v1/Models/", invalidUrl],
  ["https://llm.example.com/a/../v1", invalidUrl],
  ["https://llm.example.com/v1?key=1", invalidUrl],
  ["https://me@llm.example.com", invalidUrl],
  ["file:///etc/passwd", invalidUrl],
  ["", invalidUrl],
])("a model server at %j", (baseUrl, expected) => {
  // Uses toContain because the expected text is only the message, without the field path that the
  // verdict puts before it.
  expect(verdict(ChatModelEndpoint, { ...chatModel, baseUrl })).toContain(expected);
});
