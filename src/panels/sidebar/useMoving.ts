/*
 * Turns drags and Alt with an arrow key into the same drop, which works out the new order,
 * announces the new position and starts the save. The code that saves and finds steps is loaded
 * when a move needs it. Key steps wait in a line, so that each one works on the arrangement left
 * by the one before, while drags call drop directly.
 */
import { type KeyboardEvent, useEffectEvent, useRef, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { canPostInConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { loadChunkWithRetry } from "../../lib/lazy";
import { Line } from "../../lib/line";
import { moveListItem, type Placement } from "../../lib/list-moves";
import { type Arrangement, uncategorizedGroupId } from "./arrange";
import { type Dragged, type DropTarget, moveDirectMessage, placeChannel } from "./reorder";
import { readMovable, useDragging } from "./useDragging";

/**
 * Other keys give undefined here, and handleKey then leaves the event alone.
 */
const steps: Partial<Record<string, -1 | 1>> = { ArrowUp: -1, ArrowDown: 1 };

const loadOperations = () => loadChunkWithRetry(() => import("../prepared"));

type Operations = Awaited<ReturnType<typeof loadOperations>>;

/** Moves conversations and categories by dragging, and by Alt with an arrow key. */
export function useMoving(arrangement: Arrangement) {
  const t = useTranslate();
  const core = useCore();
  const { channels, directMessages, sidebarCategories } = useSlice(({ team }) => team.bootstrap);
  const [announcement, setAnnouncement] = useState("");
  // The ref keeps the first Line across renders, so presses handled by different renders still
  // queue behind each other.
  const line = useRef(new Line());

  function moveDirect(id: string, targetId: string, edge: Placement) {
    const move = moveDirectMessage(arrangement, directMessages, id, targetId, edge);
    // Nothing would change, so there is neither an announcement nor a save.
    if (!move) return;
    const name = directMessages.find((conversation) => conversation.id === id)?.displayName;
    setAnnouncement(`${name} · ${move.position}/${move.size}`);
    void loadOperations().then(({ saveDirectMessageOrder }) => saveDirectMessageOrder(core, move.order));
  }

  async function drop({ id }: Dragged, target: DropTarget) {
    if (target.kind === "direct") {
      moveDirect(id, target.rowId, target.edge);
      return;
    }
    const tell = (name: string | undefined, ids: string[]) =>
      setAnnouncement(`${name} · ${ids.indexOf(id) + 1}/${ids.length}`);
    const { saveCategoryOrder, saveChannelOrder } = await loadOperations();
    if (target.kind === "category") {
      // Taken from the stored categories and not from the arrangement's groups, which also hold
      // the group of channels without a category.
      const ids = sidebarCategories.map((category) => category.id);
      const moved = moveListItem(ids, id, target.groupId, target.edge);
      tell(sidebarCategories.find((category) => category.id === id)?.name, moved);
      void saveCategoryOrder(core, moved);
    } else {
      const group = arrangement.groups.find((one) => one.id === target.groupId);
      if (!group) return;
      // Also covers a channel from another group: it is added to this group's list at the target
      // row, or at the end without one.
      const channelIds = placeChannel(group.channels, id, target.rowId);
      tell(channels.find((channel) => channel.id === id)?.displayName, channelIds);
      void saveChannelOrder(core, group.category?.id ?? null, channelIds);
    }
  }

  // An effect event sees the values of the latest render. A queued step would otherwise use the
  // arrangement from the time of its key press.
  const stepOn = useEffectEvent(async (findStep: Operations["findStep"], moved: Dragged, step: -1 | 1) => {
    const target = findStep(arrangement, moved, step);
    if (target) await drop(moved, target);
    else setAnnouncement(t(step < 0 ? "맨 위입니다." : "맨 아래입니다."));
  });

  function handleKey(event: KeyboardEvent) {
    const step = steps[event.key];
    // Focus may be on an element inside the row, so the search goes upwards to the nearest row or
    // heading.
    const row =
      event.target instanceof Element && event.target.closest<HTMLElement>("[data-row], [data-group]");
    const moved = row ? readMovable(row) : undefined;
    const isPlain = !(event.shiftKey || event.ctrlKey || event.metaKey);
    if (!event.altKey || !isPlain || !step || !row || !moved || moved.id === uncategorizedGroupId) return;
    // Where nobody can answer, whoever has opened the channel is still at its row, and on their way through the conversations.
    if (row.ariaCurrent && !canPostInConversation(core.state)) return;
    // Elsewhere these keys go to the next conversation.
    event.preventDefault();
    // Has to happen before the first await, because the event has finished its way through the
    // page by the time the step runs.
    event.stopPropagation();
    // Each step begins where the one before it has led.
    void line.current.add(async () => {
      const { findStep } = await loadOperations();
      await stepOn(findStep, moved, step);
      // Gives the new order a chance to be drawn before the row is scrolled to and the next step
      // in the line begins. The save itself is not waited for.
      await new Promise(requestAnimationFrame);
      row.scrollIntoView({ block: "nearest" });
    });
  }

  const { dragged, target, handlers } = useDragging(arrangement, drop);
  return {
    dragged,
    target,
    announcement,
    canMoveDirectMessages: directMessages.length > 1,
    handlers: { ...handlers, onKeyDown: handleKey },
  };
}
