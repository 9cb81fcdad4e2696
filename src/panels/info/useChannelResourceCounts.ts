import { useEffect, useState } from "react";
import { getChannelResourceCounts } from "../../api/conversations";
import type { ChannelResourceCounts } from "../../contracts/messages";

/** How much a conversation holds, counted anew whenever that shows; undefined until known. */
export function useChannelResourceCounts(
  conversationId: string,
  isShown: boolean,
): ChannelResourceCounts | undefined {
  const [loaded, setLoaded] = useState<{ conversationId: string; counts: ChannelResourceCounts }>();
  useEffect(() => {
    if (!isShown) return;
    let current = true;
    getChannelResourceCounts(conversationId).then(
      (counts) => {
        if (current) setLoaded({ conversationId, counts });
      },
      () => {},
    );
    return () => {
      current = false;
    };
  }, [conversationId, isShown]);
  // Counts of the conversation before are never those of this one.
  return loaded?.conversationId === conversationId ? loaded.counts : undefined;
}
