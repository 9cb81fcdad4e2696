/*
 * Manages the assistant's memories and the imports they come from. Text is first posted as an
 * import, and confirming the import with chosen candidates yields memories, which can then be
 * changed or deleted one by one. List answers are unwrapped, so callers get the bare array.
 */
import {
  AiMemory,
  AiMemoryList,
  type AiMemoryUpdate,
  type MemoryCandidate,
  MemoryImport,
  MemoryImportList,
  type MemorySource,
} from "../../contracts/ai/memories";
import { get, patch, post, send, url } from "../request";

export const listAiMemoryImports = async () =>
  (await get(MemoryImportList, "/api/v1/ai/memory-imports")).imports;

export const createAiMemoryImport = (source: MemorySource, text: string) =>
  post(MemoryImport, "/api/v1/ai/memory-imports", { source, text });

/** Saves the selected candidates as reviewed and answers with the memories made of them. */
export const confirmAiMemoryImport = async (importId: string, candidates: readonly MemoryCandidate[]) => {
  const path = url`/api/v1/ai/memory-imports/${importId}/confirm`;
  // The answer is a list of memories, not the import, so a caller showing imports has to load
  // those anew.
  return (await post(AiMemoryList, path, { candidates })).memories;
};

export const deleteAiMemoryImport = (importId: string) =>
  send("DELETE", url`/api/v1/ai/memory-imports/${importId}`);

export const listAiMemories = async () => (await get(AiMemoryList, "/api/v1/ai/memories")).memories;

export const updateAiMemory = (memoryId: string, memory: AiMemoryUpdate) =>
  patch(AiMemory, url`/api/v1/ai/memories/${memoryId}`, memory);

/**
 * Addresses one memory by its own id; an import is deleted through `deleteAiMemoryImport`.
 */
export const deleteAiMemory = (memoryId: string) => send("DELETE", url`/api/v1/ai/memories/${memoryId}`);
