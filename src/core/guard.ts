import { computeBackoffDelay } from "../lib/backoff";

/**
 * Permission to apply an answer. It ends when something newer takes its place or the place it was made for goes
 * away; the signal aborts the request at the same moment.
 */
export interface Guard {
  readonly signal: AbortSignal;
  /** Runs the change only while the guard holds. */
  apply(change: () => void): void;
  /**
   * Has another try at what failed, in a while and only if the guard holds until then. Whatever nobody waits for
   * tells how often it has failed before: a server in trouble is asked ever less often.
   */
  retry(task: () => void, failures?: number): void;
}

const retryAfterMs = 5000;
const longestRetryMs = 60_000;

type Scope = "workspace" | "opening";

function guardOf(signal: AbortSignal): Guard {
  const apply = (change: () => void) => {
    if (!signal.aborted) change();
  };
  return {
    signal,
    apply,
    retry(task, failures = 0) {
      setTimeout(() => apply(task), computeBackoffDelay(retryAfterMs, failures, longestRetryMs));
    },
  };
}

/** Every way in which an answer can come too late, in one place. */
export class Guards {
  private life = new AbortController();
  private openingRun = new AbortController();
  private readonly named = new Map<string, { controller: AbortController; scope: Scope }>();

  /** Begins a life; the answers of an earlier one stay dropped. */
  start(): void {
    if (!this.life.signal.aborted) return;
    this.life = new AbortController();
    this.openingRun = new AbortController();
  }

  /** Ends everything: the workspace has gone. */
  stop(): void {
    this.life.abort();
    this.openingRun.abort();
    for (const { controller } of this.named.values()) controller.abort();
    this.named.clear();
  }

  /** Holds as long as the workspace. */
  workspace(): Guard {
    return guardOf(this.life.signal);
  }

  /** Another conversation, or the same one at another place, is being opened: loads of the last opening end. */
  reopen(): Guard {
    this.openingRun.abort();
    this.openingRun = new AbortController();
    for (const [name, { controller, scope }] of this.named) {
      if (scope !== "opening") continue;
      controller.abort();
      this.named.delete(name);
    }
    if (this.life.signal.aborted) this.openingRun.abort();
    return this.opening();
  }

  /** Holds as long as this opening of the conversation. */
  opening(): Guard {
    return guardOf(this.openingRun.signal);
  }

  /** Holds until the next call with the same name; within an opening, at most as long as that. */
  latest(name: string, scope: Scope = "workspace"): Guard {
    this.bump(name);
    const controller = new AbortController();
    const owner = scope === "opening" ? this.openingRun : this.life;
    if (owner.signal.aborted) controller.abort();
    else this.named.set(name, { controller, scope });
    return guardOf(controller.signal);
  }

  /** Ends the request of that name that is under way, if any. */
  bump(name: string): void {
    this.named.get(name)?.controller.abort();
    this.named.delete(name);
  }
}
