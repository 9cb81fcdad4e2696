import { useEffect, useEffectEvent } from "react";
import type { LoadPage } from "./ListLoader";
import { type List, useListLoader } from "./useListLoader";

/** A list in pages, loaded when mounted and anew whenever `key` changes; without a key there is nothing to load. */
export function usePagedList<Row>(key: string | undefined, load: LoadPage<Row>): List<Row> {
  const [loader, list] = useListLoader<Row>(key);
  const loadPage = useEffectEvent(load);
  useEffect(() => {
    if (key !== undefined) loader.start((cursor, signal) => loadPage(cursor, signal));
  }, [loader, key]);
  return list;
}
