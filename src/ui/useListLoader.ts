import { useEffect, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from "react";
import { ListLoader, type ListState } from "./ListLoader";
import { useRetryOnline } from "./useRetryOnline";

export interface List<Row> extends ListState<Row> {
  readonly loadMore: () => void;
  readonly reload: () => void;
  readonly refresh: () => void;
  readonly renew: () => Promise<void>;
  readonly updateRows: ListLoader<Row>["updateRows"];
}

/** The loader behind `usePagedList` and `useRemoteSearch`, and what it holds; each key has one of its own. */
export function useListLoader<Row>(key?: string): readonly [ListLoader<Row>, List<Row>] {
  // Rows that were loaded for another key must not show for a moment under this one.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each key has a loader of its own
  const loader = useMemo(() => new ListLoader<Row>(), [key]);
  const state = useSyncExternalStore(loader.subscribe, loader.getState);
  useEffect(() => () => loader.clear(), [loader]);
  // Whoever has searched for something else while a change was being made finds it in what they see then.
  const latest = useRef(loader);
  useLayoutEffect(() => {
    latest.current = loader;
  }, [loader]);
  const [changes] = useState<Pick<List<Row>, "refresh" | "updateRows">>(() => ({
    refresh: () => latest.current.refresh(),
    updateRows: (update) => latest.current.updateRows(update),
  }));
  const { loadMore, reload, renew } = loader;
  useRetryOnline(state.failure !== undefined || state.hasMoreFailed, reload);
  return [loader, { ...state, loadMore, reload, renew, ...changes }];
}
