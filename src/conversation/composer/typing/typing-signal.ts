const repeatMs = 2500;
const idleMs = 4000;

/** Tells the others that the person is writing: not at every key, and no longer than it is true. */
export class TypingSignal {
  readonly #report: (active: boolean) => void;
  #reportedAt: number | undefined;
  #idleTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(report: (active: boolean) => void) {
    this.#report = report;
  }

  signal(): void {
    const now = Date.now();
    if (this.#reportedAt === undefined || now - this.#reportedAt >= repeatMs) {
      this.#reportedAt = now;
      this.#report(true);
    }
    clearTimeout(this.#idleTimer);
    this.#idleTimer = setTimeout(() => this.stop(), idleMs);
  }

  stop(): void {
    clearTimeout(this.#idleTimer);
    if (this.#reportedAt === undefined) return;
    this.#reportedAt = undefined;
    this.#report(false);
  }
}
