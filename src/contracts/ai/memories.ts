/*
 * Describes how memories get from another assistant's export into storage. Text is submitted with
 * its source, an import then lists candidates for review, a confirmation sends candidates back,
 * and stored memories carry the same core fields with a source and times. The objects are strict,
 * so an unknown key is refused instead of dropped.
 */
import * as z from "zod/mini";
import { DateTime, integer, list, oneOf, trimmedText } from "../fields";

/** The assistant whose export a memory came from. */
export const MemorySource = oneOf(["chatgpt", "claude", "generic"]);
export type MemorySource = z.infer<typeof MemorySource>;

export const MemoryKind = oneOf(["role", "preference", "project", "tool", "routine", "rule", "other"]);
export type MemoryKind = z.infer<typeof MemoryKind>;

/**
 * The `as const` makes this a tuple of length 2, and the `satisfies` in MemoryFields ties the list
 * limit to that length. Adding a feature here stops the code from compiling until the limit is
 * changed too.
 */
const memoryFeatures = ["assistant.ask", "writing.transform"] as const;

/** The AI features that may use a memory. */
export const MemoryFeature = oneOf(memoryFeatures);
export type MemoryFeature = z.infer<typeof MemoryFeature>;

export const maxMemoryTitleLength = 120;
export const maxMemoryLength = 1000;

/**
 * Candidates, stored memories and updates are all built on these fields, so a new limit here
 * applies to the three of them at once.
 */
const MemoryFields = z.strictObject({
  kind: MemoryKind,
  title: trimmedText(1, maxMemoryTitleLength),
  content: trimmedText(1, maxMemoryLength),
  allowedFeatures: list(MemoryFeature, 1, 2 satisfies (typeof memoryFeatures)["length"]),
});

/** A memory that an import proposes. */
export const MemoryCandidate = z.extend(MemoryFields, { id: z.uuid(), selected: z.boolean() });
export type MemoryCandidate = z.infer<typeof MemoryCandidate>;

export const MemoryImport = z.strictObject({
  id: z.uuid(),
  source: MemorySource,
  status: oneOf(["review", "confirmed", "discarded", "expired"]),
  candidates: list(MemoryCandidate, 0, 100),
  redactionCount: integer(0, 10_000),
  createdAt: DateTime,
  expiresAt: DateTime,
  originalDeletedAt: DateTime,
});
export type MemoryImport = z.infer<typeof MemoryImport>;

export const MemoryImportList = z.strictObject({ imports: list(MemoryImport, 0, 20) });
export type MemoryImportList = z.infer<typeof MemoryImportList>;

export const maxMemoryImportLength = 2_097_152;

export const MemoryImportCreate = z.strictObject({
  source: MemorySource,
  text: trimmedText(1, maxMemoryImportLength),
});
export type MemoryImportCreate = z.infer<typeof MemoryImportCreate>;

/**
 * The candidates come back whole, with their text and `selected` flag, not as bare ids. At least
 * one is required, although an import itself may hold none.
 */
export const MemoryImportConfirm = z.strictObject({ candidates: list(MemoryCandidate, 1, 100) });
export type MemoryImportConfirm = z.infer<typeof MemoryImportConfirm>;

export const AiMemory = z.extend(MemoryFields, {
  id: z.uuid(),
  source: MemorySource,
  createdAt: DateTime,
  updatedAt: DateTime,
});
export type AiMemory = z.infer<typeof AiMemory>;

export const AiMemoryList = z.strictObject({ memories: list(AiMemory, 0, 500) });
export type AiMemoryList = z.infer<typeof AiMemoryList>;

/**
 * This is the same schema as MemoryFields, not a partial one: an update has to send all four
 * fields, and an added id or source is refused.
 */
export const AiMemoryUpdate = MemoryFields;
export type AiMemoryUpdate = z.infer<typeof AiMemoryUpdate>;
