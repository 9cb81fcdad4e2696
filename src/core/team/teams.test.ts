/*
 * Checks switching teams, opening notifications, ordering teams and polling the lists against a
 * mocked server. Each test starts from a fresh core that shows `team`, with `other` and `third`
 * behind it, and then reads the resulting state or the calls to its props. Many of them hold a
 * request open with `delay`, change something meanwhile and only then let the answer in, so the
 * order of the calls within a test matters.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as bootstrapApi from "../../api/bootstrap";
import { HttpError } from "../../api/request";
import * as teamsApi from "../../api/teams";
import type { TeamInvitation, TeamMembership } from "../../contracts/teams";
import { browserSession } from "../../lib/browser-session";
import type { Core } from "../core";
import { aDirectMessage, createTestCore } from "../test-core";
import { loadTeamsAndInvitations, showAnsweredInvitation, startTeams } from "./follow-teams";
import { openNotificationTarget } from "./notification-target";
import { saveTeamOrder } from "./team-order";
import { markTeamUnread, switchToTeam } from "./teams";

vi.mock("../../api/bootstrap");
vi.mock("../../api/teams");
// enterTeam calls `onTeamSwitched` only from the callback it gives to `bring`, so the replacement
// has to run that callback for a switch to complete.
vi.mock("../../ui/typing-ahead");

/**
 * One object for the mocks of both modules; they are the same functions that the code under test
 * imports, so answers set here reach it.
 */
const server = { ...vi.mocked(teamsApi), ...vi.mocked(bootstrapApi) };
/**
 * Nothing here aborts it, so its signal stays open for every list that a test loads directly.
 */
const life = new AbortController();

const aTeam = (id: string, change: Partial<TeamMembership> = {}): TeamMembership => ({
  organization: { id, name: id, slug: id },
  role: "member",
  memberCount: 5,
  current: id === "team",
  logoUpdatedAt: null,
  hasUnreadMessages: false,
  ...change,
});

let core: Core;
const teams = () => core.state.team.teams.map(({ organization }) => organization.id);

/** A request that the test answers when it likes. */
function delay<Value>() {
  let answer = (_: Value) => {};
  let fail = () => {};
  // The executor runs during construction, so `answer` and `fail` already point at this promise
  // when they are returned.
  const request = new Promise<Value>((resolve, reject) => {
    answer = resolve;
    fail = () => reject(new Error("refused"));
  });
  return { request, answer, fail };
}

beforeEach(() => {
  core = createTestCore({ directMessages: ["one", "two"].map((id) => aDirectMessage(id)) });
  core.patch("team", { teams: [aTeam("team"), aTeam("other"), aTeam("third")] });
  core.props = { ...core.props, onTeamSwitched: vi.fn(), onTeamLost: vi.fn() };
  // The reset after each test takes this answer away too, so it is set anew; a test that needs
  // other invitations overrides it.
  server.listReceivedTeamInvitations.mockResolvedValue([]);
});

afterEach(() => {
  // Also drops answers queued with `mockReturnValueOnce`, which would otherwise reach the next
  // test.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("hands over to the team that was asked for, once", async () => {
  const { bootstrap } = createTestCore({ organization: { id: "other", name: "", slug: "" } }).state.team;
  const { request, answer } = delay<typeof bootstrap>();
  server.switchSessionTeam.mockReturnValue(request);
  // The core already shows this team, so switchToTeam returns before it asks the server.
  await switchToTeam(core, "team");
  const switching = openNotificationTarget(core, "/channels/c?message=m", "other");
  // `switchingTeamId` is `other` by now, so enterTeam turns this one down and the server is asked
  // just once.
  await switchToTeam(core, "third");
  expect(core.state.team.switchingTeamId).toBe("other");
  answer(bootstrap);
  await switching;
  expect(server.switchSessionTeam).toHaveBeenCalledTimes(1);
  expect(core.props.onTeamSwitched).toHaveBeenCalledWith(
    bootstrap,
    [aTeam("team", { current: false }), aTeam("other", { current: true }), aTeam("third")],
    "/channels/c?message=m",
  );
  expect(core.sendingSession.hasEnded).toBe(true);
});

test("an alert leads to a conversation that the list does not know yet", async () => {
  const { bootstrap } = core.state.team;
  const directMessages = [...bootstrap.directMessages, aDirectMessage("first")];
  server.getBootstrap.mockResolvedValue({ ...bootstrap, directMessages });
  await openNotificationTarget(core, "/dm/first?message=m", "team");
  expect(core.state.view.conversation).toEqual({ id: "first", kind: "direct" });
  expect(core.state.feedback.error).toBeUndefined();
});

// The status decides the message: after 404 the team is out of reach, while 503 invites another
// try.
test.each([
  [404, "더 이상 참여하지 않는 팀의 알림입니다."],
  [503, "알림이 도착한 팀으로 이동하지 못했습니다. 잠시 후 다시 시도해 주세요."],
])("an alert of a team that answers %i says whether another try may help", async (status, told) => {
  server.switchSessionTeam.mockRejectedValue(new HttpError(status, "REFUSED", "No"));
  await openNotificationTarget(core, "/channels/c", "other");
  expect(core.state.feedback.error).toBe(told);
});

test("stays and can send again when the server opens another team than the one asked for", async () => {
  // The answer is the record of `team`, not `other`; enterTeam treats the mismatch as a failure,
  // renews the sending session and clears `switchingTeamId`.
  server.switchSessionTeam.mockResolvedValue(core.state.team.bootstrap);
  await switchToTeam(core, "other");
  expect(core.props.onTeamSwitched).not.toHaveBeenCalled();
  expect(core.state.team.switchingTeamId).toBeUndefined();
  expect(core.state.feedback.error).toBe("팀을 전환하지 못했습니다. 잠시 후 다시 시도해 주세요.");
  expect(core.sendingSession.hasEnded).toBe(false);
});

// An order counts only if it names each present team once and differs from the one shown;
// otherwise the list stays as it is.
test.each([
  ["unchanged", ["team", "other", "third"]],
  ["incomplete", ["other", "team"]],
  ["with a repetition", ["other", "other", "team"]],
  ["with a foreign team", ["other", "team", "foreign"]],
])("does not save an order that is %s", async (_, ids) => {
  await saveTeamOrder(core, ids);
  expect(server.updateTeamOrder).not.toHaveBeenCalled();
  expect(teams()).toEqual(["team", "other", "third"]);
});

test("a list of teams from before a new order does not bring the old one back", async () => {
  const early = delay<TeamMembership[]>();
  const order = delay<TeamMembership[]>();
  // The first call, made by the poll, gets the open request; the second, made by saveTeamOrder,
  // gets the teams at once. The poll must therefore start first.
  server.listTeams.mockReturnValueOnce(early.request).mockResolvedValue(core.state.team.teams);
  server.updateTeamOrder.mockReturnValue(order.request);
  const polled = loadTeamsAndInvitations(core, life.signal);
  const saved = saveTeamOrder(core, ["third", "other", "team"]);
  expect(teams()).toEqual(["third", "other", "team"]);
  order.answer([aTeam("third"), aTeam("other"), aTeam("team")]);
  await saved;
  // This answer has the old order, but the save has bumped the `teams` guard since the poll began,
  // so it must not replace the new one.
  early.answer([aTeam("team"), aTeam("other"), aTeam("third")]);
  await polled;
  expect(teams()).toEqual(["third", "other", "team"]);
});

test("moving one team leaves the order that another device has given to the others", async () => {
  server.listTeams.mockResolvedValue([aTeam("third"), aTeam("other"), aTeam("team"), aTeam("new")]);
  // Echoes the ids, so the list on screen afterwards shows exactly which order was sent.
  server.updateTeamOrder.mockImplementation(async (ids) => ids.map((id) => aTeam(id)));
  // From team, other, third the person moves `team` behind `third`. Repeated on the server's
  // third, other, team, new, that gives third, team, other, new.
  await saveTeamOrder(core, ["other", "third", "team"]);
  expect(teams()).toEqual(["third", "team", "other", "new"]);
});

test("one failed list fails the round of the poll, and the other one still counts", async () => {
  server.listTeams.mockResolvedValue([aTeam("team", { current: false }), aTeam("other", { current: true })]);
  server.listReceivedTeamInvitations.mockRejectedValue(new Error("down"));
  await expect(loadTeamsAndInvitations(core, life.signal)).rejects.toThrow("down");
  // Another tab has moved the session on; this one still shows its own team.
  expect(core.state.team.teams).toEqual([aTeam("team"), aTeam("other")]);
});

// The numbers are the expected calls of `doubt` and `onTeamLost`. The 404 in the second case is
// the server refusing to switch back to the team on screen.
test.each([
  ["somewhere else", [aTeam("team", { current: false }), aTeam("other", { current: true })], [1, 0]],
  ["in the team that is left", [aTeam("other", { current: true })], [0, 1], 404],
  ["where it was, though the list leaves that out", [aTeam("other")], [0, 0]],
])("the list tells that the session is %s", async (_, listed, calls, refusal?: number) => {
  if (refusal) server.switchSessionTeam.mockRejectedValue(new HttpError(refusal, "NOT_FOUND", "No team"));
  const doubt = vi.spyOn(browserSession, "doubt");
  server.listTeams.mockResolvedValue(listed);
  await loadTeamsAndInvitations(core, life.signal);
  expect([doubt, vi.mocked(core.props.onTeamLost)].map(({ mock }) => mock.calls.length)).toEqual(calls);
});

test("what comes in another team, or is answered, while the lists are on their way is not taken back", async () => {
  const { request, answer } = delay<TeamMembership[]>();
  server.listTeams.mockReturnValueOnce(request);
  const invitation = { id: "i", status: "pending" } as TeamInvitation;
  core.patch("team", { invitations: [invitation] });
  server.listReceivedTeamInvitations.mockResolvedValue([invitation]);
  const askAgain = vi.fn();
  core.services = { ...core.services, refreshTeamsAndInvitations: askAgain };
  const polled = loadTeamsAndInvitations(core, life.signal);
  // Both changes come after the lists were asked for. The answers still say that `other` has
  // nothing unread and that the invitation is pending, yet the newer state has to win and the
  // lists are asked for once more.
  markTeamUnread(core, "other");
  showAnsweredInvitation(core, { ...invitation, status: "declined" });
  answer([aTeam("team"), aTeam("other"), aTeam("third")]);
  await polled;
  const { teams: listed, invitations } = core.state.team;
  expect(listed.map(({ hasUnreadMessages }) => hasUnreadMessages)).toEqual([false, true, false]);
  expect([invitations[0]?.status, askAgain.mock.calls.length]).toEqual(["declined", 1]);
});

test("a team read on the phone while the list is on its way does not stay marked", async () => {
  const { request, answer } = delay<TeamMembership[]>();
  server.listTeams.mockReturnValueOnce(request);
  server.listTeams.mockResolvedValue([aTeam("team"), aTeam("other")]);
  const { refreshNow, stop } = startTeams(core);
  refreshNow();
  // The first request has to take the queued answer before the second refresh, so that the marked
  // list is the older one.
  await vi.waitFor(() => expect(server.listTeams).toHaveBeenCalledOnce());
  refreshNow();
  // This list still marks `other` as unread. The refresh asked for meanwhile has to bring a second
  // list, without the mark, and that one counts.
  answer([aTeam("team"), aTeam("other", { hasUnreadMessages: true })]);
  await vi.waitFor(() => expect(server.listTeams).toHaveBeenCalledTimes(2));
  await vi.waitFor(() => expect(core.state.team.teams[1]?.hasUnreadMessages).toBe(false));
  stop();
});
