import { type RefObject, useEffect, useLayoutEffect, useState } from "react";
import { isTouchScreen } from "../lib/screen";
import { focusPlace } from "./focus";
import { lastFocus } from "./last-focus";
import { useFirstEffect } from "./useFirstEffect";

/** Where all that is open gives the focus back, nearest first: the nearest may have closed with its own dialog. */
export const returnTargets = new Map<Element, readonly HTMLElement[]>();

/**
 * Call before the client itself closes or replaces what the person is busy with: none of it gives the focus back, so that
 * keys that were meant for it press nothing and land in no other field.
 */
export function keepFocusAway(): void {
  returnTargets.clear();
  lastFocus.element = null;
}

/** The field that holds the place of another one. It lets the focus go before that comes. */
let standIn: HTMLElement | undefined;

function findReturnTargets(): readonly HTMLElement[] {
  const active = document.activeElement === document.body && standIn ? standIn : document.activeElement;
  if (!(active instanceof HTMLElement)) return [];
  // A dialog that makes way for this one has taken the focus with it, and is about to give it back.
  const around =
    (active === document.body && [...returnTargets.keys()].findLast((opened) => !opened.isConnected)) ||
    active.closest('[role="dialog"], dialog, .typing-ahead, body');
  const others = (around && returnTargets.get(around)) ?? [];
  return active === document.body ? others : [active, ...listNearby(active), ...others];
}

/**
 * The entry and the section that an element belongs to, and those beside them: what a dialog asks about may be gone when it
 * closes.
 */
function listNearby(element: HTMLElement): HTMLElement[] {
  const places = ["article, li, tr", "section"].flatMap((kind) => {
    const place = element.closest(kind);
    return [place, place?.nextElementSibling, place?.previousElementSibling, place?.parentElement];
  });
  return places.filter((one) => one instanceof HTMLElement).filter((one) => !one.matches("button"));
}

/** Takes the focus out of a field for what is about to open, which gives it back there. */
export function lendFocus(field: HTMLElement): void {
  field.blur();
  returnTargets.set(document.body, [field]);
  document.addEventListener("focusin", () => returnTargets.delete(document.body), { once: true });
}

/** Gives the focus to a field in whose place another will come, which gives it back to where it was before both. */
export function focusStandIn(field: HTMLElement): () => void {
  returnTargets.set(field, findReturnTargets());
  standIn = field;
  field.focus({ preventScroll: true });
  return () => {
    returnTargets.delete(field);
    if (standIn === field) standIn = undefined;
  };
}

/** Takes the focus into the dialog unless a field asked for it, and gives it back when the dialog has gone. */
export function useDialogFocus(dialog: RefObject<HTMLElement | null>): void {
  useReturnedFocus(dialog);
  useFirstEffect(() => {
    const element = dialog.current;
    if (element && !element.contains(document.activeElement)) element.focus({ preventScroll: true });
  });
}

/** Whether somebody has opened the panel that is on its way. */
export let isPanelAwaited = false;

function turnAway(event: Event): void {
  if (!(event instanceof KeyboardEvent) || event.key === "Tab") isPanelAwaited = false;
}

/**
 * Call when somebody opens a panel beside what they are busy with: it takes the focus once it is there, unless they have
 * gone on to something else by then.
 */
export function awaitPanel(): void {
  isPanelAwaited = true;
  for (const press of ["pointerdown", "keydown"]) addEventListener(press, turnAway, true);
}

/** Gives the focus to the field that people write in as soon as they have opened its panel. */
export function useAwaitedField(field: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    // On a phone its keyboard would cover half of the panel.
    if (isPanelAwaited && !isTouchScreen()) field.current?.focus({ preventScroll: true });
  }, [field]);
}

/** Does for a panel what `useDialogFocus` does for a dialog, where somebody has opened it or it covers the page. */
export function usePanelFocus(panel: RefObject<HTMLElement | null>, isCovering: boolean): void {
  useReturnedFocus(panel);
  useEffect(() => {
    const element = panel.current;
    const isWanted = isPanelAwaited || isCovering;
    isPanelAwaited = false;
    const focused = document.activeElement;
    // Whoever writes in the field that fills the panel goes on doing so.
    const isWritten = element?.id !== "" && focused?.getAttribute("aria-controls") === element?.id;
    if (isWanted && !isWritten && !element?.contains(focused)) element?.focus({ preventScroll: true });
  }, [panel, isCovering]);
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
      const target = targets.find((one) => one.isConnected);
      if (target) focusPlace(target);
    };
  }, [opened, targets]);
}
