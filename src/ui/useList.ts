import { useEffect, useEffectEvent, useMemo, useSyncExternalStore } from "react";
import { ListLoader, type ListState, type LoadPage } from "./ListLoader";

export interface List<Row> extends ListState<Row> {
  readonly loadMore: () => void;
  readonly updateRows: ListLoader<Row>["updateRows"];
}

function useLoader<Row>(key?: string): readonly [ListLoader<Row>, List<Row>] {
  // Rows that were loaded for another key must not show for a moment under this one.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each key has a loader of its own
  const loader = useMemo(() => new ListLoader<Row>(), [key]);
  const state = useSyncExternalStore(loader.subscribe, loader.getState);
  useEffect(() => () => loader.clear(), [loader]);
  return [loader, { ...state, loadMore: loader.loadMore, updateRows: loader.updateRows }];
}

/** A list in pages, loaded when mounted and anew whenever `key` changes; without a key there is nothing to load. */
export function usePagedList<Row>(key: string | undefined, load: LoadPage<Row>): List<Row> {
  const [loader, list] = useLoader<Row>(key);
  const loadPage = useEffectEvent(load);
  useEffect(() => {
    if (key !== undefined) loader.start((cursor, signal) => loadPage(cursor, signal));
  }, [loader, key]);
  return list;
}

export const minSearchLength = 2;
const searchPauseMs = 250;

export interface RemoteSearch<Row> extends List<Row> {
  /** The trimmed query is long enough to ask the server. */
  readonly searchable: boolean;
}

/**
 * Searches on the server while a person types: from two characters on, after a pause, and a further change drops
 * what is under way. `scope` holds whatever else the answer depends on.
 */
export function useRemoteSearch<Row>(
  query: string,
  search: (
    query: string,
    cursor: string | undefined,
    signal: AbortSignal,
  ) => Promise<{
    readonly rows: readonly Row[];
    readonly nextCursor?: string | null | undefined;
  }>,
  { scope = "", keepRows = false }: { scope?: string; keepRows?: boolean } = {},
): RemoteSearch<Row> {
  const [loader, list] = useLoader<Row>();
  const text = query.trim();
  const searchable = text.length >= minSearchLength;
  const loadPage = useEffectEvent(search);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the scope is part of what is asked
  useEffect(() => {
    if (!searchable) loader.clear();
    else
      loader.start((cursor, signal) => loadPage(text, cursor, signal), { pauseMs: searchPauseMs, keepRows });
  }, [loader, text, searchable, keepRows, scope]);
  return { ...list, searchable };
}
