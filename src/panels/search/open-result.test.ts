import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { reopenDirectMessage } from "../../api/own-conversations";
import type { Core } from "../../core/core";
import { closePanel, openFoundMessage, openThread } from "../../core/navigation/navigate";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../../core/test-core";
import { openSearchResult } from "./open-result";
import { isSearchOpen, openSearch } from "./search";

vi.mock("../../api/own-conversations");
vi.mock("../../ui/typing-ahead");

let core: Core;

const inHidden = {
  type: "message",
  conversation: { id: "hidden", displayName: "이하은", kind: "direct" },
  message: aMessage(7, { channelId: "hidden" }),
} as const;

beforeEach(() => {
  core = createTestCore({ channels: [aChannel("general"), aChannel("random")] });
});
afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a message of a hidden conversation opens there, once the conversation is back", async () => {
  vi.mocked(reopenDirectMessage).mockResolvedValue(aDirectMessage("hidden"));
  await openSearchResult(core, inHidden);
  expect(location.pathname).toBe("/dm/hidden");
  expect(core.state.view).toMatchObject({
    conversation: { id: "hidden" },
    target: { message: { id: inHidden.message.id } },
    highlightId: inHidden.message.id,
  });
  expect(core.state.team.bootstrap.directMessages).toHaveLength(1);
});

test("a conversation that cannot be brought back leaves everything as it is", async () => {
  vi.mocked(reopenDirectMessage).mockRejectedValue(new Error("offline"));
  const { view } = core.state;
  await openSearchResult(core, inHidden);
  expect([core.state.view, core.state.feedback.error]).toEqual([
    view,
    "다이렉트 메시지를 다시 열지 못했습니다.",
  ]);
});

test("on a phone the results make way for what was chosen", async () => {
  vi.stubGlobal("matchMedia", () => ({ matches: true }));
  openSearch(core);
  core.patch("view", { highlightId: "m1" });
  const { id, name, displayName, visibility } = aChannel("random");
  await openSearchResult(core, { type: "channel", channel: { id, name, displayName, visibility } });
  expect([location.pathname, core.state.view.panel, core.state.view.highlightId]).toEqual([
    "/channels/random",
    undefined,
    undefined,
  ]);
});

test("the search goes on while its panel is open or waits under a thread that it has found", () => {
  openThread(core, aMessage(1));
  openSearch(core);
  expect([core.state.view.panel, isSearchOpen(core.state.view)]).toEqual([{ name: "search" }, true]);
  openFoundMessage(core, aMessage(5, { rootMessageId: "m1" }));
  expect([core.state.view.panel?.name, isSearchOpen(core.state.view)]).toEqual(["thread", true]);
  closePanel(core);
  expect(core.state.view.panel?.name).toBe("search");
  // Whoever searches again sees what is found, without closing the thread first.
  openFoundMessage(core, aMessage(5, { rootMessageId: "m1" }));
  openSearch(core);
  expect(core.state.view.panel).toEqual({ name: "search" });
  openThread(core, aMessage(1));
  expect(isSearchOpen(core.state.view)).toBe(false);
});
