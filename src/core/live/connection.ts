import type { RealtimeClientMessage, RealtimeEvent } from "../../contracts/realtime";
import { runApart } from "../../lib/run-apart";
import { refusedForCapacity } from "./close-codes";
import type { EarlySocket } from "./early-socket";

const connectTimeoutMs = 15_000;
const timedOut = { code: 4000, reason: "Realtime connection timed out" };
const wentOffline = { code: 4001, reason: "Network offline" };
const firstRetryMs = 1000;
const longestRetryMs = 30_000;
const maxFollowedPeople = 100;

interface ConnectionHandlers {
  onStateChange(connected: boolean): void;
  /** The server has no room for another connection of this person: only the person can ask again. */
  onCapacityChange(refused: boolean): void;
  /** Connecting again has failed: the session may have ended. */
  onRetryFailure(): void;
}

/** The one socket of a workspace. It connects by itself and comes back by itself until it is stopped. */
export class RealtimeConnection {
  private readonly life = new AbortController();
  private socket: WebSocket | undefined;
  /** When the server greeted this connection, by its own clock: from then on it knows who speaks. */
  greetedAt: number | undefined;
  private refused = false;
  /** Nobody may connect before `retry`. */
  private paused = false;
  private retries = 0;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  private followedPeople: string[] = [];
  private hear: ((frame: string) => void) | undefined;
  /** What came before anybody listened. */
  private unheard: string[] = [];

  constructor(
    private readonly buildUrl: () => string,
    private readonly handlers: ConnectionHandlers,
    /** Stands in for the first socket where the page has opened one already. */
    private early?: EarlySocket,
  ) {
    const { signal } = this.life;
    addEventListener("online", () => this.connectNow(), { signal });
    addEventListener("offline", () => this.disconnect(), { signal });
    // A workspace that React mounts twice in a row opens one socket, not two.
    this.retryTimer = setTimeout(() => this.connectNow(), 0);
  }

  stop(): void {
    this.life.abort();
    clearTimeout(this.retryTimer);
    this.socket?.close();
  }

  /**
   * Tells of every event since the beginning that `read` finds valid; the first one of a connection is `session.ready`.
   * The records of all events come with whoever listens, and not with the first conversation.
   */
  listen(read: (frame: string) => RealtimeEvent | undefined, tell: (event: RealtimeEvent) => void): void {
    this.hear = (frame) => {
      const event = read(frame);
      if (event === undefined) return;
      if (event.type === "session.ready") {
        // The connection that it greeted may have gone before anybody listened.
        this.greetedAt = this.socket && Date.parse(event.occurredAt);
        this.followPeople(this.followedPeople);
      }
      runApart(() => tell(event));
    };
    for (const frame of this.unheard.splice(0)) this.hear(frame);
  }

  /** Hears and says nothing any more until `retry`. */
  pause(): void {
    this.paused = true;
    this.disconnect();
  }

  /** Connects although the server had no room before. */
  retry(): void {
    if (this.life.signal.aborted) return;
    this.paused = false;
    this.admit();
    this.connectNow();
  }

  /** Nobody waits for a typing signal that comes late, so without a connection it is dropped. */
  sendTypingChange(channelId: string, active: boolean): void {
    this.send({ type: "typing.changed", channelId, active });
  }

  /** Follows exactly these people, also after the next connections. */
  followPeople(userIds: readonly string[]): void {
    this.followedPeople = [...new Set(userIds)].slice(0, maxFollowedPeople);
    this.send({ type: "presence.subscribe", userIds: this.followedPeople });
  }

  /** Reports the presence that the desktop shell sees; the server accepts it only after its greeting. */
  sendWhenReady(message: RealtimeClientMessage): void {
    if (this.greetedAt !== undefined) this.send(message);
  }

  /** Leaves a connection that the server may have given up, as while the device slept, though it still looks open here. */
  renew(): void {
    if (this.socket === undefined) return;
    this.leave();
    this.connectNow();
  }

  private send(message: RealtimeClientMessage): void {
    if (this.socket?.readyState === WebSocket.OPEN) this.socket.send(JSON.stringify(message));
  }

  private connectNow(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    if (!navigator.onLine || this.paused) return;
    if (this.socket !== undefined && this.socket.readyState !== WebSocket.CLOSED) return;

    const early = this.early?.takeOver();
    this.early = undefined;
    const socket = early?.socket ?? new WebSocket(this.buildUrl());
    this.socket = socket;
    const timeout = setTimeout(() => {
      if (socket.readyState === WebSocket.CONNECTING) socket.close(timedOut.code, timedOut.reason);
    }, connectTimeoutMs);

    // What a socket still says after another has taken its place, or after the end, concerns nobody.
    const isCurrent = () => this.socket === socket && !this.life.signal.aborted;
    const greet = () => {
      clearTimeout(timeout);
      if (isCurrent()) this.handleOpen();
    };
    const hear = (frame: string) => {
      if (!isCurrent()) return;
      if (this.hear === undefined) this.unheard.push(frame);
      else this.hear(frame);
    };
    if (socket.readyState === WebSocket.OPEN) greet();
    else socket.addEventListener("open", greet);
    early?.frames.forEach(hear);
    socket.addEventListener("message", ({ data }) => hear(String(data)));
    socket.addEventListener("close", ({ code }) => {
      clearTimeout(timeout);
      if (isCurrent()) this.handleClose(code);
    });
  }

  private handleOpen(): void {
    this.retries = 0;
    this.admit();
    this.handlers.onStateChange(true);
  }

  private admit(): void {
    this.refused = false;
    this.handlers.onCapacityChange(false);
  }

  private handleClose(code: number): void {
    this.socket = undefined;
    this.greetedAt = undefined;
    this.handlers.onStateChange(false);
    if (code === refusedForCapacity) {
      this.refused = true;
      this.handlers.onCapacityChange(true);
    } else {
      if (this.retries > 0) this.handlers.onRetryFailure();
      this.retryLater();
    }
  }

  private retryLater(): void {
    if (this.refused || this.paused || !navigator.onLine || this.retryTimer !== undefined) return;
    // Random up to the whole wait: a server that comes back is not met by all of its clients at once.
    const longest = Math.min(firstRetryMs * 2 ** this.retries, longestRetryMs);
    this.retryTimer = setTimeout(() => this.connectNow(), Math.floor(Math.random() * longest));
    this.retries += 1;
  }

  private disconnect(): void {
    clearTimeout(this.retryTimer);
    this.retryTimer = undefined;
    this.leave(wentOffline.code, wentOffline.reason);
  }

  /** Without a network it takes many seconds until a socket has closed: the next one does not wait for that. */
  private leave(code?: number, reason?: string): void {
    const { socket } = this;
    this.socket = undefined;
    this.greetedAt = undefined;
    this.handlers.onStateChange(false);
    socket?.close(code, reason);
  }
}
