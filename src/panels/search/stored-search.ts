import * as z from "zod/mini";
import { truncateText } from "../../lib/message-text";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

export type SearchTab = "all" | "messages" | "files" | "mail";

/** What the search panel remembers for a person in a team. */
export interface StoredSearch {
  open: boolean;
  query: string;
  tab: SearchTab;
}

function buildKey(userId: string, organizationId: string): string {
  return `pellora-workspace-search:${userId}:${organizationId}`;
}

function parseTab(tab: unknown, version: unknown): SearchTab {
  if (tab === "mail" || tab === "files") return tab;
  // The first version wrote "messages" for what is "all" today.
  return tab === "messages" && version === 2 ? tab : "all";
}

const StoredRecord = z.object({
  open: z.literal(true),
  query: z.catch(z.string(), ""),
  tab: z.optional(z.unknown()),
  version: z.optional(z.unknown()),
});

function parseStored(stored: string | undefined): StoredSearch {
  const { data } = StoredRecord.safeParse(parseJson(stored));
  if (data === undefined) return { open: false, query: "", tab: "all" };
  return { open: true, query: truncateText(data.query, 200), tab: parseTab(data.tab, data.version) };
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
