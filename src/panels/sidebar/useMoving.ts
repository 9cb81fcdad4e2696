import { type KeyboardEvent, useState } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { loadChunkWithRetry } from "../../lib/lazy";
import { moveListItem, type Placement } from "../../lib/list-moves";
import type { Arrangement } from "./arrange";
import { directMessageOrder } from "./order-state";
import { type Dragged, type DropTarget, findNeighbour, moveDirectMessage, placeChannel } from "./reorder";
import { useDragging } from "./useDragging";

const steps: Partial<Record<string, -1 | 1>> = { ArrowUp: -1, ArrowDown: 1 };

const loadOperations = () => loadChunkWithRetry(() => import("../prepared"));

/** Moves channels and categories by dragging, and direct messages also by Alt with an arrow key. */
export function useMoving(arrangement: Arrangement) {
  const t = useTranslate();
  const core = useCore();
  const { directMessages, sidebarCategories } = useSlice(({ team }) => team.bootstrap);
  const isSaving = useFeatureState(directMessageOrder, (order) => order.isSaving);
  const [announcement, setAnnouncement] = useState("");

  function moveDirect(id: string, targetId: string, edge: Placement) {
    const move = moveDirectMessage(arrangement, directMessages, id, targetId, edge);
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
    const { saveCategoryOrder, saveChannelOrder } = await loadOperations();
    if (target.kind === "category") {
      const ids = sidebarCategories.map((category) => category.id);
      void saveCategoryOrder(core, moveListItem(ids, id, target.groupId, target.edge));
    } else {
      const group = arrangement.groups.find((one) => one.id === target.groupId);
      if (!group) return;
      const channelIds = placeChannel(group.channels, id, target.rowId);
      void saveChannelOrder(core, group.category?.id ?? null, channelIds);
    }
  }

  function handleKey(event: KeyboardEvent) {
    const step = steps[event.key];
    const row = event.target instanceof HTMLElement ? event.target : undefined;
    const id = row?.dataset.row;
    const isPlain = !(event.shiftKey || event.ctrlKey || event.metaKey);
    if (!event.altKey || !isPlain || !step || !row || !id || row.dataset.group) return;
    // Elsewhere these keys go to the next conversation.
    event.preventDefault();
    event.stopPropagation();
    if (isSaving) return;
    const neighbour = findNeighbour(arrangement, id, step);
    if (neighbour === undefined) {
      setAnnouncement(t(step < 0 ? "맨 위입니다." : "맨 아래입니다."));
      return;
    }
    moveDirect(id, neighbour, step < 0 ? "before" : "after");
    requestAnimationFrame(() => row.scrollIntoView({ block: "nearest" }));
  }

  const { dragged, target, handlers } = useDragging(arrangement, drop);
  return {
    dragged,
    target,
    announcement,
    canMoveDirectMessages: !isSaving && directMessages.length > 1,
    handlers: { ...handlers, onKeyDown: handleKey },
  };
}
