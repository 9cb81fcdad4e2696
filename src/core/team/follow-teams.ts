import { switchSessionTeam } from "../../api/bootstrap";
import { HttpError } from "../../api/request";
import { listReceivedTeamInvitations, listTeams } from "../../api/teams";
import type { TeamInvitation, TeamMembership } from "../../contracts/teams";
import { browserSession } from "../../lib/browser-session";
import { type Polling, startPolling } from "../../lib/polling";
import type { Core } from "../core";
import { reloadBootstrap } from "./load";
import { getTeamId, markTeamUnread, showTeams } from "./teams";

const intervalMs = 300_000;

/** Keeps the lists of teams and invitations fresh, from the first time that they are asked for. */
export function startTeams(core: Core) {
  let polling: Polling | undefined;
  let isOutdated = false;
  const load = async (signal: AbortSignal) => {
    // An answer that is on its way when somebody asks anew may be older than what they have heard of.
    do {
      isOutdated = false;
      await loadTeamsAndInvitations(core, signal);
    } while (isOutdated && !signal.aborted);
  };
  return {
    refreshNow() {
      isOutdated = true;
      if (polling !== undefined) polling.runNow();
      else polling = startPolling(load, { intervalMs, successJitterMs: intervalMs });
    },
    stop: () => polling?.stop(),
  };
}

/** One round of the teams' poll. It fails when either list did, so that the next round waits longer. */
export async function loadTeamsAndInvitations(core: Core, signal: AbortSignal): Promise<void> {
  const guard = core.guards.latest("teams");
  const before = core.state.team;
  const answers = await Promise.allSettled([listTeams(), listReceivedTeamInvitations()]);
  if (signal.aborted) return;
  const [teams, invitations] = answers;
  const now = core.state.team;
  if (teams.status === "fulfilled" && !now.reorderingTeams) {
    const marked = now.teams.filter((team) => team.hasUnreadMessages && !before.teams.includes(team));
    guard.apply(() => {
      showTeams(core, teams.value);
      // What has come there meanwhile may be missing in the answer.
      for (const team of marked) markTeamUnread(core, getTeamId(team));
    });
  }
  if (invitations.status === "fulfilled") {
    // One that was answered meanwhile may still be open in the list.
    if (now.invitations !== before.invitations) core.services.refreshTeamsAndInvitations();
    else core.patch("team", { invitations: invitations.value });
  }
  if (teams.status === "fulfilled") await followTeams(core, teams.value);
  const failure = answers.find(({ status }) => status === "rejected");
  if (failure?.status === "rejected") throw failure.reason;
}

/** The list tells whether this team is still one of the person's, and whether the session is in it. */
async function followTeams(core: Core, teams: readonly TeamMembership[]): Promise<void> {
  const own = teams.find((team) => getTeamId(team) === core.organizationId);
  if (own === undefined) {
    if (await isClosed(core.organizationId)) core.props.onTeamLost();
  } else if (!own.current && browserSession.doubt()) {
    // Whatever was asked for in the meantime has been refused.
    void reloadBootstrap(core);
    void core.services.resyncNow("reconnect");
  }
}

/** A list may leave a team out: only a refusal proves that it is closed to the person. */
async function isClosed(organizationId: string): Promise<boolean> {
  try {
    await browserSession.change(() => switchSessionTeam(organizationId));
    return false;
  } catch (error) {
    return isRefusal(error);
  }
}

/** Whether the server keeps the person out of a team that was asked for. */
export const isRefusal = (error: unknown): boolean =>
  error instanceof HttpError && [403, 404].includes(error.status);

/** Takes in an invitation as the server has it after the person's answer. */
export function showAnsweredInvitation(core: Core, answered: TeamInvitation): void {
  core.patch("team", ({ invitations }) => ({
    invitations: invitations.map((one) => (one.id === answered.id ? answered : one)),
  }));
}
