import { afterEach, expect, test, vi } from "vitest";
import * as account from "../../api/account";
import * as presence from "../../api/presence";
import { aMe, createTestCore } from "../test-core";
import { changeAvailability } from "./presence";

vi.mock("../../api/account");
vi.mock("../../api/presence");

const server = vi.mocked({ ...account, ...presence });
const shellBridge = { getPresenceState: () => {}, onPresenceState: () => {} };

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ["as the person says", undefined, "active"],
  ["as the desktop shell has reported", shellBridge, "away"],
])("the person's presence shows %s", async (_, bridge, expected) => {
  const core = createTestCore();
  vi.stubGlobal("pelloraDesktop", bridge);
  core.patch("people", { followed: new Map([["user", "user"]]), presence: { user: "away" } });
  const me = aMe(core);
  server.sendPresenceHeartbeat.mockRejectedValue(new Error("offline"));
  server.updateMe.mockResolvedValue(me);
  server.getPresence.mockResolvedValue({ user: "away" });

  await changeAvailability(core, "active");
  expect(core.state.people.presence).toEqual({ user: expected });
  expect(core.state.account.me).toBe(me);
});
