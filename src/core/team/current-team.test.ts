/*
 * Checks that markCurrentTeam moves the mark and keeps the identity of whatever does not change.
 */
import { expect, it } from "vitest";
import type { TeamMembership } from "../../contracts/teams";
import { markCurrentTeam } from "./current-team";

it("moves the mark of the current team and nothing else", () => {
  const team = (id: string, current: boolean): TeamMembership => ({
    organization: { id, name: id, slug: id },
    role: "member",
    memberCount: 1,
    current,
    logoUpdatedAt: null,
    hasUnreadMessages: false,
  });
  const teams = [team("a", true), team("b", false), team("c", false)];
  const marked = markCurrentTeam(teams, "b");
  expect(marked.map(({ current }) => current)).toEqual([false, true, false]);
  // Team c was not current and stays so, hence the same object.
  expect(marked[2]).toBe(teams[2]);
  // An unknown id returns the very same array, with a still marked.
  expect(markCurrentTeam(teams, "elsewhere")).toBe(teams);
});
