/*
 * Checks what is fetched and told when the live connection comes up, comes back or takes long. The
 * server's modules are mocked and time is faked; calling `catchUp` plays the part of a connection.
 * Reading and catching up are started before each test, so a test begins with a conversation open
 * but no connection yet.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getLocalAiSettings } from "../../api/ai/settings";
import { getBootstrap } from "../../api/bootstrap";
import { listMessages } from "../../api/messages";
import { markConversationRead } from "../../api/reading";
import type { Core } from "../core";
import { startReading } from "../messages/open";
import { markConversationSeen } from "../messages/read";
import { openConversation } from "../navigation/navigate";
import type { OpenConversation } from "../navigation/view";
import { aChannel, anAssistant, createTestCore } from "../test-core";
import { catchUp, startCatchingUp } from "./catch-up";
import type { EarlySocket } from "./early-socket";
import { createResync } from "./resync";

// Vitest hoists these calls above the imports, so the core gets the mocked modules too.
vi.mock("../../api/ai/settings");
vi.mock("../../api/onboarding");
vi.mock("../../api/resources");
vi.mock("../../api/messages");
vi.mock("../../api/notifications");
vi.mock("../../api/reading");
vi.mock("../../api/account");
vi.mock("../../api/bootstrap");
vi.mock("../../api/site");
vi.mock("../../api/slash-commands");

let core: Core;
let stops: (() => void)[];

/**
 * Goes into the core as a feature's listener under this very name, so it must match the
 * happening's.
 */
const conversationOpened = vi.fn<(core: Core, conversation: OpenConversation) => void>();
const opened = () => conversationOpened.mock.calls.map(([, { id }]) => id);

beforeEach(async () => {
  vi.useFakeTimers();
  core = createTestCore({ channels: [aChannel("general"), aChannel("random")] }, undefined, [
    { on: { conversationOpened } },
  ]);
  // The resync needs the finished core, so it can only be put in afterwards.
  core.services = { ...core.services, resyncNow: createResync(core) };
  stops = [startReading(core), startCatchingUp(core)];
  // Lets promises and timers that are already due settle before the test begins.
  await vi.advanceTimersByTimeAsync(0);
});

afterEach(() => {
  for (const stop of stops) stop();
  // Ends what is still under way, so that no late answer or retry is applied to this core.
  core.guards.stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("what hangs off the messages loads with the first connection, and then with every opening", async () => {
  expect(opened()).toEqual([]);
  catchUp(core);
  await vi.advanceTimersByTimeAsync(5000);
  // The 5000 ms go past the wait for a slow connection as well, and still the conversation is told
  // of only once.
  expect(opened()).toEqual(["general"]);
  openConversation(core, "random", "channel");
  await vi.advanceTimersByTimeAsync(0);
  catchUp(core);
  // "random" comes twice: once for its opening, once for the new connection, during whose absence
  // it may have changed.
  expect(opened()).toEqual(["general", "random", "random"]);
});

test("a page that has listened since before it asked asks again only after a break", async () => {
  core.props = { ...core.props, earlySocket: { hasHeardAll: true } as EarlySocket };
  // Clears the counts first, so each result speaks of a single connection.
  const requests = async () => {
    vi.mocked(getBootstrap).mockClear();
    vi.mocked(listMessages).mockClear();
    catchUp(core);
    await vi.advanceTimersByTimeAsync(0);
    return [getBootstrap, listMessages].map((ask) => vi.mocked(ask).mock.calls.length > 0);
  };
  // Nothing is fetched again, yet the features still hear of the open conversation.
  expect([await requests(), opened()]).toEqual([[false, false], ["general"]]);
  expect(await requests()).toEqual([true, true]);
});

test("a record that could not be had at the start comes with a later connection, once", async () => {
  const settings = anAssistant();
  vi.mocked(getLocalAiSettings).mockRejectedValueOnce(new Error("offline")).mockResolvedValue(settings);
  for (let connection = 0; connection < 3; connection++) {
    catchUp(core);
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(core.state.team.aiSettings).toBe(settings);
  // One call fails and one succeeds; after that, further connections do not ask again.
  expect(getLocalAiSettings).toHaveBeenCalledTimes(2);
});

test("what was read while the server could not be told is told with the next connection", async () => {
  vi.mocked(markConversationRead).mockRejectedValueOnce(new Error("offline"));
  await markConversationSeen(core, "random", 7);
  openConversation(core, "general", "channel");
  // Drops the failed call from the record, so the next check can only be met by `catchUp`.
  vi.mocked(markConversationRead).mockClear();
  catchUp(core);
  // No time has passed since `catchUp`, so the request must go out within the call itself.
  expect(markConversationRead).toHaveBeenCalledWith("random", 7);
  await vi.advanceTimersByTimeAsync(0);
  vi.mocked(markConversationRead).mockClear();
  catchUp(core);
  expect(markConversationRead).not.toHaveBeenCalledWith("random", 7);
});

// No `catchUp` here: 2000 ms of waiting are enough.
test("it loads without a connection that takes long", async () => {
  await vi.advanceTimersByTimeAsync(2000);
  expect(opened()).toEqual(["general"]);
});
