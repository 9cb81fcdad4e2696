import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../core";
import { openFirstAddress } from "../team/links";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../test-core";
import { openDialog, openTeamDialog } from "./dialogs";
import {
  closePanel,
  followHistory,
  navigate,
  openConversation,
  openPanel,
  openThread,
  returnToConversation,
  toggleAddressedPanel,
  togglePanel,
  toggleStandingPanel,
} from "./navigate";
import {
  getOpenConversation,
  getShownPanelName,
  getThreadRootId,
  isStandingPanelShown,
  type ViewState,
} from "./view";

let core: Core;
let pushed: string[];

const address = () => location.pathname + location.search;
const open = () => getOpenConversation(core.state.view)?.id;

function start(path = "/channels/general") {
  core = createTestCore(
    { channels: [aChannel("random"), aChannel("general")], directMessages: [aDirectMessage("dm-1")] },
    path,
  );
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
  ["/dm/dm-1", { conversation: { id: "dm-1", kind: "direct" } }],
  ["/channels/new", { route: { kind: "channel-create" } }],
  ["/dm/new", { route: { kind: "direct-message-create" } }],
  ["/channels/manage", { route: { kind: "channel-management", channelId: null } }],
  ["/profile", { route: { kind: "my-page", section: "profile" } }],
  ["/mentions", { route: { kind: "mentions" }, panel: { name: "mentions" } }],
  ["/drafts", { route: { kind: "drafts" } }],
  ["/mail?folder=1", { route: { kind: "mail" }, query: "?folder=1" }],
])("%s opens what it names in one step, and nothing else stays open", (path, opened) => {
  navigate(core, "/settings/language");
  const changed = vi.fn();
  core.store.subscribe(({ view }, before) => {
    if (view !== before.view) changed();
  });
  navigate(core, path);
  expect(core.state.view).toMatchObject({ conversation: { id: "general" }, panel: undefined, ...opened });
  expect([address(), core.state.feedback.error, changed.mock.calls.length]).toEqual([path, undefined, 1]);

  core.patch("view", { editingMessageId: "m1" });
  navigate(core, "/channels/random");
  expect(core.state.view).toMatchObject({
    route: { kind: "channel" },
    conversation: { id: "random", kind: "channel" },
    panel: undefined,
    editingMessageId: undefined,
  });
});

test.each([
  ["/channels/gone", "이 채널을 찾을 수 없거나 접근 권한이 없습니다."],
  ["/channels/gone?message=m5&sequence=5&root=m1", "이 채널을 찾을 수 없거나 접근 권한이 없습니다."],
  ["/dm/gone", "이 다이렉트 메시지를 찾을 수 없습니다."],
  ["/admin_console", "시스템 콘솔 접근 권한이 없습니다."],
])("%s is refused, and the reader stays where they were", (path, error) => {
  navigate(core, path);
  expect([core.state.feedback.error, open()]).toEqual([error, "general"]);
  expect(core.state.view).toMatchObject({ target: undefined, highlightId: undefined, panel: undefined });
  navigate(core, "/channels/general");
  expect(core.state.feedback.error).toBeUndefined();
});

test("what fails after its conversation was left is told with its name", async () => {
  const failure = "채널 설정을 변경하지 못했습니다.";
  const change = () => core.attemptIn("general", failure, () => Promise.reject(new Error()));
  await change();
  expect(core.state.feedback.error).toBe(failure);
  const late = change();
  navigate(core, "/channels/random");
  await late;
  expect(core.state.feedback.error).toBe(`general · ${failure}`);
});

test("a failure goes with the next success, unless it came after that was pressed", async () => {
  const failure = "메시지 반응을 변경하지 못했습니다.";
  const error = () => core.state.feedback.error;
  let succeed = () => {};
  const pressedBefore = core.attemptIn(
    "general",
    failure,
    () => new Promise((resolve) => (succeed = resolve)),
  );
  await core.attemptIn("general", failure, () => Promise.reject(new Error()));
  succeed();
  await pressedBefore;
  expect(error()).toBe(failure);
  await core.attemptIn("general", failure, async () => {});
  expect(error()).toBeUndefined();
});

test("a dialog goes with the conversation that it was opened in, and one about the team stays", () => {
  const [Question, Status] = [() => null, () => null];
  openDialog(core, Question, {});
  openTeamDialog(core, Status, {});
  navigate(core, "/channels/general?thread=m1");
  expect(core.state.view.dialogs).toHaveLength(2);
  navigate(core, "/channels/random");
  expect(core.state.view.dialogs.map(({ Dialog }) => Dialog)).toEqual([Status]);
});

test.each(["/dm/gone", "/channels/gone"])(
  "who comes for %s finds no other conversation in its place",
  (path) => {
    start(path);
    expect(open()).toBeUndefined();
  },
);

test("going where one is leaves no step back, but closes the menu over it", () => {
  navigate(core, "/channels/general");
  core.patch("view", { menu: "conversation" });
  navigate(core, "/channels/general");
  expect([pushed, core.state.view.menu]).toEqual([[], undefined]);
});

test("an address that names nothing takes the one of the channel on screen", () => {
  start("/");
  openFirstAddress(core);
  expect([address(), pushed]).toEqual(["/channels/general", []]);
});

test("a thread stands in the address, from where back and forward open and close it", () => {
  const threadRoot = () => getThreadRootId(core.state.view);
  openThread(core, aMessage(5, { rootMessageId: "m1" }));
  expect([address(), threadRoot()]).toEqual(["/channels/general?thread=m1", "m1"]);
  closePanel(core);
  expect([address(), threadRoot(), pushed.length]).toEqual(["/channels/general", undefined, 1]);
  // A browser that cannot keep to its entry gets this address anew after a step back.
  expect(core.state.view.query).toBe("");

  history.replaceState(null, "", "/channels/general?thread=m1");
  followHistory(core);
  expect(threadRoot()).toBe("m1");
  history.replaceState(null, "", "/channels/general");
  followHistory(core);
  expect(threadRoot()).toBeUndefined();
});

test.each([
  ["with its thread", () => openThread(core, aMessage(1)), undefined],
  ["not with another panel", () => openPanel(core, { name: "info" }), "m1"],
])("an edit ends %s, and goes on in no other composer", (_, open, edited) => {
  open();
  core.patch("view", { editingMessageId: "m1" });
  closePanel(core);
  expect(core.state.view.editingMessageId).toBe(edited);
});

test("closing a thread that a link opened keeps the reader at its message", () => {
  navigate(core, "/channels/general?message=m7&sequence=7&root=m1");
  const { target } = core.state.view;
  closePanel(core);
  expect(address()).toBe("/channels/general?message=m7&sequence=7");
  expect([target?.messageId, core.state.view.target]).toEqual(["m7", target]);
});

test("a standing panel comes to the front, and makes way for drafts and mail", () => {
  const toggle = () => toggleStandingPanel(core, "assistant");
  const steps = [
    () => openThread(core, aMessage(1)),
    toggle,
    () => navigate(core, "/mail"),
    () => navigate(core, "/drafts"),
    () => returnToConversation(core),
    toggle,
  ];
  const seen = steps.map((step) => {
    step();
    return [getShownPanelName(core.state.view), isStandingPanelShown(core.state.view)];
  });
  expect(seen).toEqual([
    ["thread", false],
    ["assistant", true],
    [undefined, true],
    [undefined, false],
    ["assistant", true],
    [undefined, false],
  ]);
});

test("a standing panel that is closed beside the mail keeps what waits in it beside the conversation", () => {
  toggleStandingPanel(core, "assistant");
  navigate(core, "/mail");
  toggleStandingPanel(core, "assistant");
  returnToConversation(core);
  expect(getShownPanelName(core.state.view)).toBeUndefined();
  expect(core.state.view.asidePanel).toBe("assistant");
});

test("only one panel stands beside the conversation, and a standing one comes back after it", () => {
  core.patch("view", { standingPanel: "assistant" });
  const steps = [
    () => toggleAddressedPanel(core, "/mentions"),
    () => openPanel(core, { name: "info" }),
    () => openThread(core, aMessage(1)),
    () => openPanel(core, { name: "info" }),
    () => toggleAddressedPanel(core, "/saved"),
    () => toggleAddressedPanel(core, "/mentions"),
    () => toggleAddressedPanel(core, "/mentions"),
    () => togglePanel(core, { name: "search" }),
    () => navigate(core, "/channels/random"),
    () => togglePanel(core, { name: "search" }),
  ];
  const seen = steps.map((step) => {
    step();
    return `${getShownPanelName(core.state.view)} ${address()}`;
  });
  expect(seen).toEqual([
    "mentions /mentions",
    "info /channels/general",
    "thread /channels/general?thread=m1",
    "info /channels/general",
    "saved-messages /saved",
    "mentions /mentions",
    "assistant /channels/general",
    "search /channels/general",
    "search /channels/random",
    "assistant /channels/random",
  ]);
});

test("on a phone the panel that covers the conversation goes when one is chosen, also the open one", () => {
  vi.stubGlobal("matchMedia", () => ({ matches: true }));
  openPanel(core, { name: "info" });
  navigate(core, "/profile");
  expect(core.state.view.panel?.name).toBe("info");
  navigate(core, "/channels/random");
  expect(core.state.view.panel).toBeUndefined();
  openPanel(core, { name: "info" });
  openConversation(core, "random", "channel");
  expect(core.state.view.panel).toBeUndefined();
});

test("the way back from a panel or a dialog leads to the direct message on screen", () => {
  navigate(core, "/dm/dm-1");
  navigate(core, "/notifications");
  returnToConversation(core);
  expect([address(), core.state.view.panel, pushed]).toEqual([
    "/dm/dm-1",
    undefined,
    ["/dm/dm-1", "/notifications"],
  ]);
});
