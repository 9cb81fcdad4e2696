import { useEffect, useEffectEvent } from "react";
import { minSearchLength } from "../contracts/search";
import type { Page } from "./ListLoader";
import { type List, useListLoader } from "./useListLoader";

const pauseMs = 250;

interface RemoteSearch<Row> extends List<Row> {
  /** The trimmed query is long enough to ask the server. */
  readonly searchable: boolean;
}

/**
 * Searches on the server while a person types: from two characters on, after a pause, and a further change drops
 * what is under way. `scope` holds whatever else the answer depends on.
 */
export function useRemoteSearch<Row>(
  query: string,
  search: (query: string, cursor: string | undefined, signal: AbortSignal) => Promise<Page<Row>>,
  { scope = "", keepRows = false }: { scope?: string; keepRows?: boolean } = {},
): RemoteSearch<Row> {
  const [loader, list] = useListLoader<Row>();
  const text = query.trim();
  const searchable = text.length >= minSearchLength;
  const loadPage = useEffectEvent(search);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the scope is part of what is asked
  useEffect(() => {
    if (searchable) loader.start((cursor, signal) => loadPage(text, cursor, signal), { pauseMs, keepRows });
    else loader.clear();
  }, [loader, text, searchable, keepRows, scope]);
  return { ...list, searchable };
}
