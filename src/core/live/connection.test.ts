/*
 * Drives `RealtimeConnection` through its whole life without a network. Each test plays the server
 * through a fake socket and the browser through a stubbed `navigator` and a bare event target,
 * while fake timers stand in for the waiting. `beforeEach` builds a connection that opens its
 * socket on a zero timer, so a test first lets that timer run, mostly through `connect`, and then
 * speaks as the server. What comes out is read from three places: the sockets opened so far, the
 * frames they were sent, and the calls that the handlers received.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { leaveSilentConnection } from "../messages/fetch-untold";
import { RealtimeConnection } from "./connection";
import { EarlySocket } from "./early-socket";
import { startNoticingSleep } from "./notice-sleep";
import { readEvent } from "./read-event";
import { buildRealtimeUrl } from "./realtime-url";

/**
 * Enters itself in `sockets` when it is built, so the length of that list tells how often a
 * connection was tried. Tests use `open`, `say` and `end` for the server's side; `send` and
 * `close` are what the connection calls.
 */
class FakeSocket extends EventTarget {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  static readonly CLOSING = 2;
  static readonly CLOSED = 3;
  readyState = FakeSocket.CONNECTING;
  readonly sent: unknown[] = [];
  closedWith: unknown[] | undefined;

  constructor(readonly url: string) {
    super();
    sockets.push(this);
  }

  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }

  /**
   * Ends at once, so the close event fires while the caller is still inside `close`. A connection
   * that has already let go of this socket must therefore ignore the event.
   */
  close(...reason: unknown[]): void {
    this.closedWith = reason;
    this.end(1006);
  }

  open(): void {
    this.readyState = FakeSocket.OPEN;
    this.dispatchEvent(new Event("open"));
  }

  /**
   * A string goes out as it is, which lets a test send a frame that is no JSON.
   */
  say(frame: unknown): void {
    const data = typeof frame === "string" ? frame : JSON.stringify(frame);
    this.dispatchEvent(Object.assign(new Event("message"), { data }));
  }

  end(code: number): void {
    this.readyState = FakeSocket.CLOSED;
    this.dispatchEvent(Object.assign(new Event("close"), { code }));
  }
}

const ready = { type: "session.ready", requestId: "r1", occurredAt: "2026-01-05T09:00:00Z" };

let sockets: FakeSocket[];
/**
 * Receives the listeners that the connection adds for `online` and `offline`, so `goOnline` can
 * reach them.
 */
let page: EventTarget;
let network: { onLine: boolean };
let connection: RealtimeConnection;
const hear = vi.fn();
const seen = { onStateChange: vi.fn(), onCapacityChange: vi.fn(), onRetryFailure: vi.fn() };

beforeEach(() => {
  vi.useFakeTimers();
  // Fixes each retry at half of its longest wait: the first, at most 1000 ms, comes after 500.
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  sockets = [];
  page = new EventTarget();
  network = { onLine: true };
  vi.stubGlobal("WebSocket", FakeSocket);
  vi.stubGlobal("navigator", network);
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  // No socket exists yet when this returns. A test that needs a connection of its own can stop
  // this one before it opens any.
  connection = new RealtimeConnection(() => "ws://talk.example/", seen);
});

afterEach(() => {
  // Comes while the fake timers still stand, because a retry that is still waiting belongs to
  // them.
  connection.stop();
  vi.clearAllMocks();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

function latest(): FakeSocket {
  const socket = sockets.at(-1);
  if (socket === undefined) throw new Error("No socket was opened");
  return socket;
}

/**
 * After `measureRetry` the next socket exists already; then no timer is due at zero, and this just
 * opens that socket.
 */
async function connect(): Promise<FakeSocket> {
  await vi.advanceTimersByTimeAsync(0);
  latest().open();
  return latest();
}

function goOnline(onLine: boolean): void {
  // Set before the event, since the connection reads `navigator.onLine` while it handles it.
  network.onLine = onLine;
  page.dispatchEvent(new Event(onLine ? "online" : "offline"));
}

/** Fails the current socket and measures how long it takes until the next one is opened. */
async function measureRetry(code = 1006): Promise<number> {
  const { length } = sockets;
  const start = Date.now();
  latest().end(code);
  // Steps from timer to timer, so the faked clock stops exactly when the next socket opens. Use it
  // where a retry is due: with no timer left the loop would not end.
  while (sockets.length === length) await vi.advanceTimersToNextTimerAsync();
  return Date.now() - start;
}

test.each([
  ["https:", "wss://talk.example:8443/api/v1/realtime?client_instance_id=tab-1"],
  ["http:", "ws://talk.example:8443/api/v1/realtime?client_instance_id=tab-1"],
])("connects to the page's own host, as safely as the page itself: %s", (protocol, url) => {
  vi.stubGlobal("location", { protocol, host: "talk.example:8443" });
  expect(buildRealtimeUrl(location, "tab-1")).toBe(url);
});

test.each([
  ["in time", 100, true],
  ["late", 300, false],
])("goes on with the socket that the page has opened, greeted %s", async (_, after, hasHeardAll) => {
  // Keeps the prepared connection from opening a socket, so that the one counted below is the
  // early one.
  connection.stop();
  vi.stubGlobal("location", { protocol: "https:", host: "talk.example" });
  const early = new EarlySocket();
  const listening = early.listen();
  latest().open();
  await vi.advanceTimersByTimeAsync(after);
  latest().say(ready);
  await listening;
  connection = new RealtimeConnection(() => "wss://talk.example/", seen, early);
  await vi.advanceTimersByTimeAsync(0);
  latest().say({ ...ready, requestId: "r2" });
  connection.listen(readEvent, hear);
  // The first greeting was kept by the early socket and the second came before `listen`; both are
  // told, in order, even when the first was late.
  expect(hear.mock.calls.map(([event]) => event.requestId)).toEqual(["r1", "r2"]);
  expect([sockets.length, early.hasHeardAll]).toEqual([1, hasHeardAll]);
  // No open event comes any more from a socket that is already open, so the connection has to
  // report it by itself when it takes over.
  expect(seen.onStateChange).toHaveBeenLastCalledWith(true);
});

test("opens a socket of its own where the page's has closed, which has then missed something", async () => {
  connection.stop();
  vi.stubGlobal("location", { protocol: "https:", host: "talk.example" });
  const early = new EarlySocket();
  latest().open();
  latest().say(ready);
  await early.listen();
  latest().end(1006);
  connection = new RealtimeConnection(() => "wss://talk.example/", seen, early);
  await connect();
  expect([sockets.length, early.hasHeardAll]).toEqual([2, false]);
});

test("does not trust a connection from before the device slept", async () => {
  const socket = await connect();
  const stop = startNoticingSleep({ connection });
  await vi.advanceTimersByTimeAsync(60_000);
  // Moves the clock three hours on without running a timer, as it looks to a page whose device has
  // slept.
  vi.setSystemTime(Date.now() + 3 * 3_600_000);
  await vi.advanceTimersByTimeAsync(20_000);
  stop();
  expect(sockets).toHaveLength(2);
  expect(socket.closedWith).toBeDefined();
  latest().open();
  // One `false` and not two: the old socket's close event comes when the connection has already
  // let go of it.
  expect(seen.onStateChange.mock.calls).toEqual([[true], [false], [true]]);
});

test.each([
  ["told of nothing for long", 60_000, 2],
  ["has yet to tell of what has just happened", 2000, 1],
  ["is younger than what nobody has told of", -60_000, 1],
])("a connection that %s", async (_, after, expected) => {
  connection.listen(readEvent, hear);
  // Stamped with the faked present, because `greetedAt` is taken from the event and not from the
  // local clock.
  (await connect()).say({ ...ready, occurredAt: new Date().toISOString() });
  const greetedAt = Date.now();
  await vi.advanceTimersByTimeAsync(Math.max(after, 0));
  // The sign places the untold happening one second after the greeting or one second before it.
  // With 2000 it is just one second old, too soon to give up on the connection.
  leaveSilentConnection({ connection }, greetedAt + Math.sign(after) * 1000);
  expect(sockets).toHaveLength(expected);
});

test("waits longer after each failure, at most half a minute, and briefly again after a success", async () => {
  await vi.advanceTimersByTimeAsync(0);
  const waits: number[] = [];
  for (let attempt = 0; attempt < 7; attempt += 1) waits.push(await measureRetry());
  // Half of 1000, 2000, 4000, 8000 and 16,000; the sixth would be half of 32,000 but is held to
  // half of 30,000.
  expect(waits).toEqual([500, 1000, 2000, 4000, 8000, 15_000, 15_000]);
  // Six for seven closes: the first one is a loss and not yet a failed retry.
  expect(seen.onRetryFailure).toHaveBeenCalledTimes(6);
  latest().open();
  expect(await measureRetry()).toBe(500);
  expect(seen.onRetryFailure).toHaveBeenCalledTimes(6);
});

test("gives up on a socket that does not open and tries another", async () => {
  await vi.advanceTimersByTimeAsync(14_999);
  expect(latest().closedWith).toBeUndefined();
  await vi.advanceTimersByTimeAsync(1);
  expect(latest().closedWith).toEqual([4000, "Realtime connection timed out"]);
  await vi.advanceTimersByTimeAsync(500);
  expect(sockets).toHaveLength(2);
});

test("after a refusal for capacity only the person or the network's return connects again", async () => {
  (await connect()).end(4429);
  expect(seen.onStateChange).toHaveBeenLastCalledWith(false);
  expect(seen.onCapacityChange).toHaveBeenLastCalledWith(true);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(sockets).toHaveLength(1);

  connection.retry();
  expect(seen.onCapacityChange).toHaveBeenLastCalledWith(false);
  expect(sockets).toHaveLength(2);

  // Refused again, and this time nobody calls `retry`: the online event leads straight to a new
  // attempt, which does not look at the refusal.
  latest().end(4429);
  goOnline(true);
  expect(sockets).toHaveLength(3);
});

test("closes when the network goes and connects at once when it returns", async () => {
  const socket = await connect();
  // It hears nothing of the other side any more, and waits for that for many seconds.
  const close = vi.spyOn(socket, "close").mockImplementation(() => {
    socket.readyState = FakeSocket.CLOSING;
  });
  goOnline(false);
  expect(close).toHaveBeenCalledWith(4001, "Network offline");
  expect(seen.onStateChange).toHaveBeenLastCalledWith(false);
  await vi.advanceTimersByTimeAsync(600_000);
  // Even the person's own retry opens nothing while the browser says it is offline.
  connection.retry();
  expect(sockets).toHaveLength(1);
  goOnline(true);
  // The old socket is still closing here. The new one can open because the connection dropped the
  // old one when the network went.
  expect(sockets).toHaveLength(2);
});

test("hands on valid events only, survives a handler that fails, and reports all but types it does not know", async () => {
  const reported: string[] = [];
  vi.stubGlobal("reportError", ({ message }: Error) => reported.push(message));
  const socket = await connect();
  socket.say(ready);
  // Has to be set before `listen`, which hands on the kept greeting at once.
  hear.mockImplementationOnce(() => {
    throw new Error("fault in a handler");
  });
  // What came before somebody listened is not lost.
  connection.listen(readEvent, hear);
  for (const frame of ["no JSON", { ...ready, type: "from.the.future" }, { type: "session.ready" }]) {
    socket.say(frame);
  }
  socket.say({ ...ready, requestId: "r2" });
  expect(hear.mock.calls.map(([event]) => event.requestId)).toEqual(["r1", "r2"]);
  // Of the three bad frames just the last is reported, as its type is known but its fields are
  // missing.
  expect(reported).toEqual([
    "fault in a handler",
    "An event does not match its record: requestId (invalid_type)",
  ]);
});

test("follows the same people after every greeting, a hundred at most, and drops late typing signals", async () => {
  const people = Array.from({ length: 150 }, (_, index) => `u${index}`);
  connection.listen(readEvent, hear);
  // The doubled `u0` must not take up a place: the hundred end with `u99`.
  connection.followPeople(["u0", ...people]);
  connection.sendTypingChange("general", true);
  const subscription = { type: "presence.subscribe", userIds: people.slice(0, 100) };
  for (let round = 0; round < 2; round += 1) {
    const socket = await connect();
    const report = { type: "presence.desktop", offline: false, idleSeconds: null } as const;
    connection.sendWhenReady(report);
    // The socket is open but not yet greeted, so the report is dropped and not kept for later. The
    // second round shows that a closed connection forgets its greeting.
    expect(socket.sent).toEqual([]);
    socket.say(ready);
    connection.sendWhenReady(report);
    expect(socket.sent).toEqual([subscription, report]);
    await measureRetry();
  }
});

test("a stopped connection stays silent, whatever its socket still says", async () => {
  const socket = await connect();
  connection.listen(readEvent, hear);
  connection.stop();
  // Forgets what connecting has reported, so that the last check sees nothing but calls made after
  // the stop.
  seen.onStateChange.mockClear();
  socket.say(ready);
  connection.retry();
  goOnline(true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sockets).toHaveLength(1);
  expect(hear).not.toHaveBeenCalled();
  expect(seen.onStateChange).not.toHaveBeenCalled();
});
