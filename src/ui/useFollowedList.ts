import type { LoadPage } from "./ListLoader";
import type { List } from "./useListLoader";
import { usePagedList } from "./usePagedList";
import { usePolling } from "./usePolling";

/** `usePagedList` for what others change, too: it is asked for again and again as long as the page stands. */
export function useFollowedList<Row>(key: string | undefined, load: LoadPage<Row>): List<Row> {
  const list = usePagedList(key, load);
  usePolling(list.renew, { everyMs: 60_000 });
  return list;
}
