import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { listPolls } from "../../api/polls";
import type { Core } from "../core";
import { startReading } from "../messages/open";
import { openConversation } from "../navigation/navigate";
import { aChannel, createTestCore } from "../test-core";
import { catchUp, startCatchingUp } from "./catch-up";
import { createResync } from "./resync";

vi.mock("../../api/drawing-quiz");
vi.mock("../../api/polls");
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

const askedPolls = () => vi.mocked(listPolls).mock.calls.map(([conversationId]) => conversationId);

beforeEach(async () => {
  vi.useFakeTimers();
  core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
  core.services = { ...core.services, resyncNow: createResync(core) };
  stops = [startReading(core), startCatchingUp(core)];
  await vi.advanceTimersByTimeAsync(0);
});

afterEach(() => {
  for (const stop of stops) stop();
  core.guards.stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("what hangs off the messages loads with the first connection, and then with every opening", async () => {
  expect(askedPolls()).toEqual([]);
  catchUp(core);
  await vi.advanceTimersByTimeAsync(5000);
  expect(askedPolls()).toEqual(["general"]);
  openConversation(core, "random", "channel");
  await vi.advanceTimersByTimeAsync(0);
  catchUp(core);
  expect(askedPolls()).toEqual(["general", "random", "random"]);
});

test("it loads without a connection that takes long", async () => {
  await vi.advanceTimersByTimeAsync(2000);
  expect(askedPolls()).toEqual(["general"]);
});
