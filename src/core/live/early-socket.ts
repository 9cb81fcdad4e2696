import { getClientInstanceId } from "./client-instance-id";
import { buildRealtimeUrl } from "./realtime-url";

/** Nobody waits longer for the server's greeting: what is missed until then is fetched with it. */
const longestWaitMs = 250;
/** The page has gone another way than into a team. */
const longestLifeMs = 60_000;

/** The realtime socket of a page that has yet to open its team, whose connection takes it over. */
export class EarlySocket {
  /** Whether nothing that the page has asked for since can have changed unheard. */
  hasHeardAll = false;
  private readonly socket = new WebSocket(buildRealtimeUrl(location, getClientInstanceId()));
  private readonly frames: string[] = [];
  private readonly listening = new AbortController();

  private readonly end = setTimeout(() => this.close(), longestLifeMs);

  constructor() {
    const { signal } = this.listening;
    this.socket.addEventListener("message", ({ data }) => this.frames.push(String(data)), { signal });
  }

  /** Waits a moment for the server's greeting, after which it tells of every change. */
  async listen(): Promise<void> {
    await new Promise<unknown>((resolve) => {
      if (this.frames.length > 0 || this.socket.readyState === WebSocket.CLOSED) resolve(undefined);
      for (const event of ["message", "close"]) this.socket.addEventListener(event, resolve, { once: true });
      setTimeout(resolve, longestWaitMs);
    });
    this.hasHeardAll = this.frames.length > 0;
  }

  /** Gives the socket and what it has heard to the team's connection, unless it has closed meanwhile. */
  takeOver(): { socket: WebSocket; frames: string[] } | undefined {
    clearTimeout(this.end);
    this.listening.abort();
    if (this.socket.readyState <= WebSocket.OPEN) return { socket: this.socket, frames: this.frames };
    this.hasHeardAll = false;
    return undefined;
  }

  close(): void {
    clearTimeout(this.end);
    this.socket.close();
  }
}
