import { useRef } from "react";
import type { LoadPage } from "../../ui/ListLoader";
import { usePagedList } from "../../ui/usePagedList";
import { describeShared } from "./message-news";
import { useMessageNews } from "./useMessageNews";

/** What a conversation's people have shared, the latest first; it changes with the conversation. */
export function useSharedList<Row>(conversationId: string, load: LoadPage<Row>) {
  // Whoever looks further back keeps their place: the list comes anew as far as they have gone.
  const wantedPages = useRef(1);
  const list = usePagedList(conversationId, async (cursor, signal) => {
    let page = await load(cursor, signal);
    const isWanted = (count: number) => cursor === undefined && count < wantedPages.current;
    for (let count = 1; page.nextCursor && isWanted(count) && !signal.aborted; count++) {
      const next = await load(page.nextCursor, signal);
      page = { ...next, rows: [...page.rows, ...next.rows] };
    }
    return page;
  });
  useMessageNews(describeShared, list.refresh);
  const loadMore = () => {
    wantedPages.current += 1;
    list.loadMore();
  };
  return { ...list, loadMore };
}
