import { useEffect, useState } from "react";
import { getChannelResourceCounts } from "../api/conversations";
import type { ChannelResourceCounts } from "../contracts/messages";

/** How much a conversation holds; undefined until known, and when it cannot be had. */
export function useChannelResourceCounts(conversationId: string): ChannelResourceCounts | undefined {
  const [loaded, setLoaded] = useState<{ conversationId: string; counts: ChannelResourceCounts }>();
  useEffect(() => {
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
  }, [conversationId]);
  // Counts of the conversation before are never those of this one.
  return loaded?.conversationId === conversationId ? loaded.counts : undefined;
}
