import { pause } from "../../lib/pause";
import type { Core } from "../core";
import { isReading } from "../messages/in-view";
import { markReadToMarker } from "../messages/read";
import { watch } from "../watch";

const readingMs = 1000;

function isInSight(elementId: string): boolean {
  const row = document.getElementById(elementId);
  if (row === null) return false;
  const { left, top } = row.getBoundingClientRect();
  return row.contains(document.elementFromPoint(left + 1, top + 1));
}

/**
 * Whoever opens a conversation again and sees all that they have marked as unread has read it. They are at its end
 * already, so that no scrolling tells of it.
 */
export function startReadingMarked(core: Core): () => void {
  const readMarked = async () => {
    const guard = core.guards.opening();
    await pause(readingMs);
    guard.apply(() => {
      const { unreadMarker, hasJustMarked } = core.state.timeline;
      if (unreadMarker === undefined || hasJustMarked) return;
      const { conversationId, messageId } = unreadMarker;
      if (isReading(core, conversationId) && isInSight(`message-${messageId}`)) void markReadToMarker(core);
    });
  };
  const follow = (isLoading: boolean) => {
    if (!isLoading && core.state.timeline.unreadMarker !== undefined) void readMarked();
  };
  follow(core.state.timeline.loadingFirstPage);
  return watch(core, ({ timeline }) => timeline.loadingFirstPage, follow);
}
