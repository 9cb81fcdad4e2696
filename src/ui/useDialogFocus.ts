import { type RefObject, useEffect, useState } from "react";

/** Where each open dialog gives the focus back, nearest first: the nearest may have closed with its own dialog. */
const returnTargets = new Map<Element, readonly HTMLElement[]>();

/**
 * Call before the client itself closes or replaces what the person is busy with: none of it gives the focus back, so that
 * keys that were meant for it press nothing and land in no other field.
 */
export function keepFocusAway(): void {
  returnTargets.clear();
}

function findReturnTargets(): readonly HTMLElement[] {
  const active = document.activeElement;
  if (!(active instanceof HTMLElement)) return [];
  const around = active.closest('[role="dialog"], dialog, .typing-ahead');
  return [active, ...((around && returnTargets.get(around)) ?? [])];
}

/** Gives the focus to a field in whose place another will come, which gives it back to where it was before both. */
export function focusStandIn(field: HTMLElement): () => void {
  returnTargets.set(field, findReturnTargets());
  field.focus({ preventScroll: true });
  return () => returnTargets.delete(field);
}

/** Takes the focus into the dialog unless a field asked for it, and gives it back when the dialog has gone. */
export function useDialogFocus(dialog: RefObject<HTMLElement | null>): void {
  useReturnedFocus(dialog);
  useEffect(() => {
    const element = dialog.current;
    if (element && !element.contains(document.activeElement)) element.focus({ preventScroll: true });
  }, [dialog]);
}

/** When an element goes and takes the focus with it, gives the focus back to where it was before the element came. */
export function useReturnedFocus(opened: RefObject<HTMLElement | null>): void {
  const [targets] = useState(findReturnTargets);
  useEffect(() => {
    const element = opened.current;
    if (!element) return;
    returnTargets.set(element, targets);
    return () => {
      const lost = document.activeElement === document.body || document.activeElement === null;
      const isWanted = returnTargets.delete(element);
      if (element.isConnected || !lost || !isWanted) return;
      targets.find((target) => target.isConnected)?.focus({ preventScroll: true });
    };
  }, [opened, targets]);
}
