/*
 * Checks opening and closing direct messages against a test core and a mocked server, looking at
 * the order of the list and at the address. Each test begins with `start`, which replaces the
 * shared `core` that the helpers read.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as api from "../../api/own-conversations";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { aChannel, aDirectMessage, createTestCore } from "../../core/test-core";
import { closeDirectMessage } from "./close-direct-message";
import { createDirectMessage } from "./direct-messages";

vi.mock("../../api/own-conversations");
vi.mock("../../ui/typing-ahead");

const server = vi.mocked(api);
let core: Core;

const directMessages = () => core.state.team.bootstrap.directMessages.map(({ id }) => id);
/**
 * Conversation and address are compared together, so that one cannot move without the other.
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

afterEach(() => {
  // Also drops answers that were queued but not used, which could otherwise reach the next test.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a direct message that is there already moves to the top; of two, the one asked for last opens", async () => {
  start("/channels/general");
  navigate(core, "/drafts");
  // Replaced as soon as the promise below is built, because its executor runs at once; calling it
  // later lets the first request finish after the second.
  let answer = () => {};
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
  // From dm-1, dm-2 the second request makes dm-2, dm-1, and the late first answer puts dm-3 in
  // front. It changes the list, but the view stays on dm-2.
  expect(directMessages()).toEqual(["dm-3", "dm-2", "dm-1"]);
  expect([place(), core.state.view.route.kind]).toEqual([["dm-2", "/dm/dm-2"], "direct-message"]);
});

// The cases follow the order of preference after closing dm-1: a channel, then the direct message
// that is left, then the bare root.
test.each([
  ["the first channel", ["general"], ["dm-1", "dm-2"], "/channels/general"],
  ["another direct message", [], ["dm-1", "dm-2"], "/dm/dm-2"],
  ["nothing", [], ["dm-1"], "/"],
])("closing a direct message leads to %s", async (_, channelIds, directIds, path) => {
  start("/dm/dm-1", channelIds, directIds);
  await closeDirectMessage(core);
  expect([location.pathname, directMessages()]).toEqual([path, directIds.slice(1)]);

  // Starts again with a server that refuses once: neither the address nor the list may change.
  start("/dm/dm-1");
  server.hideDirectMessage.mockRejectedValueOnce(new Error("refused"));
  await closeDirectMessage(core);
  expect([location.pathname, directMessages()]).toEqual(["/dm/dm-1", ["dm-1", "dm-2"]]);
});
