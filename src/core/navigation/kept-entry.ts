/** The entry of the browser's history that the page keeps to, although a step has led away from it. */
export class KeptEntry {
  // Older browsers have none: there the way forward is lost with such a step.
  private readonly entries: Navigation | undefined = globalThis.navigation;
  private left: NavigationHistoryEntry | null = null;
  /** Set while the browser is on its way back to it. */
  private kept: NavigationHistoryEntry | undefined;

  constructor(signal: AbortSignal) {
    this.entries?.addEventListener("currententrychange", ({ from }) => (this.left = from), { signal });
  }

  get isAwaited(): boolean {
    return this.kept !== undefined;
  }

  /** How many entries the last step has led back. */
  get stepsBack(): number {
    return (this.left?.index ?? 1) - (this.entries?.currentEntry?.index ?? 0);
  }

  /** Undoes the last step; `address` is what the page shows. */
  return(address: string): void {
    if (this.entries === undefined || this.left === null) {
      history.pushState(history.state, "", address);
      return;
    }
    const entry = this.kept ?? this.left;
    this.kept = entry;
    const { committed, finished } = this.entries.traverseTo(entry.key);
    // It fails where another step comes first. Otherwise the page hears of its return, later than these do.
    committed?.catch(() => {
      if (this.kept === entry) this.kept = undefined;
    });
    finished?.catch(() => {});
  }

  /** Whether the browser has just come back to it: then nothing is to be followed. */
  hasReturned(): boolean {
    const isBack = this.kept !== undefined && this.entries?.currentEntry?.key === this.kept.key;
    if (isBack) this.kept = undefined;
    return isBack;
  }

  /** The page has gone along with a step after all. */
  letGo(): void {
    this.kept = undefined;
  }
}
