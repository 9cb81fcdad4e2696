import { afterEach, expect, test, vi } from "vitest";
import * as account from "../../api/account";
import * as presence from "../../api/presence";
import { defaultPreferences } from "../../contracts/account";
import { createTestCore } from "../test-core";
import { changeAvailability } from "./presence";

vi.mock("../../api/account");
vi.mock("../../api/presence");

const server = vi.mocked({ ...account, ...presence });
const profile = {
  avatarUrl: null,
  title: "",
  phone: "",
  statusText: "",
  statusEmoji: "",
  statusExpiresAt: null,
  availability: "away",
} as const;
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
  const { user } = core.state.team.bootstrap;
  core.patch("people", { followed: new Map([["user", "user"]]), presence: { user: "away" } });
  const me = {
    user,
    profile: { ...profile, availability: "active" as const },
    preferences: defaultPreferences,
  };
  server.sendPresenceHeartbeat.mockRejectedValue(new Error("offline"));
  server.updateMe.mockResolvedValue(me);
  server.getPresence.mockResolvedValue({ user: "away" });

  await changeAvailability(core, "active");
  expect(core.state.people.presence).toEqual({ user: expected });
  expect(core.state.account.me).toBe(me);
});
