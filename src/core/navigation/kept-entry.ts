/**
 * Lets the page keep to the entry of the browser's history that a step has left. `signal` ends it.
 */
export function followEntries(signal: AbortSignal) {
  // Older browsers have none: there the way forward is lost with such a step.
  const entries: Navigation | undefined = globalThis.navigation;
  let left: NavigationHistoryEntry | null = null;
  /** The entry to which the page is on its way back. */
  let kept: NavigationHistoryEntry | undefined;
  entries?.addEventListener("currententrychange", ({ from }) => (left = from), { signal });

  return {
    isReturning: () => kept !== undefined,

    /** Whether the page has just come back to it: such a step leads nowhere. */
    hasReturned(): boolean {
      const isBack = kept !== undefined && entries?.currentEntry?.key === kept.key;
      if (isBack) kept = undefined;
      return isBack;
    },

    /** Undoes the last step; `address` is what the page shows. */
    stay(address: string): void {
      if (entries === undefined || left === null) {
        history.pushState(history.state, "", address);
        return;
      }
      const entry = kept ?? left;
      kept = entry;
      const { committed, finished } = entries.traverseTo(entry.key);
      // It fails where another step comes first. Otherwise the page hears of its return, later than these do.
      committed?.catch(() => {
        if (kept === entry) kept = undefined;
      });
      finished?.catch(() => {});
    },

    /** Goes along with the last step; gives the way to take it back later. */
    leave(): () => void {
      kept = undefined;
      const steps = (left?.index ?? 1) - (entries?.currentEntry?.index ?? 0);
      return () => history.go(steps);
    },
  };
}
