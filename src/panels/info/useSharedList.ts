import type { LoadPage } from "../../ui/ListLoader";
import { usePagedList } from "../../ui/usePagedList";
import { describeShared } from "./message-news";
import { useMessageNews } from "./useMessageNews";

/** What a conversation's people have shared, the latest first; it changes with the conversation. */
export function useSharedList<Row>(conversationId: string, load: LoadPage<Row>) {
  const list = usePagedList(conversationId, load);
  useMessageNews(describeShared, list.refresh);
  return list;
}
