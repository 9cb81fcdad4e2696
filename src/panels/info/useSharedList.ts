import { useRef } from "react";
import type { LoadPage } from "../../ui/ListLoader";
import { usePagedList } from "../../ui/usePagedList";
import { describeShared } from "./message-news";
import { useMessageNews } from "./useMessageNews";

/** What a conversation's people have shared, the latest first; it grows with the conversation. */
export function useSharedList<Row>(conversationId: string, load: LoadPage<Row>) {
  const list = usePagedList(conversationId, load);
  // Whoever looks further back keeps their place: beginning again would take it away.
  const hasGoneOn = useRef(false);
  useMessageNews(describeShared, () => {
    if (!hasGoneOn.current) list.refresh();
  });
  const loadMore = () => {
    hasGoneOn.current = true;
    list.loadMore();
  };
  return { ...list, loadMore };
}
