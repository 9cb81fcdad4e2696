/*
 * Checks in which order Escape closes what lies over a conversation, and when it leaves the key
 * alone. The tests open things through the real navigation functions on a test core, press the key
 * through a fake event and compare what remains open. The document is a stub, so a modal dialog is
 * merely whatever the variable modal holds.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { navigate, openPanel, openThread, toggleMenu } from "../../core/navigation/navigate";
import { aMessage, createTestCore } from "../../core/test-core";
import { handleEscape } from "./escape";

const Dialog = () => null;
const Other = () => null;
const Settings = () => null;

let core: Core;
/**
 * What the stubbed querySelector returns; null stands for no modal dialog.
 */
let modal: object | null;

/** Tells whether the key press was used. */
const press = (change: Partial<KeyboardEvent> = {}) => {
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

/**
 * Names what is open, the lowest first. Dialogs all read as "dialog", so their number shows but
 * not which they are.
 */
const open = () => {
  const { panel, dialogs, menu, route } = core.state.view;
  return [panel?.name, menu, route.kind === "my-page" && "settings", ...dialogs.map(() => "dialog")]
    .filter(Boolean)
    .join(", ");
};

beforeEach(() => {
  // Gives the settings route the place "dialog", which closeTopmost looks up before it returns to
  // the conversation.
  const screens = { "my-page": { place: "dialog", Screen: Settings } } as const;
  core = createTestCore({}, "/channels/general", [{ screens }]);
  modal = null;
  vi.stubGlobal("document", {
    getElementById: () => null,
    querySelector: () => modal,
    querySelectorAll: () => [],
  });
});
afterEach(() => vi.unstubAllGlobals());

test("Escape closes what was opened last, one thing at a time", () => {
  openPanel(core, { name: "info" });
  toggleMenu(core, "more:timeline:m1");
  navigate(core, "/profile");
  openDialog(core, Dialog, {});
  openDialog(core, Other, {});
  openDialog(core, Other, {});
  // Three calls of openDialog leave two dialogs, as Other was asked for twice, and the menu is
  // gone after navigating. Four presses then close something; the fifth closes nothing and ends
  // the loop.
  const seen = [open()];
  while (press()) seen.push(open());
  expect(seen).toEqual([
    "info, settings, dialog, dialog",
    "info, settings, dialog",
    "info, settings",
    "info",
    "",
  ]);
  expect(location.pathname).toBe("/channels/general");
});

test("Escape closes a message's menu before the thread beside it", () => {
  openThread(core, aMessage(1));
  toggleMenu(core, "more:thread:m1");
  // The elements are evaluated from left to right, so each open() tells the state after the press
  // before it.
  expect([press(), open(), press(), open(), location.search]).toEqual([true, "thread", true, "", ""]);
});

test("Escape belongs to whoever has used it, to a modal dialog and to the input method", () => {
  openThread(core, aMessage(1));
  press({ defaultPrevented: true });
  press({ isComposing: true });
  press({ key: "Enter" });
  modal = {};
  press();
  expect(open()).toBe("thread");
});
