import * as z from "zod/mini";
import { truncateText } from "../../lib/message-text";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

/** What the search panel remembers for a person in a team. */
export interface StoredSearch {
  open: boolean;
  query: string;
  /** The id of a tab, which this client may not have. */
  tab: string;
}

function buildKey(userId: string, organizationId: string): string {
  return `pellora-workspace-search:${userId}:${organizationId}`;
}

const StoredRecord = z.object({
  open: z.literal(true),
  query: z.catch(z.string(), ""),
  tab: z.catch(z.string(), "all"),
  version: z.optional(z.unknown()),
});

function parseStored(stored: string | undefined): StoredSearch {
  const { data } = StoredRecord.safeParse(parseJson(stored));
  if (data === undefined) return { open: false, query: "", tab: "all" };
  const { query, tab, version } = data;
  // The first version wrote "messages" for what is "all" today.
  const isOld = tab === "messages" && version !== 2;
  return { open: true, query: truncateText(query, 200), tab: isOld ? "all" : tab };
}

export function readStoredSearch(userId: string, organizationId: string): StoredSearch {
  return parseStored(readStorageItem("persistent", buildKey(userId, organizationId)));
}

/** Remembers the panel; a closed one leaves no query behind. */
export function writeStoredSearch(
  userId: string,
  organizationId: string,
  { open, query, tab }: StoredSearch,
): void {
  const state = open ? { version: 2, open, query, tab } : { open };
  writeStorageItem("persistent", buildKey(userId, organizationId), JSON.stringify(state));
}
