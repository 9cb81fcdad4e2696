/*
 * Checks that the chosen scope holds only where the open conversation has it, with "channel" in
 * its place elsewhere.
 */
import { expect, test } from "vitest";
import { aDirectMessage, createTestCore } from "../core/test-core";
import { getAssistantScope } from "./panel-state";

// The two middle rows differ only in path: "direct_all" needs a direct message to be open.
test.each([
  { chosen: "team", path: "/channels/general", scope: "team" },
  { chosen: "direct_all", path: "/channels/general", scope: "channel" },
  { chosen: "direct_all", path: "/dm/dm-1", scope: "direct_all" },
  { chosen: "team", path: "/dm/dm-1", scope: "channel" },
] as const)("the scope $chosen means $scope at $path", ({ chosen, path, scope }) => {
  const core = createTestCore({ directMessages: [aDirectMessage("dm-1")] }, path);
  core.patch("assistant", { scope: chosen });
  expect(getAssistantScope(core.state)).toBe(scope);
});
