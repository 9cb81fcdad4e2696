import { getChannelResourceCounts } from "../../api/resources";
import { useAnswer } from "../../ui/useAnswer";

/** How much a conversation holds; undefined until known. */
export function useChannelResourceCounts(conversationId: string) {
  return useAnswer(conversationId, () => getChannelResourceCounts(conversationId)).answer;
}
