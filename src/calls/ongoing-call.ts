import type { CallMode, DirectCall } from "../contracts/calls";
import type { KnownText } from "../language/texts";
import type { CallPhase, MediaHealth } from "./call-state";
import type { Connection } from "./connection";

const longestRequestMs = 15_000;

type Signal = { signal: AbortSignal };

/**
 * A call on this device, from the press or the first ring to its end here. Whatever belongs to it, such as the camera,
 * listens to its signal and ends with it.
 */
export class OngoingCall {
  private readonly life = new AbortController();
  readonly signal = this.life.signal;
  private network = new AbortController();
  private since = performance.now();
  private heardAt = performance.now();
  private newest: DirectCall | null = null;
  localStream: MediaStream | null = null;
  connection: Connection | undefined;
  mediaHealth: MediaHealth | null = null;
  heartbeatAt = Number.NEGATIVE_INFINITY;
  /** This device wants a new connection, and the server has not heard of it yet. */
  wantsRestart = false;
  restartAskedAt = Number.NEGATIVE_INFINITY;

  constructor(
    readonly mode: CallMode,
    private currentPhase: CallPhase,
    /** What the way into the call is waiting for. */
    public step?: KnownText,
  ) {}

  get isOver(): boolean {
    return this.signal.aborted;
  }

  /** The call as the server has it; none until it has made one. */
  get record(): DirectCall | null {
    return this.newest;
  }

  /** For how long the server has told nothing of it. */
  get silentMs(): number {
    return performance.now() - this.heardAt;
  }

  hear(record: DirectCall): void {
    this.newest = record;
    this.heardAt = performance.now();
  }

  get phase(): CallPhase {
    return this.currentPhase;
  }

  /** For how long it has been in its phase. */
  get lastedMs(): number {
    return performance.now() - this.since;
  }

  enter(phase: CallPhase, step?: KnownText): void {
    if (phase !== this.currentPhase) this.since = performance.now();
    this.currentPhase = phase;
    this.step = step;
  }

  /** Sends something that is worth waiting for only as long as the call and the network last. */
  request<Answer>(send: (extras: Signal) => Promise<Answer>, longestMs = longestRequestMs): Promise<Answer> {
    const signals = [this.signal, this.network.signal, AbortSignal.timeout(longestMs)];
    return send({ signal: AbortSignal.any(signals) });
  }

  /** Gives up the requests that hang on a network that is gone. */
  changeNetwork(): void {
    this.network.abort();
    this.network = new AbortController();
    this.restartAskedAt = Number.NEGATIVE_INFINITY;
  }

  end(): void {
    this.life.abort();
  }
}
