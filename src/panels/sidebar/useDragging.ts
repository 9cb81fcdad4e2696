import { type DragEvent, type MouseEvent, useState } from "react";
import type { Arrangement } from "./arrange";
import { type Dragged, type DropTarget, findDropTarget, type Place } from "./reorder";

interface Drag {
  dragged: Dragged;
  target?: DropTarget | undefined;
}

/**
 * One set of handlers around all lists: it reads from `data-group` and `data-row` what is dragged over what, so
 * that a thousand rows need none of their own.
 */
export function useDragging(
  arrangement: Arrangement,
  onDrop: (dragged: Dragged, target: DropTarget) => void,
) {
  const [drag, setDrag] = useState<Drag>();

  const aimAt = (target: DropTarget | undefined) => {
    const former = drag?.target;
    const isSame =
      target?.groupId === former?.groupId && target?.rowId === former?.rowId && target?.edge === former?.edge;
    if (drag && !isSame) setDrag({ ...drag, target });
  };
  // A click that the browser still sends for the same press must find the drag going on.
  const end = () => {
    setTimeout(() => setDrag(undefined));
  };

  const handlers = {
    onDragStart(event: DragEvent) {
      const dragged = readDragged(event.target);
      if (!dragged) return;
      event.dataTransfer.effectAllowed = "move";
      event.dataTransfer.setData("text/plain", dragged.id);
      setDrag({ dragged });
    },
    onDragOver(event: DragEvent) {
      const place = readPlace(event);
      const target = drag && place && findDropTarget(drag.dragged, place, arrangement);
      aimAt(target);
      if (!target) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
    },
    onDragLeave({ relatedTarget, currentTarget }: DragEvent) {
      if (!(relatedTarget instanceof Node && currentTarget.contains(relatedTarget))) aimAt(undefined);
    },
    onDrop(event: DragEvent) {
      if (!drag?.target) return;
      event.preventDefault();
      onDrop(drag.dragged, drag.target);
      end();
    },
    onDragEnd: end,
    // Pointers are silent during a drag: its row has gone, and with it the event that would have ended it.
    onPointerMove: drag && end,
    onClickCapture(event: MouseEvent) {
      if (drag) event.stopPropagation();
    },
  };
  return { dragged: drag?.dragged, target: drag?.target, handlers };
}

function readDragged(target: EventTarget): Dragged | undefined {
  return target instanceof HTMLElement && target.draggable ? readMovable(target) : undefined;
}

/** What a row or a heading stands for. */
export function readMovable({ dataset: { group, row } }: HTMLElement): Dragged | undefined {
  if (row !== undefined) return { kind: group === undefined ? "direct" : "channel", id: row };
  return group === undefined ? undefined : { kind: "category", id: group };
}

function readPlace({ target, clientY }: DragEvent): Place | undefined {
  const element = target instanceof Element && target.closest<HTMLElement>("[data-group], [data-row]");
  if (!element) return undefined;
  const { top, height } = element.getBoundingClientRect();
  const { group, row } = element.dataset;
  return { groupId: group, rowId: row, isLowerHalf: clientY > top + height / 2 };
}
