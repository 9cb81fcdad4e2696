/*
 * Tests holdRealtimeConnection and buildRealtimeSocketUrl with a fake ticket request and
 * FakeSocket in place of WebSocket. The fake timers also set the clock, so ticket lifetimes and
 * retry delays pass without real waiting. The tests drive the sockets by hand with events and
 * compare realtimeStatus, the close codes and the sockets gathered in FakeSocket.all.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { aSession, createTestApp, headquarters } from "../test-app";
import { holdRealtimeConnection } from "./realtime";
import { buildRealtimeSocketUrl } from "./realtime-socket";

const requestJson = vi.hoisted(() => vi.fn());
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getNativePlugin: () => ({ requestJson }),
}));

const now = Date.parse("2030-01-01T00:00:00Z");
const ticket = `pmw_${"a".repeat(43)}`;
/**
 * Counts from the fake time of the call; a negative number gives a ticket that has already
 * expired.
 */
const aTicket = (seconds: number) => ({
  status: 200,
  body: { ticket, expiresAt: new Date(Date.now() + seconds * 1000).toISOString() },
});

class FakeSocket extends EventTarget {
  static all: FakeSocket[] = [];
  protocol = "pellora.realtime.v1";
  /**
   * Sends the close event at once, whereas a real socket does so later.
   */
  close = vi.fn((code: number) => this.end(code));

  constructor(
    readonly url: string,
    readonly protocols: string[],
  ) {
    super();
    FakeSocket.all.push(this);
  }

  /**
   * Gives both signs of a working connection: the open event alone is not enough without the
   * session.ready message.
   */
  greet() {
    this.dispatchEvent(new Event("open"));
    const data = JSON.stringify({
      type: "session.ready",
      requestId: "r",
      occurredAt: "2030-01-01T00:00:00Z",
    });
    this.dispatchEvent(new MessageEvent("message", { data }));
  }

  end(code: number) {
    this.dispatchEvent(Object.assign(new Event("close"), { code }));
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now });
  vi.stubGlobal("WebSocket", FakeSocket);
  FakeSocket.all = [];
  // Each request gets a new ticket with 30 seconds left, within the 60 that requestTicket accepts.
  requestJson.mockReset().mockImplementation(async () => aTicket(30));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("connects with a ticket, comes back after a loss, and rests once the server has no room", async () => {
  const app = createTestApp();
  holdRealtimeConnection(app);
  // No delay passes, but the awaited ticket request settles, and the socket is created after it.
  await vi.advanceTimersByTimeAsync(0);
  const [first] = FakeSocket.all;
  expect(first?.url).toMatch(
    /^wss:\/\/chat\.haeon\.example\/api\/v1\/realtime\?client_instance_id=[\w-]{36}$/,
  );
  expect(first?.protocols).toEqual(["pellora.realtime.v1", `pellora.ticket.${ticket}`]);
  first?.greet();
  expect(app.state.realtimeStatus).toBe("connected");

  first?.end(1006);
  expect(app.state.realtimeStatus).toBe("retrying");
  await vi.advanceTimersByTimeAsync(1500);
  // If the second socket were missing, this line would do nothing, and the count of 2 below would
  // fail.
  FakeSocket.all[1]?.end(4429);
  // Ten minutes without a third socket show that 4429 ends the retries, whereas 1006 led to one.
  await vi.advanceTimersByTimeAsync(600_000);
  expect([app.state.realtimeStatus, FakeSocket.all.length]).toEqual(["blocked", 2]);

  // A changed session starts a new connection even from "blocked".
  app.patch({ session: aSession({ accessExpiresAt: "2030-01-01T00:30:00Z" }) });
  await vi.advanceTimersByTimeAsync(0);
  expect(FakeSocket.all).toHaveLength(3);
  app.patch({ session: aSession({ online: false, accessExpiresAt: null }) });
  expect(FakeSocket.all[2]?.close).toHaveBeenCalledWith(1000, "View closed");
  expect(app.state.realtimeStatus).toBe("idle");
});

it("leaves a server that speaks otherwise, or never says that it is ready", async () => {
  holdRealtimeConnection(createTestApp());
  await vi.advanceTimersByTimeAsync(0);
  const [first] = FakeSocket.all;
  // Has to change before the open event, because the protocol is judged when that arrives.
  if (first) first.protocol = "";
  first?.dispatchEvent(new Event("open"));
  expect(first?.close).toHaveBeenCalledWith(4401, "Protocol negotiation failed");

  await vi.advanceTimersByTimeAsync(1500);
  // This second attempt opens but never gets session.ready, so it runs into the time limit and is
  // closed with 4408.
  FakeSocket.all[1]?.dispatchEvent(new Event("open"));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(FakeSocket.all[1]?.close).toHaveBeenCalledWith(4408, "Realtime ready timeout");
});

// Measured against requestTicket: 120 seconds exceed the 60 allowed, 6 seconds past expiry exceed
// the 5 tolerated, and 403 is not the 200 that it needs.
it.each([
  ["lives for too long", () => aTicket(120)],
  ["has expired", () => aTicket(-6)],
  ["was refused", () => ({ status: 403, body: null })],
])("opens no socket with a ticket that %s, and asks for another one ever more seldom", async (_, answer) => {
  requestJson.mockImplementation(async () => answer());
  const app = createTestApp();
  const stop = holdRealtimeConnection(app);
  await vi.advanceTimersByTimeAsync(8500);
  // Four requests are the first one and three retries. No socket exists, since the ticket is
  // checked before one is made.
  expect([FakeSocket.all, requestJson.mock.calls.length, app.state.realtimeStatus]).toEqual([
    [],
    4,
    "retrying",
  ]);
  stop();
  // A retry that was still scheduled when the connection was stopped must not fire.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(requestJson).toHaveBeenCalledTimes(4);
});

it.each(["http://chat.haeon.example", "https://chat.haeon.example/path", "https://me@chat.haeon.example"])(
  "never connects to %s",
  (origin) => {
    // The first address fails for its scheme. The path and the user name make the other two differ
    // from their parsed origin.
    expect(() => buildRealtimeSocketUrl(origin, "id")).toThrow("MOBILE_REALTIME_ORIGIN_INVALID");
    // A single slash at the end is the exception: it is cut off before the comparison.
    expect(buildRealtimeSocketUrl(`${headquarters.serverOrigin}/`, "id")).toContain(
      "wss://chat.haeon.example/",
    );
  },
);
