import { afterEach, expect, test, vi } from "vitest";
import * as accountApi from "../../api/account";
import * as presenceApi from "../../api/presence";
import { defaultPreferences, type UserProfile } from "../../contracts/account";
import { createTestCore } from "../test-core";
import { changeAvailability } from "./presence";

vi.mock("../../api/account");
vi.mock("../../api/presence");

const server = { ...vi.mocked(presenceApi), ...vi.mocked(accountApi) };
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
  const shown: UserProfile = {
    user: { ...user, kind: "human" },
    profile,
    email: null,
    timeZone: "Asia/Seoul",
    presence: "away",
    lastActiveAt: null,
    botUsername: null,
    botCreatedByDisplayName: null,
  };
  core.patch("people", { followed: new Map([["user", "user"]]), presence: { user: "away" } });
  core.patch("overlays", {
    profilePopover: { status: "ready", profile: shown, anchor: { left: 0, top: 0 } },
  });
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
  expect(core.state.overlays.profilePopover).toMatchObject({
    profile: { presence: expected, profile: { availability: "active" } },
  });
});
