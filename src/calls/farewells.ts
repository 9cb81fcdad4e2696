import { type CallAction, endCall } from "../api/calls";
import { isUnanswered } from "../api/unanswered";

export type OwnReason = Extract<CallAction, { action: "end" }>["reason"];

const longestAnswerMs = 5000;
const pausesMs = { first: 500, longest: 4000 };
/** A call that no device speaks of any more has ended at the server long since. */
const givesUpAfterMs = 120_000;

const pause = (lengthMs: number) =>
  new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      removeEventListener("online", end);
      resolve();
    };
    const timer = setTimeout(end, lengthMs);
    addEventListener("online", end);
  });

/** Tells the server of every call that ends here, again and again until it has heard: the other side must not wait on. */
export class Farewells {
  private readonly left = new Set<string>();
  private readonly open = new Set<Promise<unknown>>();

  constructor(
    private readonly deviceId: string,
    /** Told whether the other side may still believe that the call goes on. */
    private readonly onDelay: (isDelayed: boolean) => void,
  ) {}

  /** Whether this device has left the call: what is still to come of it counts no more. */
  hasLeft(callId: string): boolean {
    return this.left.has(callId);
  }

  send(callId: string, reason: OwnReason): Promise<void> {
    this.left.add(callId);
    return this.track(this.tellUntilHeard(callId, reason));
  }

  /** Makes whoever calls next wait for something that may still end a call. */
  track<Result>(work: Promise<Result>): Promise<Result> {
    const done = work.finally(() => this.open.delete(done));
    this.open.add(done);
    return done;
  }

  get areDone(): boolean {
    return this.open.size === 0;
  }

  async finish(): Promise<void> {
    while (!this.areDone) await Promise.allSettled(this.open);
  }

  private async tellUntilHeard(callId: string, reason: OwnReason): Promise<void> {
    const giveUpAt = performance.now() + givesUpAfterMs;
    let isDelayed = false;
    for (let pauseMs = pausesMs.first; performance.now() < giveUpAt; pauseMs *= 2) {
      try {
        await endCall(callId, reason, this.deviceId, AbortSignal.timeout(longestAnswerMs));
        break;
      } catch (error) {
        if (!isUnanswered(error)) break;
      }
      if (pauseMs > pausesMs.first && !isDelayed) {
        isDelayed = true;
        this.onDelay(true);
      }
      await pause(Math.min(pauseMs, pausesMs.longest));
    }
    if (isDelayed) this.onDelay(false);
  }
}
