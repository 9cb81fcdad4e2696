import type { FileSearchHit, SearchResult } from "../../contracts/search";

/** The files that the search has found, then those of the messages that it has found; each once. */
export function mergeFoundFiles(
  hits: readonly FileSearchHit[],
  results: readonly SearchResult[],
): FileSearchHit[] {
  const files = new Map(hits.map((hit) => [hit.attachment.id, hit]));
  for (const result of results) {
    if (result.type !== "message") continue;
    const { conversation, message } = result;
    for (const attachment of message.attachments) {
      if (files.has(attachment.id)) continue;
      const excerpt = message.text || attachment.fileName;
      files.set(attachment.id, { attachment, conversation, message, locationLabel: "", excerpt });
    }
  }
  return [...files.values()];
}
