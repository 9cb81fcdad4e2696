/*
 * Checks how creating, saving, leaving and taking in a channel change the team state and the place
 * on screen. The API modules are mocked: a test sets the server's answer, calls a function of
 * channels.ts with the shared core, then reads the channel list, the open conversation or the
 * path. A fresh core at /channels/new is built before a test, and those that need an open channel
 * call start again. Lost or refused answers are played by rejected mocks, with getBootstrap
 * telling what the server holds.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getBootstrap } from "../../api/bootstrap";
import * as api from "../../api/conversations";
import { HttpError } from "../../api/request";
import type { Channel } from "../../contracts/conversations";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { changeConversation } from "../../core/team/team";
import { aChannel, aDirectMessage, createTestCore } from "../../core/test-core";
import { applyChannelChange, createChannel, leaveChannel, saveChannelDetails } from "./channels";

vi.mock("../../api/conversations");
vi.mock("../../api/bootstrap");
vi.mock("../../ui/typing-ahead");

const server = vi.mocked(api);
let core: Core;

const channels = () => core.state.team.bootstrap.channels.map(({ id }) => id);
/**
 * Conversation and path are read together, so that a test notices when one moves without the
 * other.
 */
const place = () => [core.state.view.conversation?.id, location.pathname];

function start(path: string) {
  const channelIds = ["general", "random"];
  core = createTestCore(
    { channels: channelIds.map((id) => aChannel(id)), directMessages: [aDirectMessage("dm-1")] },
    path,
  );
}

beforeEach(() => {
  start("/channels/new");
  // leaveChannel asks through confirm and returns early on a no, so the person agrees here.
  vi.stubGlobal("confirm", () => true);
});

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a new channel stands among the others by its name, and opens", async () => {
  server.createTeamChannel.mockResolvedValue(aChannel("planning"));
  await createChannel(core, { name: "planning", displayName: "planning", visibility: "public" });
  expect(channels()).toEqual(["general", "planning", "random"]);
  expect([place(), core.state.view.route.kind]).toEqual([["planning", "/channels/planning"], "channel"]);
});

test.each([
  ["public", ["general", "planning", "random"]],
  ["private", ["general", "random"]],
] as const)(
  "after a lost answer a public channel is there for whoever wants a %s one",
  async (visibility, left) => {
    // The bootstrap offers a "planning" channel that the core does not know yet. It counts as the
    // one just made if name, display name and visibility agree with the request: the public
    // request takes it in, the private one rejects and leaves general and random.
    server.createTeamChannel.mockRejectedValue(new HttpError(409, "CHANNEL_NAME_EXISTS", ""));
    const made = createTestCore({
      channels: [aChannel("general"), aChannel("planning"), aChannel("random")],
    });
    vi.mocked(getBootstrap).mockResolvedValue(made.state.team.bootstrap);
    const request = { name: "planning", displayName: "planning", visibility };
    await createChannel(core, request).catch(() => {});
    expect(channels()).toEqual(left);
  },
);

test("a new purpose leaves the name that somebody has given the channel meanwhile", async () => {
  start("/channels/general");
  // asOpened is the channel as the person found it; stored is what the server holds by now, under
  // another display name.
  const asOpened = aChannel("general");
  const stored = aChannel("general", { displayName: "Everybody" });
  server.updateChannel.mockImplementation(async (_, changes) => ({
    channel: { ...stored, ...changes },
    members: [],
    availableUsers: [],
  }));
  await saveChannelDetails(core, asOpened, { name: "general", purpose: "For all" });
  // Changes are measured against asOpened, which still has its old purpose. This save finds no
  // difference and sends nothing, so two saves leave one recorded call.
  await saveChannelDetails(core, asOpened, { purpose: "" });
  expect(server.updateChannel.mock.calls).toEqual([["general", { purpose: "For all" }]]);
  expect(core.state.team.bootstrap.channels.find(({ id }) => id === "general")).toMatchObject({
    displayName: "Everybody",
    purpose: "For all",
  });
});

test("whoever leaves a channel keeps what has happened in the others, and where they have gone meanwhile", async () => {
  start("/channels/general");
  // While the request is under way, random gets unread messages and the person opens a direct
  // message. Leaving must build on the state after the answer, or it would undo both.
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
  // The code of the refusal, not its status, picks the text about the last manager; channel and
  // path stay as they were.
  server.deleteChannelMembership.mockRejectedValueOnce(new HttpError(409, "CHANNEL_REQUIRES_MANAGER", ""));
  await leaveChannel(core);
  expect([core.state.feedback.error, ...place()]).toEqual([
    "마지막 관리자는 채널에서 나갈 수 없습니다.",
    "random",
    "/channels/random",
  ]);
});

test.each([
  ["left", ["random"], "random"],
  ["not left", ["general", "random"], "general"],
])("after a lost answer a channel is %s as the server has it", async (_, left, open) => {
  start("/channels/general");
  const channels = left.map((id) => aChannel(id));
  // This list settles what the lost answer meant: without general the leaving has worked, with
  // general the error is shown and the channel stays open.
  vi.mocked(getBootstrap).mockResolvedValue({ ...core.state.team.bootstrap, channels });
  server.deleteChannelMembership.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  await leaveChannel(core);
  expect([place()[0], core.state.feedback.error]).toEqual([
    open,
    open === "general" ? "채널에서 나가지 못했습니다." : undefined,
  ]);
});

test.each<[string, Partial<Channel>, boolean, string[], string]>([
  ["keeps its counts", { header: "new" }, false, ["random", "general"], "general"],
  ["stays where archived ones are listed", { archivedAt: "now" }, true, ["random", "general"], "general"],
  ["goes where they are not", { archivedAt: "now" }, false, ["random"], "random"],
])("a changed channel %s", (_, change, allowArchivedChannelView, expected, selected) => {
  start("/channels/general");
  // The counts 9 and 2 are set on the known channel alone, so they survive only if taking in the
  // answer carries them over.
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: {
      ...changeConversation(bootstrap, "general", () => ({ lastSequence: 9, unreadCount: 2 })),
      teamUserSettings: { ...bootstrap.teamUserSettings, allowArchivedChannelView },
    },
  }));
  applyChannelChange(core, { channel: aChannel("general", change) });
  expect([channels(), core.state.view.conversation?.id]).toEqual([expected, selected]);
  const channel = core.state.team.bootstrap.channels.find(({ id }) => id === "general");
  // In the third case the channel has left the list and there is nothing to compare.
  if (channel) expect(channel).toMatchObject({ ...change, lastSequence: 9, unreadCount: 2 });
});
