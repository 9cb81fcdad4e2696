import { switchSessionTeam } from "../../api/bootstrap";
import { listTeams } from "../../api/teams";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { TeamMembership } from "../../contracts/teams";
import { browserSession } from "../../lib/browser-session";
import { mayPageGo } from "../../lib/leave-page";
import { buildChannelPath, parseRoute } from "../../lib/routes";
import { beginWaiting } from "../../lib/waiting";
import type { Core } from "../core";
import { isWithinReach, navigate } from "../navigation/navigate";
import { openAddress } from "../navigation/view";
import { markCurrentTeam } from "./current-team";
import { reloadBootstrap } from "./load";
import { bringBackDirectMessage, showDirectMessage } from "./show-direct-message";

/**
 * Opens what an alert leads to in this team. It can be quicker than the list, where somebody's first message brings its
 * conversation along, and a direct message that the person has closed comes back with it.
 */
export async function openTarget(core: Core, path: string): Promise<void> {
  if (!isWithinReach(core, path)) {
    const isStillWaiting = beginWaiting();
    await reloadBootstrap(core);
    const route = parseRoute(new URL(path, location.origin).pathname);
    if (route.kind === "direct-message" && !(await showDirectMessage(core, route.conversationId))) return;
    if (!isStillWaiting()) return;
  }
  navigate(core, path);
}

/** The first address of a workspace: one that names nothing takes that of the conversation on screen. */
export function openFirstAddress(core: Core): void {
  // What begins with two slashes names another site wherever it is used again.
  if (location.pathname.startsWith("//")) {
    const path = location.pathname.replace(/\/{2,}/g, "/");
    history.replaceState(history.state, "", location.origin + path + location.search);
  }
  const { conversation } = core.state.view;
  const { kind } = parseRoute(location.pathname);
  if (kind === "home" && conversation?.kind === "channel") {
    history.replaceState(history.state, "", buildChannelPath(conversation.id));
  }
  const { refusal } = openAddress(core.state.team.bootstrap, core.state.view, location);
  if (refusal === undefined) return;
  if (kind === "channel" || kind === "direct-message") void seekConversation(core, () => core.fail(refusal));
  else core.fail(refusal);
}

/** Opens what a link leads to where this team does not list it: the person may have closed the direct message. */
async function seekConversation(core: Core, refuse: () => void): Promise<void> {
  const isStillWaiting = beginWaiting();
  const guard = core.guards.workspace();
  const path = location.pathname + location.search;
  const route = parseRoute(location.pathname);
  if (route.kind === "direct-message") {
    try {
      await bringBackDirectMessage(core, route.conversationId);
      if (isStillWaiting()) guard.apply(() => navigate(core, path));
      return;
    } catch {
      // Another team may have it.
    }
  }
  if (!(await openInOtherTeam(core))) guard.apply(refuse);
}

/**
 * Nothing in an address tells in which of the person's teams it was opened: they are taken to the one that knows it. False
 * where none does.
 */
export async function openInOtherTeam(core: Core): Promise<boolean> {
  const isStillWaiting = beginWaiting();
  const guard = core.guards.workspace();
  const path = location.pathname + location.search;
  try {
    const teams = await listTeams();
    const found = await findTeamOf(core, path, teams);
    if (found === undefined) return false;
    guard.apply(() => {
      // Whoever has gone on meanwhile, or is in a call, stays: the session follows them.
      if (!isStillWaiting() || !mayPageGo()) return;
      core.props.onTeamSwitched(found, markCurrentTeam(teams, found.organization.id), path);
    });
    return true;
  } catch {
    return false;
  }
}

async function findTeamOf(
  core: Core,
  path: string,
  teams: readonly TeamMembership[],
): Promise<Bootstrap | undefined> {
  const ids = teams.map(({ organization }) => organization.id).filter((id) => id !== core.organizationId);
  if (ids.length === 0) return undefined;
  return browserSession.change(async () => {
    for (const id of ids) {
      const bootstrap = await switchSessionTeam(id);
      const { refusal } = openAddress(bootstrap, core.state.view, new URL(path, location.origin));
      if (refusal === undefined) return bootstrap;
    }
    await switchSessionTeam(core.organizationId);
    return undefined;
  });
}
