import { useSyncExternalStore } from "react";

const narrow = "(max-width: 640px)";
/** As the stylesheets know it: a keyboard on the screen turns no tablet into one. */
const phone = `${narrow}, (max-height: 500px)`;
/** A phone on its side, or a magnified page. */
const small = "(max-width: 900px)";

/** Whether one pane at a time fills the screen, as on a phone. */
export function isNarrowScreen(): boolean {
  return matchMedia(narrow).matches;
}

/** Whether the page has the size of a phone, upright or on its side. */
export function isPhoneScreen(): boolean {
  return matchMedia(phone).matches;
}

/** How many panes stand side by side: the list of conversations, the open one, and a panel. */
export type PaneCount = 1 | 2 | 3;

export function countPanes(): PaneCount {
  if (isNarrowScreen()) return 1;
  return matchMedia(small).matches ? 2 : 3;
}

/** Whether a panel stands beside the conversation. On small screens it takes its place. */
export function hasRoomForPanel(): boolean {
  return countPanes() === 3;
}

/** Whether a field that takes the focus brings up a keyboard on the screen. */
export function isTouchScreen(): boolean {
  return matchMedia("(hover: none)").matches;
}

/** How much of the page's height an on-screen keyboard leaves. Whoever magnifies the page sees less, but it is as high. */
export function getFreeHeight(): number {
  return visualViewport ? visualViewport.height * visualViewport.scale : innerHeight;
}

function followScreen(listener: () => void): () => void {
  const edges = [narrow, phone, small].map((query) => matchMedia(query));
  for (const edge of edges) edge.addEventListener("change", listener);
  return () => {
    for (const edge of edges) edge.removeEventListener("change", listener);
  };
}

/** Whether one pane at a time fills the screen; draws again when that changes. */
export function useNarrowScreen(): boolean {
  return useSyncExternalStore(followScreen, isNarrowScreen);
}

/** Whether the page has the size of a phone, upright or on its side; draws again when that changes. */
export function usePhoneScreen(): boolean {
  return useSyncExternalStore(followScreen, isPhoneScreen);
}

/** How many panes stand side by side; draws again when that changes. */
export function usePaneCount(): PaneCount {
  return useSyncExternalStore(followScreen, countPanes);
}

/** The height of a phone on its side, or with its keyboard open. */
const lowHeight = 500;

function followHeight(listener: () => void): () => void {
  const life = new AbortController();
  addEventListener("resize", listener, { signal: life.signal });
  visualViewport?.addEventListener("resize", listener, { signal: life.signal });
  return () => life.abort();
}

/** Whether there is little room above the keyboard. */
function isLowScreen(): boolean {
  return getFreeHeight() <= lowHeight;
}

/** Whether there is little room above the keyboard; draws again when that changes. */
export function useLowScreen(): boolean {
  return useSyncExternalStore(followHeight, isLowScreen);
}
