import { FileSearchResultList, SearchResultPage, type WorkspaceSearchQuery } from "../contracts/search";
import { post, send } from "./request";

interface SearchOptions extends Partial<Omit<WorkspaceSearchQuery, "q">> {
  signal?: AbortSignal;
}

/** The server takes no empty text for a filter that is not set. */
function dropEmptyTexts(filters: object): object {
  return Object.fromEntries(Object.entries(filters).filter(([, value]) => value !== ""));
}

/** A name copied from a file may come in parts of letters, in which nobody has stored it. */
const joinLetters = (text: string) => text.normalize("NFC");

export const searchWorkspace = (q: string, { signal, ...filters }: SearchOptions = {}) =>
  post(SearchResultPage, "/api/v1/search", { q: joinLetters(q), ...dropEmptyTexts(filters) }, { signal });

/** Finds files by their names and by what stands in them. */
export const searchWorkspaceFiles = (
  q: string,
  { signal, ...filters }: Pick<SearchOptions, "conversationId" | "author" | "after" | "signal"> = {},
) =>
  post(
    FileSearchResultList,
    "/api/v1/search/files",
    { q: joinLetters(q), limit: 50, ...dropEmptyTexts(filters) },
    { signal },
  );

/** Releases a search that is not continued, even while the page is being left. */
export const closeSearchCursor = (cursor: string) =>
  send("POST", "/api/v1/search/cursor/close", { cursor }, { keepalive: true });
