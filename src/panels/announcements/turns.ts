import { getActiveAnnouncements } from "../../api/announcements";
import { serverNow } from "../../api/server-clock";
import type { Core } from "../../core/core";
import { watch } from "../../core/watch";
import { computeSpread, computeTransitionWait } from "./announcement-times";
import { announcementState, isDetailOpen, listVisible, turnAnnouncements } from "./announcements";

/** Fetches the site's announcements; after a failure the old ones stay until the next try. */
async function refreshAnnouncements(core: Core, failures = 0): Promise<void> {
  const guard = core.guards.latest("announcements");
  try {
    const board = await getActiveAnnouncements();
    guard.apply(() => core.props.onAnnouncementBoardSaved(board));
  } catch {
    // One whose time is over must not stand there until the next connection.
    guard.retry(() => void refreshAnnouncements(core, failures + 1), failures);
  }
}

/** Fetches the announcements after the server has told of a change; a newer change begins the wait anew. */
export function refreshAnnouncementsSoon(core: Core, requestId: string): void {
  const guard = core.guards.latest("changed announcements");
  const wait = computeSpread(`${core.userId}:${requestId}`);
  setTimeout(() => guard.apply(() => void refreshAnnouncements(core)), wait);
}

/** Lets the announcements take turns, and fetches them again when one of them begins or ends. */
export function startAnnouncements(core: Core): () => void {
  let turn: ReturnType<typeof setTimeout> | undefined;
  let transition: ReturnType<typeof setTimeout> | undefined;
  let askedFor: string | null = null;

  function takeTurns(): void {
    const count = listVisible(core).length;
    announcementState.patch(core, (state) => ({
      // The next announcement moves into the place of one that has gone.
      turn: state.turn % Math.max(1, count),
      // A banner that goes away under the pointer cannot tell when the pointer leaves it.
      paused: state.paused && count > 0,
    }));
    clearTimeout(turn);
    const isRead = announcementState.get(core).paused || isDetailOpen(core.state);
    if (isRead || count < 2) return;
    const { rotationIntervalSeconds } = core.state.site.announcementBoard;
    turn = setTimeout(() => turnAnnouncements(core, 1), rotationIntervalSeconds * 1000);
  }

  function awaitTransition(): void {
    clearTimeout(transition);
    const { nextTransitionAt } = core.state.site.announcementBoard;
    if (nextTransitionAt === null) return;
    const isSecondTry = nextTransitionAt === askedFor;
    const wait = computeTransitionWait(nextTransitionAt, core.userId, serverNow(), isSecondTry);
    transition = setTimeout(() => {
      askedFor = nextTransitionAt;
      void refreshAnnouncements(core);
    }, wait);
  }

  takeTurns();
  awaitTransition();
  const stops = [
    watch(core, ({ site }) => site.announcementBoard, takeTurns),
    watch(core, ({ site }) => site.announcementBoard, awaitTransition),
    watch(core, isDetailOpen, takeTurns),
    announcementState.watch(core, (state) => state, takeTurns),
  ];
  return () => {
    for (const stop of stops) stop();
    clearTimeout(turn);
    clearTimeout(transition);
  };
}
