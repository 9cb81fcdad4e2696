/*
 * Checks how the counts of a setup shrink with its participants, what a request carries for each
 * kind of game, and which members may take part.
 */
import { expect, it, test } from "vitest";
import type { ChannelMemberUser } from "../../contracts/conversations";
import { buildRequest, chooseParticipants, filterEligibleMembers, getMaxTeams, getMaxWinners } from "./setup";

const people = (count: number) => Array.from({ length: count }, (_, index) => `user-${index}`);

// Four people show both limits: winners become min(5, 4 - 1) = 3 and teams min(5, 4) = 4. With
// nobody chosen the floors of 1 winner and 2 teams hold. With twelve, the maxima of 10 come from
// `maxMiniGameCount`, not from the people.
it.each([
  { chosen: 12, winners: 5, teams: 5, maxWinners: 10, maxTeams: 10 },
  { chosen: 6, winners: 5, teams: 5, maxWinners: 5, maxTeams: 6 },
  { chosen: 4, winners: 3, teams: 4, maxWinners: 3, maxTeams: 4 },
  { chosen: 2, winners: 1, teams: 2, maxWinners: 1, maxTeams: 2 },
  { chosen: 0, winners: 1, teams: 2, maxWinners: 1, maxTeams: 2 },
])("leaves $chosen people with $winners of 5 winners and $teams of 5 teams", (expected) => {
  // Each row starts from five winners and five teams, so a lower number is the work of
  // `chooseParticipants` alone.
  const setup = { participantUserIds: people(12), winnerCount: 5, teamCount: 5 };
  const fitted = chooseParticipants(setup, people(expected.chosen));
  expect([fitted.winnerCount, fitted.teamCount]).toEqual([expected.winners, expected.teams]);
  expect([getMaxWinners(fitted), getMaxTeams(fitted)]).toEqual([expected.maxWinners, expected.maxTeams]);
});

test("asks for nobody to open a fortune cookie", () => {
  // The ids are out of alphabetical order on purpose of the comparison below, which fails if the
  // order of choice is not kept.
  const setup = { participantUserIds: ["b", "a"], winnerCount: 1, teamCount: 2 };
  expect(buildRequest("wheel", setup)).toEqual({ ...setup, kind: "wheel" });
  expect(buildRequest("fortune_cookie", setup).participantUserIds).toEqual([]);
});

test("lets neither bots nor those who have left take part", () => {
  const member = (change: Partial<ChannelMemberUser>) => ({
    role: "member" as const,
    user: { id: "a", displayName: "김서연", status: "active" as const, kind: "human" as const, ...change },
  });
  // The bot is active and the disabled member is human, so each is turned away by one condition
  // alone.
  const members = [member({}), member({ id: "b", kind: "bot" }), member({ id: "c", status: "disabled" })];
  expect(filterEligibleMembers(members).map(({ id }) => id)).toEqual(["a"]);
});
