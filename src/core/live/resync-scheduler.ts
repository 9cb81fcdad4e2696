import type { ResyncMode } from "./services";

/** Runs one resync at a time; requests that come close together, or during a run, share the next one. */
export class ResyncScheduler {
  private pending: ResyncMode | undefined;
  private running: Promise<void> | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private disposed = false;

  constructor(
    private readonly task: (mode: ResyncMode) => Promise<void>,
    private readonly debounceMs = 300,
  ) {}

  /** Runs the task once requests have stopped coming for a moment. */
  schedule(mode: ResyncMode): void {
    if (this.disposed) return;
    this.request(mode);
    this.timer = setTimeout(() => this.drain(), this.debounceMs);
  }

  /** Resolves when the task has run in this mode, or in one that covers it. */
  async runNow(mode: ResyncMode): Promise<void> {
    if (this.disposed) return;
    this.request(mode);
    while (this.pending !== undefined || this.running !== undefined) await this.drain();
  }

  /** Drops what has not begun. A run under way goes on, but no later one waits for it: its answer may never come. */
  reset(): void {
    this.pending = undefined;
    this.running = undefined;
    clearTimeout(this.timer);
  }

  dispose(): void {
    this.disposed = true;
    this.reset();
  }

  private request(mode: ResyncMode): void {
    if (this.pending !== "reconnect") this.pending = mode;
    clearTimeout(this.timer);
  }

  private drain(): Promise<void> {
    if (this.running !== undefined) return this.running;
    const mode = this.pending;
    if (mode === undefined) return Promise.resolve();
    this.pending = undefined;
    const run = this.task(mode).finally(() => {
      if (this.running !== run) return;
      this.running = undefined;
      queueMicrotask(() => this.drain());
    });
    this.running = run;
    return run;
  }
}
