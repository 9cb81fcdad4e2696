/*
 * Tests what is fetched anew while a page stays open or is come back to. The API modules are
 * mocked, so the tests decide which requests fail, and fake timers carry them past the polling
 * interval and the rest between two refreshes. The outcome is read from the core's state, its
 * props and the calls that the mocks have recorded.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getMe } from "../../api/account";
import { getLocalAiSettings } from "../../api/ai/settings";
import { getBootstrap } from "../../api/bootstrap";
import { getOnboardingSettings } from "../../api/onboarding";
import { markConversationRead } from "../../api/reading";
import { getMeta } from "../../api/site";
import type { Meta } from "../../contracts/site";
import { defaultBranding, emptyAnnouncementBoard } from "../../lib/site";
import { markConversationSeen } from "../messages/read";
// The first record that comes anew fetches it: a busy machine takes longer for that than the tests wait.
import "../team/refreshed-bootstrap";
import { aChannel, anAssistant, createTestCore } from "../test-core";
import { startResuming } from "./resume";

vi.mock("../../api/account");
vi.mock("../../api/ai/settings");
vi.mock("../../api/bootstrap");
vi.mock("../../api/onboarding");
vi.mock("../../api/reading");
vi.mock("../../api/site");

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a laptop that its reader stays at learns what a phone has muted, a colleague pinned and an administrator switched off", async () => {
  const conversationOpened = vi.fn();
  // The third argument adds a feature of the test's own, which hears when the open conversation is
  // announced again.
  const core = createTestCore({ channels: [aChannel("general")] }, undefined, [
    { on: { conversationOpened } },
  ]);
  const { bootstrap } = core.state.team;
  // The loads start together, so that this failure does not keep the team's record, the
  // assistant's settings or the branding from arriving.
  vi.mocked(getMe).mockRejectedValue(new Error("offline"));
  vi.mocked(getBootstrap).mockResolvedValue({
    ...bootstrap,
    channels: [aChannel("general", { muted: true })],
  });
  const switchedOff = anAssistant({ enabled: false });
  vi.mocked(getLocalAiSettings).mockResolvedValue(switchedOff);
  const branding = { ...defaultBranding, serviceName: "Haeon" };
  // The cast is enough because refreshSite reads the branding and the board, and turns to the
  // banner only without a board.
  vi.mocked(getMeta).mockResolvedValue({ branding, announcementBoard: emptyAnnouncementBoard } as Meta);
  core.props.onBrandingSaved = vi.fn();
  core.props.onAnnouncementBoardSaved = vi.fn();
  const stop = startResuming(core);
  await vi.advanceTimersByTimeAsync(1000);
  // The rest counts from the start, so the first run falls within it and asks nothing. Being the
  // first, it plans no later run either.
  expect(getBootstrap).not.toHaveBeenCalled();
  // The interval is 300 s and its jitter is set to as much again; 600 s covers both.
  await vi.advanceTimersByTimeAsync(600_000);
  // Loading takes further asynchronous steps after the timer has fired, so the result is waited
  // for instead of expected at once.
  await vi.waitFor(() => expect(core.state.team.bootstrap.channels).toMatchObject([{ muted: true }]));
  expect(core.state.team.aiSettings).toEqual(switchedOff);
  expect(core.props.onBrandingSaved).toHaveBeenCalledWith(branding);
  // Announcements that are as before go on taking turns.
  expect(core.props.onAnnouncementBoardSaved).not.toHaveBeenCalled();
  expect(conversationOpened).toHaveBeenCalled();
  stop();
});

test("a tab that somebody has looked at a moment ago learns what they have set in another since", async () => {
  const core = createTestCore({ channels: [aChannel("general")] });
  const page = new EventTarget();
  // Has to be replaced before the start, so that listeners added through the global land on this
  // page.
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  const { bootstrap } = core.state.team;
  vi.mocked(getMe).mockRejectedValue(new Error("offline"));
  vi.mocked(getLocalAiSettings).mockRejectedValue(new Error("offline"));
  vi.mocked(getBootstrap).mockResolvedValue(bootstrap);
  const stop = startResuming(core);
  await vi.advanceTimersByTimeAsync(60_000);
  // At 60 s the rest of 10 s is long over, so this return asks at once and gets the record without
  // the favourite.
  page.dispatchEvent(new Event("focus"));
  await vi.advanceTimersByTimeAsync(5000);
  vi.mocked(getBootstrap).mockResolvedValue({
    ...bootstrap,
    channels: [aChannel("general", { favorite: true })],
  });
  // Only 5 s have passed since the last refresh. The remaining 5 s are waited out by a timer,
  // which then fetches the favourite; without it this return would be lost until the next poll.
  page.dispatchEvent(new Event("focus"));
  await vi.advanceTimersByTimeAsync(20_000);
  await vi.waitFor(() => expect(core.state.team.bootstrap.channels).toMatchObject([{ favorite: true }]));
  stop();
});

test("whoever may write in the onboarding team by now does not have to load the page anew", async () => {
  const core = createTestCore({
    organization: { id: "team", name: "Welcome", slug: "welcome", kind: "onboarding" },
  });
  for (const request of [getMe, getLocalAiSettings])
    vi.mocked(request).mockRejectedValue(new Error("offline"));
  // The team's record comes back unchanged, so that the new right to publish can come from the
  // onboarding settings alone.
  vi.mocked(getBootstrap).mockResolvedValue(core.state.team.bootstrap);
  const settings = {
    organizationId: "team",
    channelId: "welcome",
    welcomeTitle: "",
    welcomeDescription: "",
    canPublish: true,
    canManage: false,
    publishers: [],
    availableUsers: [],
  };
  vi.mocked(getOnboardingSettings).mockResolvedValue(settings);
  const stop = startResuming(core);
  await vi.advanceTimersByTimeAsync(600_000);
  await vi.waitFor(() => expect(core.state.team.onboarding).toEqual(settings));
  stop();
});

test("what the server could not be told of as read is told again, also where the connection has held", async () => {
  const core = createTestCore({ channels: [aChannel("general", { lastSequence: 7, unreadCount: 1 })] });
  for (const request of [getMe, getLocalAiSettings, getBootstrap])
    vi.mocked(request).mockRejectedValue(new Error("offline"));
  // Fails once; later calls succeed, so the second attempt can get through.
  vi.mocked(markConversationRead).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  const stop = startResuming(core);
  await markConversationSeen(core, "general", 7);
  // Forgets the failed call, so that the expectation below can be met only by a new one.
  vi.mocked(markConversationRead).mockClear();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(markConversationRead).toHaveBeenCalledWith("general", 7);
  // The bootstrap request fails throughout this test, so the count of 0 comes from the client's
  // own marking and not from the server.
  expect(core.state.team.bootstrap.channels).toMatchObject([{ unreadCount: 0 }]);
  stop();
});
