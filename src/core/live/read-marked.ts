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
 * Whoever goes back to a conversation and sees all that they have marked as unread has read it. They are at its end already,
 * so that no scrolling tells of it. A page that loads anew, as phones do by themselves, takes no mark away.
 */
export function startReadingMarked(core: Core): () => void {
  let hasGoneElsewhere = false;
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
  const stops = [
    watch(
      core,
      ({ view }) => view.conversation,
      () => {
        hasGoneElsewhere = true;
      },
    ),
    watch(
      core,
      ({ timeline }) => timeline.loadingFirstPage,
      (isLoading) => {
        if (!isLoading && hasGoneElsewhere) void readMarked();
      },
    ),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
