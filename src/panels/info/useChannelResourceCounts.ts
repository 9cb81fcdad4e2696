/*
 * Fetches a conversation's resource counts, and again when the open conversation's messages tell
 * of other files or links or when serverBackEvent fires.
 */
import { getChannelResourceCounts } from "../../api/resources";
import { useAnswer } from "../../ui/useAnswer";
import { describeShared } from "./message-news";
import { useMessageNews } from "./useMessageNews";

/** How much a conversation holds; undefined until known. */
export function useChannelResourceCounts(conversationId: string) {
  const { answer, reload } = useAnswer(conversationId, () => getChannelResourceCounts(conversationId));
  useMessageNews(describeShared, reload);
  return answer;
}
