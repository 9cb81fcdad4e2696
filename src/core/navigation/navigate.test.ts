import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../core";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../test-core";
import {
  applyFirstRoute,
  applyLocation,
  closeOverlayRoute,
  closeThread,
  navigate,
  openInfoPanelView,
  openThread,
  toggleActivityPanel,
  toggleAssistant,
} from "./navigate";
import { getOpenConversation, type ViewState } from "./view";

vi.mock("../neighbours", () => ({ neighbours: { AiAssistantPanel: () => null } }));

let core: Core;
let pushed: string[];

const address = () => location.pathname + location.search;
const open = () => getOpenConversation(core.state.view)?.id;

function start(path = "/channels/general") {
  core = createTestCore(
    { channels: [aChannel("random"), aChannel("general")], directMessages: [aDirectMessage("dm-1")] },
    path,
  );
  vi.spyOn(core.search, "close");
  pushed = [];
  const push = history.pushState;
  vi.stubGlobal("history", {
    ...history,
    pushState(...entry: Parameters<History["pushState"]>) {
      pushed.push(String(entry[2]));
      push.apply(history, entry);
    },
  });
}

beforeEach(() => start());
afterEach(() => vi.unstubAllGlobals());

test.each<[string, Partial<ViewState>]>([
  ["/dm/dm-1", { selectedChannelId: undefined, selectedDirectMessageId: "dm-1" }],
  ["/channels/new", { createChannel: true }],
  ["/dm/new", { newDirectMessage: true }],
  ["/channels/manage", { channelManagement: { channelId: "general" } }],
  ["/profile", { myPage: "profile" }],
  ["/mentions", { activityPanel: "mentions" }],
  ["/drafts", { drafts: true }],
  ["/mail?folder=1", { mail: { query: "?folder=1" } }],
])("%s opens what it names, and nothing else stays open", (path, opened) => {
  navigate(core, "/profile");
  navigate(core, path);
  expect(core.state.view).toMatchObject({ selectedChannelId: "general", myPage: undefined, ...opened });
  expect([address(), core.state.notices.error]).toEqual([path, undefined]);

  core.patch("view", { editingMessageId: "m1" });
  navigate(core, "/channels/random");
  const closed = Object.fromEntries(
    Object.keys(opened).map((name) => [name, expect.toBeOneOf([undefined, false])]),
  );
  expect(core.state.view).toMatchObject({
    ...closed,
    selectedChannelId: "random",
    editingMessageId: undefined,
  });
});

test.each([
  ["/channels/gone", "이 채널을 찾을 수 없거나 접근 권한이 없습니다."],
  ["/dm/gone", "이 다이렉트 메시지를 찾을 수 없습니다."],
  ["/admin_console", "시스템 콘솔 접근 권한이 없습니다."],
])("%s is refused, and the reader stays where they were", (path, error) => {
  navigate(core, path);
  expect([core.state.notices.error, open()]).toEqual([error, "general"]);
  navigate(core, "/channels/general");
  expect(core.state.notices.error).toBeUndefined();
});

test("going where one is leaves no step back, but closes what lies over it", () => {
  navigate(core, "/channels/general");
  core.patch("overlays", { statusDialog: true });
  core.patch("view", { newDirectMessage: true });
  navigate(core, "/channels/general");
  expect([pushed, core.state.overlays.statusDialog, core.state.view.newDirectMessage]).toEqual([
    [],
    false,
    false,
  ]);
});

test("an address that names nothing takes the one of the channel on screen", () => {
  start("/");
  applyFirstRoute(core);
  expect([address(), pushed]).toEqual(["/channels/general", []]);
});

test("a thread stands in the address, from where back and forward open and close it", () => {
  openThread(core, aMessage(5, { rootMessageId: "m1" }));
  expect([address(), core.state.view.threadRootId]).toEqual(["/channels/general?thread=m1", "m1"]);
  closeThread(core);
  expect([address(), core.state.view.threadRootId, pushed.length]).toEqual([
    "/channels/general",
    undefined,
    1,
  ]);

  history.replaceState(null, "", "/channels/general?thread=m1");
  applyLocation(core);
  expect(core.state.view.threadRootId).toBe("m1");
  history.replaceState(null, "", "/channels/general");
  applyLocation(core);
  expect(core.state.view.threadRootId).toBeUndefined();
});

test("closing a thread that a link opened keeps the reader at its message", () => {
  navigate(core, "/channels/general?message=m7&sequence=7&root=m1");
  closeThread(core);
  expect(address()).toBe("/channels/general?message=m7&sequence=7");
  expect(core.state.view.linkTarget).toMatchObject({ messageId: "m7", rootMessageId: undefined });
});

test("only one panel stands beside the conversation", () => {
  core.patch("team", {
    aiSettings: {
      enabled: true,
      channelSummariesEnabled: true,
      documentRagEnabled: true,
      provider: "openai",
      modelId: "model",
      maxContextMessages: 1000,
      maxContextBytes: 16_384,
      features: [{ featureKey: "assistant.ask", enabled: true }],
    },
  });
  const panels = () => {
    const { view, overlays, assistant } = core.state;
    return [
      view.activityPanel,
      view.threadRootId,
      overlays.info.open && "info",
      assistant.open && "assistant",
    ]
      .filter(Boolean)
      .join();
  };
  const steps = [
    () => toggleActivityPanel(core, "mentions"),
    () => openInfoPanelView(core, "members"),
    () => openThread(core, aMessage(1)),
    () => openInfoPanelView(core, "pins"),
    () => toggleActivityPanel(core, "saved-messages"),
    () => toggleAssistant(core),
    () => toggleAssistant(core),
  ];
  const seen = steps.map((step) => {
    step();
    return `${panels()} ${address()}`;
  });
  expect(seen).toEqual([
    "mentions /mentions",
    "info /channels/general",
    "m1 /channels/general?thread=m1",
    "info /channels/general",
    "saved-messages /saved",
    "assistant /channels/general",
    " /channels/general",
  ]);
  expect(core.search.close).toHaveBeenCalledTimes(6);
});

test("the way back from a panel or a dialog leads to the direct message on screen", () => {
  navigate(core, "/dm/dm-1");
  navigate(core, "/notifications");
  closeOverlayRoute(core);
  expect([address(), core.state.view.activityPanel, pushed]).toEqual([
    "/dm/dm-1",
    undefined,
    ["/dm/dm-1", "/notifications"],
  ]);
});
