/*
 * Checks which scope the assistant ends up with. The first table patches the chosen scope and
 * reads it back against the open path; the second puts raw text into localStorage and reads the
 * panel from it.
 */
import { expect, test } from "vitest";
import { aDirectMessage, createTestCore } from "../core/test-core";
import { chosenScope, getAssistantScope, readStoredPanel } from "./scope";

test.each([
  ["team", "/channels/general", "team"],
  ["direct_all", "/channels/general", "channel"],
  ["direct_all", "/dm/dm-1", "direct_all"],
  ["team", "/dm/dm-1", "channel"],
] as const)("the scope %s means, at %s, %s", (scope, path, expected) => {
  const core = createTestCore({ directMessages: [aDirectMessage("dm-1")] }, path);
  chosenScope.patch(core, { scope });
  expect(getAssistantScope(core)).toBe(expected);
});

// Each field falls back by itself: "all" survives a missing "open". Text that is not JSON gives
// the closed panel.
test.each([
  ['{"open":true,"scope":"team"}', { open: true, scope: "team" }],
  ['{"open":"yes","scope":"dm"}', { open: false, scope: "channel" }],
  ['{"scope":"all"}', { open: false, scope: "all" }],
  ["{", { open: false, scope: "channel" }],
])("the browser's %s reads as %j", (stored, expected) => {
  const core = createTestCore();
  localStorage.setItem("pellora-ai-assistant-panel:user", stored);
  expect(readStoredPanel(core)).toEqual(expected);
});
