import { switchSessionTeam } from "../../api/bootstrap";
import { listTeams } from "../../api/teams";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { TeamMembership } from "../../contracts/teams";
import { browserSession } from "../../lib/browser-session";
import { mayPageGo } from "../../lib/leave-page";
import { parseRoute } from "../../lib/routes";
import { beginWaiting } from "../../lib/waiting";
import type { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";
import { addressConversation, goTo, returnToConversation } from "../navigation/navigate";
import { openAddress } from "../navigation/view";
import { confirmCancelPendingSends } from "../sending/send-message";
import { bringBackDirectMessage } from "./closed-direct-messages";
import { markCurrentTeam } from "./current-team";

/** How the person who has followed a link waits for what it opens. */
interface LinkWait {
  readonly isStillWaiting: () => boolean;
  /** Keeps what they type for where it leads. */
  readonly typed?: TypingAhead;
}

/** Opens what a link leads to where this team does not list it: the person may have closed the direct message. */
export async function seekConversation(core: Core, wait: LinkWait, refuse: () => void): Promise<void> {
  const guard = core.guards.workspace();
  const path = location.pathname + location.search;
  const route = parseRoute(location.pathname);
  if (route.kind === "direct-message") {
    try {
      await bringBackDirectMessage(core, route.conversationId);
      await openAwaited(core, wait, path, () => guard.apply(() => goTo(core, path)));
      return;
    } catch {
      // Another team may have it.
    }
  }
  if (!(await openInOtherTeam(core, () => returnToConversation(core), wait))) guard.apply(refuse);
}

/**
 * Opens it for whoever still waits. As long as nothing else is open, all that they press is meant for it. The others stay where
 * they have gone on, and the address with them.
 */
async function openAwaited(core: Core, { isStillWaiting, typed }: LinkWait, path: string, open: () => void) {
  const isAtPath = location.pathname + location.search === path;
  const isNothingElseOpen = core.state.view.conversation === undefined && isAtPath;
  if (!isStillWaiting() && !isNothingElseOpen) {
    if (isAtPath) core.guards.workspace().apply(() => addressConversation(core));
    return;
  }
  if (typed) await typed.bring(open, false);
  else open();
}

/**
 * Nothing in an address tells in which of the person's teams it was opened: they are taken to the one that knows it, or
 * stay where they are in a call or still send something. False where none knows it.
 */
export async function openInOtherTeam(
  core: Core,
  stay: () => void,
  wait: LinkWait = { isStillWaiting: beginWaiting() },
): Promise<boolean> {
  const guard = core.guards.workspace();
  const path = location.pathname + location.search;
  try {
    const teams = await listTeams();
    const found = await findTeamOf(core, path, teams);
    if (found === undefined) return false;
    // The session follows whoever has gone on meanwhile, or stays.
    const open = () => {
      if (!mayPageGo() || !confirmCancelPendingSends(core)) stay();
      else core.props.onTeamSwitched(found, markCurrentTeam(teams, found.organization.id), path);
    };
    await openAwaited(core, wait, path, () => guard.apply(open));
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
