/*
 * Runs the actions on channels and direct messages against a mocked API and checks the lists, the
 * open conversation and the address together. Each test works on a core built by start, which sets
 * the lists and the path it begins from. Several tests hold an answer back or change the state
 * while a request is under way, to show that the outcome rests on the state at the time of the
 * answer.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { Channel } from "../../contracts/conversations";
import type { Core } from "../core";
import { navigate } from "../navigation/navigate";
import { aChannel, aDirectMessage, createTestCore } from "../test-core";
import {
  applyChannelChange,
  closeDirectMessage,
  createChannel,
  createDirectMessage,
  leaveChannel,
} from "./conversations";
import { changeConversation } from "./team";

vi.mock("../../api/conversations");

const server = vi.mocked(api);
let core: Core;

/**
 * These helpers read core at each call, so they follow the new one that start puts in its place.
 */
const channels = () => core.state.team.bootstrap.channels.map(({ id }) => id);
const directMessages = () => core.state.team.bootstrap.directMessages.map(({ id }) => id);
/**
 * Pairs the state with the address bar, so that a test fails when one moves without the other.
 */
const place = () => [core.state.view.conversation?.id, location.pathname];

function start(path: string, channelIds = ["general", "random"], directIds = ["dm-1", "dm-2"]) {
  core = createTestCore(
    {
      channels: channelIds.map((id) => aChannel(id)),
      directMessages: directIds.map((id) => aDirectMessage(id)),
    },
    path,
  );
}

beforeEach(() => {
  start("/channels/new");
  vi.stubGlobal("confirm", () => true);
});

afterEach(() => {
  // Without the reset, an implementation that one test gives a mock would still answer in the
  // next.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a new channel stands among the others by its name, and opens", async () => {
  server.createTeamChannel.mockResolvedValue(aChannel("planning"));
  await createChannel(core, { name: "planning", displayName: "planning", visibility: "public" });
  expect(channels()).toEqual(["general", "planning", "random"]);
  expect([place(), core.state.view.route.kind]).toEqual([["planning", "/channels/planning"], "channel"]);
});

test("a direct message that is there already moves to the top; of two, the one asked for last opens", async () => {
  navigate(core, "/drafts");
  let answer = () => {};
  // The first request stays open until answer is called, while the second is answered at once. So
  // dm-2 moves above dm-1, then dm-3 lands above both, and the screen stays with dm-2.
  server.createDirectConversation
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answer = () => resolve(aDirectMessage("dm-3"));
      }),
    )
    .mockResolvedValueOnce(aDirectMessage("dm-2"));
  const first = createDirectMessage(core, { participantUserIds: ["a"] });
  await createDirectMessage(core, { participantUserIds: ["b"] });
  answer();
  await first;
  expect(directMessages()).toEqual(["dm-3", "dm-2", "dm-1"]);
  expect([place(), core.state.view.route.kind]).toEqual([["dm-2", "/dm/dm-2"], "direct-message"]);
});

test.each([
  ["the first channel", ["general"], ["dm-1", "dm-2"], "/channels/general"],
  ["another direct message", [], ["dm-1", "dm-2"], "/dm/dm-2"],
  ["nothing", [], ["dm-1"], "/"],
])("closing a direct message leads to %s", async (_, channelIds, directIds, path) => {
  start("/dm/dm-1", channelIds, directIds);
  await closeDirectMessage(core);
  expect([location.pathname, directMessages()]).toEqual([path, directIds.slice(1)]);

  // The second half starts afresh with both lists filled: a refused request must leave the list
  // and the address as they were.
  start("/dm/dm-1");
  server.hideDirectMessage.mockRejectedValueOnce(new Error("refused"));
  await closeDirectMessage(core);
  expect([location.pathname, directMessages()]).toEqual(["/dm/dm-1", ["dm-1", "dm-2"]]);
});

test("whoever leaves a channel keeps what has happened in the others, and where they have gone meanwhile", async () => {
  start("/channels/general");
  // While the request is under way, random gets four unread messages and the person moves to dm-1.
  // Neither may be undone when general is taken off the list.
  server.deleteChannelMembership.mockImplementation(async () => {
    core.patch("team", ({ bootstrap }) => ({
      bootstrap: changeConversation(bootstrap, "random", () => ({ unreadCount: 4 })),
    }));
    navigate(core, "/dm/dm-1");
  });
  await leaveChannel(core);
  expect(core.state.team.bootstrap.channels).toEqual([aChannel("random", { unreadCount: 4 })]);
  expect(place()).toEqual(["dm-1", "/dm/dm-1"]);

  navigate(core, "/channels/random");
  // The single rejection goes before the standing implementation, which would otherwise move to
  // dm-1 again.
  server.deleteChannelMembership.mockRejectedValueOnce(new HttpError(409, "CHANNEL_REQUIRES_MANAGER", ""));
  await leaveChannel(core);
  expect([core.state.feedback.error, ...place()]).toEqual([
    "마지막 관리자는 채널에서 나갈 수 없습니다.",
    "random",
    "/channels/random",
  ]);
});

// The columns are the change, whether archived channels may be viewed, the channels left in order,
// and the one open at the end.
test.each<[string, Partial<Channel>, boolean, string[], string]>([
  ["keeps its counts", { header: "new" }, false, ["random", "general"], "general"],
  ["stays where archived ones are listed", { archivedAt: "now" }, true, ["random", "general"], "general"],
  ["goes where they are not", { archivedAt: "now" }, false, ["random"], "random"],
])("a changed channel %s", (_, change, allowArchivedChannelView, expected, selected) => {
  start("/channels/general");
  // The channel applied below is built without naming these counts, so finding 9 and 2 afterwards
  // shows that they were kept from the state.
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: {
      ...changeConversation(bootstrap, "general", () => ({ lastSequence: 9, unreadCount: 2 })),
      teamUserSettings: { ...bootstrap.teamUserSettings, allowArchivedChannelView },
    },
  }));
  applyChannelChange(core, { channel: aChannel("general", change) });
  expect([channels(), core.state.view.conversation?.id]).toEqual([expected, selected]);
  const channel = core.state.team.bootstrap.channels.find(({ id }) => id === "general");
  // In the last row general has left the list, so there are no counts to compare.
  if (channel) expect(channel).toMatchObject({ ...change, lastSequence: 9, unreadCount: 2 });
});
