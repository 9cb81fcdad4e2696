/*
 * Holds the place a person has given a window as React state, which stays undefined until a drag
 * or an arrow key sets it. Pressing the pointer stores its position and the measured box in a ref,
 * and each move computes the place anew from that start. Release, lost capture, cancelling or a
 * page resize ends the drag. Moving and resizing share the same handlers and differ only in the
 * function taken from the changes table.
 */
import { type KeyboardEvent, type PointerEvent, type RefObject, useEffect, useRef, useState } from "react";
import { isWritable } from "../ui/focus";
import { clampCallWindow, moveCallWindow, resizeCallWindow, type WindowPlace } from "./window-place";

const changes = { move: moveCallWindow, resize: resizeCallWindow };
type Change = keyof typeof changes;

interface Drag {
  pointerId: number;
  x: number;
  y: number;
  start: WindowPlace;
  /** Where the keys went before, and go again afterwards. */
  field: HTMLElement | undefined;
}

const steps: Readonly<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};
const stepLength = { normal: 8, long: 32 };

const pageSize = () => ({ width: innerWidth, height: innerHeight });

/** Lets the person put the window where they want it, by pointer or by keyboard, until it takes another form. */
export function useWindowDrag(element: RefObject<HTMLElement | null>, form: string | false) {
  const [place, setPlace] = useState<WindowPlace>();
  const [placedForm, setPlacedForm] = useState(form);
  // Setting state while rendering makes React render again at once, so the old place is not
  // painted in the new form.
  if (placedForm !== form) {
    setPlacedForm(form);
    setPlace(undefined);
  }
  const drag = useRef<Drag>(undefined);

  useEffect(() => {
    const fit = () => {
      // The start was measured on a page of another size, so a running drag ends here.
      drag.current = undefined;
      setPlace((now) => now && clampCallWindow(now, pageSize()));
    };
    addEventListener("resize", fit);
    return () => removeEventListener("resize", fit);
  }, []);

  function measure(): WindowPlace | undefined {
    const box = element.current?.getBoundingClientRect();
    return box && { left: box.left, top: box.top, width: box.width, height: box.height };
  }

  function putBack(): void {
    if (drag.current) setPlace(drag.current.start);
    drag.current = undefined;
  }

  const handlersFor = (change: Change) => ({
    onPointerDown(event: PointerEvent<HTMLElement>) {
      const start = measure();
      if (event.button !== 0 || !event.isPrimary || !start) return;
      event.preventDefault();
      const { activeElement } = document;
      // Must be read before the focus call below, which changes the active element.
      const field = isWritable(activeElement) ? activeElement : undefined;
      event.currentTarget.focus({ preventScroll: true });
      event.currentTarget.setPointerCapture(event.pointerId);
      drag.current = { pointerId: event.pointerId, x: event.clientX, y: event.clientY, start, field };
    },
    onPointerMove(event: PointerEvent) {
      const now = drag.current;
      if (now?.pointerId !== event.pointerId) return;
      // The offset counts from where the pointer went down, not from the last move, so a pointer
      // that overshoots the page edge and comes back finds the window under it again.
      setPlace(changes[change](now.start, event.clientX - now.x, event.clientY - now.y, pageSize()));
    },
    onPointerUp(event: PointerEvent<HTMLElement>) {
      drag.current?.field?.focus({ preventScroll: true });
      drag.current = undefined;
      event.currentTarget.releasePointerCapture(event.pointerId);
    },
    onPointerCancel: putBack,
    onLostPointerCapture() {
      drag.current = undefined;
    },
    onKeyDown(event: KeyboardEvent) {
      const start = measure();
      const step = steps[event.key];
      // Escape without a drag, like any other key, reaches the return and keeps its usual effect.
      if (event.key === "Escape" && drag.current) putBack();
      else if (step && start) {
        const length = event.shiftKey ? stepLength.long : stepLength.normal;
        // Shift with ArrowLeft gives -32 and 0: a move goes 32 pixels left, while a resize pulls
        // the left edge out by 32.
        setPlace(changes[change](start, step[0] * length, step[1] * length, pageSize()));
      } else return;
      event.preventDefault();
      event.stopPropagation();
    },
  });

  return { place, reset: () => setPlace(undefined), handlersFor };
}
