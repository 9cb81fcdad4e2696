import { switchSessionTeam } from "../../api/bootstrap";
import type { TeamMembership } from "../../contracts/teams";
import type { KnownText } from "../../language/texts";
import { browserSession } from "../../lib/browser-session";
import { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";
import { mayTeamGo } from "../navigation/may-leave";
import { keepStepBack } from "../navigation/navigate";
import { confirmCancelPendingSends } from "../sending/send-message";
import { watch } from "../watch";
import { markCurrentTeam } from "./current-team";
import { countUnread } from "./team";

export const getTeamId = ({ organization }: TeamMembership) => organization.id;

/** Takes the person to another of their teams; nothing happens for the current one. `typed` may hold their keys already. */
export async function switchToTeam(core: Core, organizationId: string, typed?: TypingAhead): Promise<void> {
  if (organizationId === core.organizationId) return;
  const describe = () => "팀을 전환하지 못했습니다. 잠시 후 다시 시도해 주세요." as const;
  await enterTeam(core, organizationId, "/", describe, typed);
}

/** Leaves the open team for another one; `describe` says of a failure what there is to say. */
export async function enterTeam(
  core: Core,
  organizationId: string,
  path: string,
  describe: (error: unknown) => KnownText,
  typedBefore?: TypingAhead,
): Promise<void> {
  if (core.state.team.switchingTeamId !== undefined) return;
  // What has been typed for the other team goes along.
  if (typedBefore === undefined && !mayTeamGo(core)) return;
  if (!confirmCancelPendingSends(core)) return;
  core.patch("team", { switchingTeamId: organizationId });
  const typed = typedBefore ?? new TypingAhead(core.t);
  try {
    const bootstrap = await browserSession.change(() => switchSessionTeam(organizationId));
    if (bootstrap.organization.id !== organizationId) throw new Error("The server opened another team");
    const teams = markCurrentTeam(core.state.team.teams, organizationId);
    const open = () => {
      keepStepBack();
      core.props.onTeamSwitched(bootstrap, teams, path);
    };
    await typed.bring(open, false);
  } catch (error) {
    typed.giveUp();
    core.sendingSession.renew();
    core.patch("team", { switchingTeamId: undefined });
    core.fail(describe(error));
  }
}

/** Another tab may have moved the session to another team: here the team on screen is the current one. */
export function showTeams(core: Core, teams: TeamMembership[]): void {
  core.patch("team", { teams: markCurrentTeam(teams, core.organizationId) });
}

/** Marks a team that has something unread for the person. */
export function markTeamUnread(core: Core, organizationId: string, hasUnreadMessages = true): void {
  core.patch("team", ({ teams }) => {
    const index = teams.findIndex((team) => getTeamId(team) === organizationId);
    const team = teams[index];
    if (team === undefined || team.hasUnreadMessages === hasUnreadMessages) return {};
    return { teams: teams.with(index, { ...team, hasUnreadMessages }) };
  });
}

/** Keeps the current team's mark true to its conversations; those of other teams are the server's to tell. */
export function startUnreadMark(core: Core): () => void {
  const update = () => markTeamUnread(core, core.organizationId, countUnread(core.state.team.bootstrap) > 0);
  update();
  const stops = [
    watch(core, ({ team }) => team.bootstrap, update),
    watch(core, ({ team }) => team.teams, update),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
