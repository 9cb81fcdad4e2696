/*
 * Drives handleGlobalShortcut with made-up key presses and checks whether the press was used and
 * what became of the core. Before each test a new core is built from the same conversations, and
 * the global Element is replaced so that the fake targets pass for elements. A press counts as
 * used once preventDefault has been called, and the small readers look at the core at the moment
 * they are called.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Core } from "../../core/core";
import { aChannel, aDirectMessage, createTestCore } from "../../core/test-core";
import { KeyboardShortcutsDialog } from "../../panels/keyboard-shortcuts/feature";
import { QuickSwitcherDialog, switcher } from "../../panels/switcher/feature";
import { later } from "../../panels/switcher/later";
import { features } from "../features";
import { handleGlobalShortcut, type KeyPress } from "./shortcuts";

// handleGlobalShortcut stops early when typeFurtherAhead says yes, which would keep ctrl+/ from
// replacing the open switcher.
vi.mock("../../ui/typing-ahead");

let core: Core;

/** Text fields are the only elements that anything is typed into here. */
class TestElement extends EventTarget {
  constructor(readonly isField: boolean) {
    super();
  }
  matches = () => this.isField;
}

/** Presses the keys of a text like `ctrl+shift+K`; tells whether the press was used. */
function press(keys: string, change: Partial<KeyPress> = {}): boolean {
  const parts = keys.split("+");
  const key = parts.pop() ?? "";
  const preventDefault = vi.fn();
  handleGlobalShortcut(core, {
    key,
    code: "",
    ctrlKey: parts.includes("ctrl"),
    metaKey: parts.includes("cmd"),
    altKey: parts.includes("alt"),
    shiftKey: parts.includes("shift"),
    target: new TestElement(false),
    defaultPrevented: false,
    getModifierState: () => false,
    preventDefault,
    ...change,
  });
  return preventDefault.mock.calls.length > 0;
}

const field = () => ({ target: new TestElement(true) });
const dialogs = () => core.state.view.dialogs.map(({ Dialog }) => Dialog);
const open = () => core.state.view.conversation?.id;
const at = (minute: number) => ({ lastActivityAt: `2026-03-02T01:0${minute}:00Z` });

// By activity the order is general (5), dm-1 (3), old (1). The archived channel is the newest with
// 9, so it would turn up first if the arrows did not leave it out.
beforeEach(() => {
  const conversations = {
    channels: [
      aChannel("general", at(5)),
      aChannel("old", { ...at(1), unreadCount: 3 }),
      aChannel("archived", { ...at(9), archivedAt: "2026-03-02T01:00:00Z" }),
    ],
    directMessages: [aDirectMessage("dm-1", at(3))],
  };
  core = createTestCore(conversations, undefined, features);
  core.parts.add(switcher, later);
  vi.stubGlobal("Element", TestElement);
  vi.stubGlobal("requestAnimationFrame", () => {});
});
afterEach(() => vi.unstubAllGlobals());

// With AltGr a press counts as writing only if its character is neither a plain letter from a to z
// nor a digit: i in the last row still works, while ą in the next table is left to the browser.
// With Cmd held, ˆ is not taken for writing either.
test.each<[string, Partial<KeyPress>, () => unknown, unknown]>([
  ["ctrl+k", {}, dialogs, [QuickSwitcherDialog]],
  ["cmd+ㅏ", { code: "KeyK" }, dialogs, [QuickSwitcherDialog]],
  ["ctrl+/", {}, dialogs, [KeyboardShortcutsDialog]],
  ["ctrl+shift+K", {}, () => location.pathname, "/dm/new"],
  ["ctrl+shift+A", {}, () => location.pathname, "/profile"],
  ["ctrl+.", { code: "Period" }, () => core.state.view.panel?.name, "info"],
  ["cmd+alt+ˆ", { code: "KeyI" }, () => core.state.view.panel?.name, "info"],
  ["ctrl+alt+i", { getModifierState: () => true }, () => core.state.view.panel?.name, "info"],
])("%s works wherever one types", (keys, change, read, expected) => {
  expect([press(keys, { ...field(), ...change }), read()]).toEqual([true, expected]);
});

test.each<[string, string, Partial<KeyPress>]>([
  ["no modifier", "k", {}],
  ["one modifier too many", "ctrl+alt+shift+a", {}],
  ["a character written with AltGr", "ctrl+alt+ą", { code: "KeyA", getModifierState: () => true }],
  ["a team that isn't there", "ctrl+alt+5", { code: "Digit5" }],
  ["a press that somebody has used", "ctrl+k", { defaultPrevented: true }],
])("the browser keeps %s", (_, keys, change) => {
  core.patch("team", ({ teams }) => ({ teams: [...teams, ...teams] }));
  // Taken after the patch and compared by identity, so a press that replaces the state at all
  // fails the test.
  const before = core.state;
  expect([press(keys, change), core.state === before]).toEqual([false, true]);
});

test("with the quick switcher or the list of shortcuts open, only these two work", () => {
  press("ctrl+k");
  expect([press("ctrl+shift+K"), press("ctrl+k"), dialogs()]).toEqual([false, true, [QuickSwitcherDialog]]);
  press("ctrl+/");
  expect(dialogs()).toEqual([KeyboardShortcutsDialog]);
  expect(press("ctrl+.")).toBe(false);
});

test("Alt and the arrows go through the conversations, the latest activity first", () => {
  const go = (keys: string) => (press(keys) ? open() : undefined);
  // The third step down wraps from old to general, and the step up wraps back.
  expect(["alt+ArrowDown", "alt+ArrowDown", "alt+ArrowDown", "alt+ArrowUp"].map(go)).toEqual([
    "dm-1",
    "old",
    "general",
    "old",
  ]);
  expect(press("alt+ArrowDown", field())).toBe(false);

  // Wraps on to general, so that the next press has a way to go to old, the one with unread
  // messages; the press after it stays there.
  press("alt+ArrowDown");
  expect([go("alt+shift+ArrowUp"), go("alt+shift+ArrowUp")]).toEqual(["old", "old"]);
  core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, channels: [aChannel("general")] } }));
  expect(press("alt+shift+ArrowUp")).toBe(false);
});

test("all shortcuts rest while the console covers what they lead to", () => {
  // For this route the screen's place is "page", at which handleGlobalShortcut returns before it
  // looks up an action.
  core.patch("view", { route: { kind: "system-console", section: "posts" } });
  expect([press("ctrl+k"), press("ctrl+/"), press("ctrl+shift+K")]).toEqual([false, false, false]);
  expect(dialogs()).toEqual([]);
});
