import { type KeyboardEvent, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { moveListItem, type Placement } from "../../lib/list-order";
import type { Arrangement } from "./arrange";
import type { ConversationSidebarProps } from "./props";
import { type Dragged, type DropTarget, findNeighbor, moveDirectMessage, placeChannel } from "./reorder";
import { useDragging } from "./useDragging";

const steps: Partial<Record<string, -1 | 1>> = { ArrowUp: -1, ArrowDown: 1 };

/** Moves channels and categories by dragging, and direct messages also by Alt with an arrow key. */
export function useMoving(arrangement: Arrangement, props: ConversationSidebarProps) {
  const t = useTranslate();
  const { directMessages, directMessageOrderSaving } = props;
  const [announcement, setAnnouncement] = useState("");

  function moveDirect(id: string, targetId: string, edge: Placement) {
    const move = moveDirectMessage(arrangement, directMessages, id, targetId, edge);
    if (!move) return;
    const name = directMessages.find((conversation) => conversation.id === id)?.displayName;
    setAnnouncement(`${name} · ${move.position}/${move.size}`);
    props.onReorderDirectMessages(move.order);
  }

  function drop({ id }: Dragged, target: DropTarget) {
    if (target.kind === "direct") moveDirect(id, target.rowId, target.edge);
    else if (target.kind === "category") {
      const ids = props.categories.map((category) => category.id);
      props.onReorderCategories(moveListItem(ids, id, target.groupId, target.edge));
    } else {
      const group = arrangement.groups.find((one) => one.id === target.groupId);
      if (!group) return;
      props.onReorderChannels(group.category?.id ?? null, placeChannel(group.channels, id, target.rowId));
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
    if (directMessageOrderSaving) return;
    const neighbor = findNeighbor(arrangement, id, step);
    if (neighbor === undefined) {
      setAnnouncement(t(step < 0 ? "맨 위입니다." : "맨 아래입니다."));
      return;
    }
    moveDirect(id, neighbor, step < 0 ? "before" : "after");
    requestAnimationFrame(() => row.scrollIntoView({ block: "nearest" }));
  }

  const { dragged, target, handlers } = useDragging(arrangement, drop);
  return { dragged, target, announcement, handlers: { ...handlers, onKeyDown: handleKey } };
}
