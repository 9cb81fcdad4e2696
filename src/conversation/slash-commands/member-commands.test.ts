/*
 * Pins down that only a right of exactly false blocks a member command, whatever its case or
 * leading space.
 */
import { expect, it } from "vitest";
import { isBlockedMemberCommand } from "./member-commands";

it.each([
  ["/KICK kim", false, true],
  [" /invite", false, true],
  ["/kickoff", false, false],
  ["/kick kim", true, false],
  ["/kick kim", undefined, false],
])("blocks %j with the right %s: %s", (text, mayManage, blocked) => {
  expect(isBlockedMemberCommand(text, mayManage)).toBe(blocked);
});
