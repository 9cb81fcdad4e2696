/*
 * Checks which presence the person gets after choosing one, and how requests for the people on
 * screen are bundled. Both API modules are mocked, so a test scripts the answers and then reads
 * the core's state or the recorded calls. The bundling test runs on fake timers and stubbed page
 * globals, and stops the polling itself at the end.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as account from "../../api/account";
import * as presence from "../../api/presence";
import { aMe, aMessage, createTestCore } from "../test-core";
import { changeAvailability, startPresence } from "./presence";

vi.mock("../../api/account");
vi.mock("../../api/presence");

const server = vi.mocked({ ...account, ...presence });
const shellBridge = { getPresenceState: () => {}, onPresenceState: () => {} };

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each([
  ["as the person says", undefined, "active"],
  ["as the desktop shell has reported", shellBridge, "away"],
])("the person's presence shows %s", async (_, bridge, expected) => {
  const core = createTestCore();
  vi.stubGlobal("pelloraDesktop", bridge);
  core.patch("people", { followed: new Map([["user", "user"]]), presence: { user: "away" } });
  const me = aMe(core);
  // The failed heartbeat is swallowed, so the availability is still updated.
  server.sendPresenceHeartbeat.mockRejectedValue(new Error("offline"));
  server.updateMe.mockResolvedValue(me);
  server.getPresence.mockResolvedValue({ user: "away" });

  await changeAvailability(core, "active");
  expect(core.state.people.presence).toEqual({ user: expected });
  expect(core.state.account.me).toBe(me);
});

test("where many write, those who are new on the screen are asked for together", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("document", { visibilityState: "visible", addEventListener: () => {} });
  vi.stubGlobal("addEventListener", () => {});
  server.getPresence.mockResolvedValue({});
  const core = createTestCore();
  core.patch("timeline", { messages: [], loadingFirstPage: false });
  const presence = startPresence(core, () => {});
  // Ten seconds outlast the 5000 ms rest, so the next new author is asked for at once.
  await vi.advanceTimersByTimeAsync(10_000);
  const write = async (count: number) => {
    for (let number = 0; number < count; number++) {
      const { messages } = core.state.timeline;
      const id = `colleague-${messages.length}`;
      const message = aMessage(messages.length, { author: { id, displayName: id, kind: "human" } });
      core.patch("timeline", { messages: [...messages, message] });
      await vi.advanceTimersByTimeAsync(100);
    }
  };
  // Emptying the record with splice makes each count cover only the requests since the last one.
  const countAsked = () => server.getPresence.mock.calls.splice(0).map(([ids]) => ids.length);
  countAsked();

  await write(1);
  expect(countAsked()).toEqual([2]);
  // Forty messages at 100 ms take 4 s, within the rest, so one timer covers them: the person and
  // 41 authors make 42.
  await write(40);
  await vi.advanceTimersByTimeAsync(5000);
  expect(countAsked()).toEqual([42]);
  presence.stop();
});
