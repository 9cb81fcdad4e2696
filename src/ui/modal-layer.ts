import { useSyncExternalStore } from "react";

/** Dispatched when a modal dialog has opened or gone: it decides what of the page is in reach. */
export const modalChangeEvent = "pellora:modal-change";

/** Where something has to stand that must stay in reach whatever is open, but not once the page itself is covered. */
export function findReachableLayer(): Element {
  return [...document.querySelectorAll("dialog:modal:not(.page-cover)")].at(-1) ?? document.body;
}

function onModalChange(listener: () => void): () => void {
  addEventListener(modalChangeEvent, listener);
  return () => removeEventListener(modalChangeEvent, listener);
}

export function useReachableLayer(): Element {
  return useSyncExternalStore(onModalChange, findReachableLayer);
}
