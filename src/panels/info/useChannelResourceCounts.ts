import { getChannelResourceCounts } from "../../api/resources";
import { useAnswer } from "../../ui/useAnswer";

/** How much the panel's conversation holds, counted anew whenever that shows; undefined until known. */
export function useChannelResourceCounts(conversationId: string, isShown: boolean) {
  return useAnswer(isShown ? conversationId : undefined, () => getChannelResourceCounts(conversationId))
    .lastAnswer;
}
