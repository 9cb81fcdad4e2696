import * as z from "zod/mini";
import { DateTime, IdString } from "../../../contracts/fields";
import { refusedForCapacity } from "../../../core/live/close-codes";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { parseJson } from "../../../lib/parse-json";
import { createUuidV4 } from "../../../lib/uuid";
import { getOnlineServer, type MobileCore, runAnew, selectConnection } from "../mobile-core";
import { openRealtimeSocket, realtimeProtocol } from "./realtime-socket";

/** The one event that matters here. The record of all events would bring half the conversation along. */
const SessionReady = z.object({
  type: z.literal("session.ready"),
  requestId: IdString,
  occurredAt: DateTime,
});

const readyTimeoutMs = 10_000;
const firstRetryMs = 1000;
const longestRetryMs = 30_000;
const spreadMs = 500;

/** Holds a realtime connection while the active server can be reached; returns the end. */
export function holdRealtimeConnection(app: MobileCore): () => void {
  const clientInstanceId = createUuidV4();
  return runAnew(app, "realtime", selectConnection, ({ signal }) => {
    const server = getOnlineServer(app.state);
    if (server) connect(app, server, clientInstanceId, signal);
    else app.patch({ realtimeStatus: "idle" });
  });
}

function connect(
  app: MobileCore,
  server: RegisteredServer,
  clientInstanceId: string,
  signal: AbortSignal,
): void {
  let failures = 0;
  let socket: WebSocket | undefined;
  let readyTimer: ReturnType<typeof setTimeout> | undefined;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;
  signal.addEventListener("abort", () => {
    clearTimeout(readyTimer);
    clearTimeout(retryTimer);
    socket?.close(1000, "View closed");
  });

  async function open(): Promise<void> {
    app.patch({ realtimeStatus: failures === 0 ? "connecting" : "retrying" });
    try {
      const opened = await openRealtimeSocket(server, clientInstanceId);
      if (signal.aborted) opened.close(1000, "View closed");
      else follow(opened);
    } catch {
      if (!signal.aborted) retryLater();
    }
  }

  function follow(opened: WebSocket): void {
    socket = opened;
    opened.addEventListener("open", () => {
      if (opened.protocol !== realtimeProtocol) opened.close(4401, "Protocol negotiation failed");
      else readyTimer = setTimeout(() => opened.close(4408, "Realtime ready timeout"), readyTimeoutMs);
    });
    opened.addEventListener("message", ({ data }) => {
      if (signal.aborted || !SessionReady.safeParse(parseJson(String(data))).success) return;
      clearTimeout(readyTimer);
      failures = 0;
      app.patch({ realtimeStatus: "connected" });
    });
    // An error is always followed by this.
    opened.addEventListener("close", ({ code }) => {
      clearTimeout(readyTimer);
      if (signal.aborted) return;
      if (code === refusedForCapacity) app.patch({ realtimeStatus: "blocked" });
      else retryLater();
    });
  }

  function retryLater(): void {
    app.patch({ realtimeStatus: "retrying" });
    const delay = Math.min(firstRetryMs * 2 ** failures, longestRetryMs) + Math.random() * spreadMs;
    failures += 1;
    retryTimer = setTimeout(open, delay);
  }

  void open();
}
