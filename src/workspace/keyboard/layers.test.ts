/*
 * Checks the order of the layers over a conversation and that Escape takes away the topmost. One
 * table pairs each layer's name with what opens it, and two tests run through it: one piles the
 * layers up, the other opens each by itself. The rest cover the presses that Escape must ignore
 * and the way back from the console. Every test starts from a new core and a stubbed document.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../../core/core";
import { navigate, openThread } from "../../core/navigation/navigate";
import type { OverlayState } from "../../core/navigation/overlays";
import { aMessage, createTestCore } from "../../core/test-core";
import { getTopmostOverlay, handleEscape, type LayerName } from "./layers";

let core: Core;
/**
 * Read by the stub at each query, so a test can bring up a modal dialog and take it away between
 * two presses.
 */
let modal: object | null;

/** Tells whether the key press was used. */
const press = (change: Partial<KeyboardEvent> = {}) => {
  // A new spy for each press, so the answer tells of this press alone.
  const preventDefault = vi.fn();
  handleEscape(core, {
    key: "Escape",
    defaultPrevented: false,
    isComposing: false,
    preventDefault,
    ...change,
  });
  return preventDefault.mock.calls.length > 0;
};

beforeEach(() => {
  core = createTestCore();
  modal = null;
  // Replaces the whole document, which then offers nothing but this query.
  vi.stubGlobal("document", { querySelector: () => modal });
});
afterEach(() => vi.unstubAllGlobals());

/**
 * Returns a function instead of patching at once: the table is built while the module loads,
 * before beforeEach has made a core. The core is looked up when the function runs, so each test
 * changes its own.
 */
const overlay = (change: Partial<OverlayState>) => () => core.patch("overlays", change);
/**
 * Serves both the online document and the attachment preview in the table below.
 */
const attachment = {
  id: "a",
  fileName: "a",
  contentType: "a/a",
  sizeBytes: 1,
  url: "/a",
  securityScanStatus: "clean",
} as const;
/**
 * Only completes the state of the profile popover; no test looks at the position.
 */
const anchor = { left: 0, top: 0 };

/** The lowest layer first, each with what opens it. */
const layers: [LayerName, () => void][] = [
  ["channel-info", overlay({ info: { open: true, view: "info" } })],
  ["search-panel", () => core.search.setOpen(true)],
  ["thread", () => core.patch("view", { threadRootId: "m1" })],
  ["message-menu", overlay({ messageMenuKey: "timeline:m1" })],
  ["channel-menu", overlay({ channelMenu: true })],
  ["mobile-sidebar", overlay({ mobileSidebar: true })],
  ["mobile-conversation-menu", overlay({ mobileConversationMenu: true })],
  ["route-dialog", () => core.patch("view", { myPage: "profile" })],
  ["activity-panel", () => core.patch("view", { activityPanel: "mentions" })],
  ["public-profile", overlay({ profilePopover: { status: "loading", userId: "u", anchor } })],
  ["custom-emoji", overlay({ customEmoji: true })],
  ["status-dialog", overlay({ statusDialog: true })],
  ["channel-edit", overlay({ channelEdit: "header" })],
  ["channel-confirm", overlay({ channelConfirm: "archive" })],
  ["system-console", () => core.patch("view", { console: "groups" })],
  ["browse-channels", overlay({ browseChannels: true })],
  ["create-category", overlay({ createCategory: true })],
  ["move-category", overlay({ moveCategory: true })],
  ["pending-delete", overlay({ deletingMessage: aMessage(1) })],
  ["team-invitations", overlay({ teamInvitations: true })],
  ["desktop-downloads", overlay({ desktopDownloads: true })],
  [
    "collabora-document",
    overlay({
      onlineDocument: {
        attachment,
        permission: "view",
        session: undefined,
        versions: [],
        loading: true,
        error: undefined,
      },
    }),
  ],
  ["attachment-preview", overlay({ attachmentPreview: attachment })],
  ["image-preview", overlay({ imagePreview: { items: [], initialIndex: 0 } })],
  ["forwarding-message", overlay({ forwardingMessage: aMessage(1) })],
  ["keyboard-shortcuts", overlay({ keyboardShortcuts: true })],
  ["quick-switcher", overlay({ quickSwitcher: true })],
];

// Nothing is closed between the turns. When the third one opens the thread, the channel info and
// the search panel are still open, and the thread has to win over both. The order of the table is
// therefore what is tested, and a new layer must be entered at its true height.
test("a layer lies over all those that come before it", () => {
  for (const [name, open] of layers) {
    open();
    expect(getTopmostOverlay(core)).toBe(name);
  }
});

// Each row gets a fresh core, so its layer is the only one open.
test.each(layers)("Escape closes %s and nothing after it", (_, open) => {
  open();
  // The first press closes the layer and is used. The second finds nothing to close and is not, so
  // the key keeps its ordinary effect. No layer is left at the end.
  expect([press(), press(), getTopmostOverlay(core)]).toEqual([true, false, undefined]);
});

test("Escape belongs to whoever has used it, to a modal dialog and to the input method", () => {
  // Gives Escape something to close, so that a press which is wrongly accepted would show.
  openThread(core, aMessage(1));
  press({ defaultPrevented: true });
  press({ isComposing: true });
  press({ key: "Enter" });
  // From here on an ordinary Escape has to be ignored too, because a modal dialog is there.
  modal = {};
  press();
  expect(getTopmostOverlay(core)).toBe("thread");
  modal = null;
  // The same press works once the modal dialog is gone, which shows that the thread could have
  // been closed all along. Its trace in the address goes with it.
  expect([press(), getTopmostOverlay(core), location.search]).toEqual([true, undefined, ""]);
});

test("Escape leads from the console back to the conversation", () => {
  // Takes the place of the core from beforeEach, this time with a user group to manage.
  core = createTestCore({ managedUserGroupIds: ["group"] });
  vi.stubGlobal("document", { querySelector: () => null });
  navigate(core, "/admin_console/user_management/groups");
  // Navigating is enough to open the console; no overlay is patched here.
  expect(getTopmostOverlay(core)).toBe("system-console");
  press();
  // The console has an address of its own, so closing it has to change the path and not just the
  // state.
  expect(location.pathname).toBe("/channels/general");
});
