import { HttpError } from "../../api/request";
import { loadChunkWithRetry } from "../../lib/lazy";
import { buildChannelPath, parseRoute } from "../../lib/routes";
import { beginWaiting } from "../../lib/waiting";
import { TypingAhead } from "../../ui/typing-ahead";
import type { Core } from "../core";
import { goTo, isWithinReach } from "../navigation/navigate";
import { openOnceThere } from "../navigation/open-once-there";
import { openAddress } from "../navigation/view";
import { bringBackDirectMessage } from "./closed-direct-messages";
import { reloadBootstrap } from "./load";

/**
 * Opens what an alert leads to. It can be quicker than the list, where somebody's first message brings its conversation
 * along, and a direct message that the person has closed comes back with it. The bell tells of all their teams.
 */
export async function openTarget(core: Core, path: string): Promise<void> {
  if (isWithinReach(core, path)) goTo(core, path);
  else
    await openOnceThere(
      core,
      () => fetchTarget(core, path),
      () => openAnywhere(core, path),
    );
}

/** Fetches what this team may have of a path; false where nobody knows yet whether it has it. */
async function fetchTarget(core: Core, path: string): Promise<boolean> {
  await reloadBootstrap(core);
  const route = parseRoute(new URL(path, location.origin).pathname);
  if (route.kind !== "direct-message") return true;
  try {
    await bringBackDirectMessage(core, route.conversationId);
    return true;
  } catch (error) {
    const isElsewhere = error instanceof HttpError && error.status === 404;
    if (!isElsewhere) core.fail("다이렉트 메시지를 다시 열지 못했습니다.");
    return isElsewhere;
  }
}

/** Opens what an answer rests on, in whichever of the person's teams it is. */
export function openAnywhere(core: Core, path: string): void {
  const { refusal } = openAddress(core.state.team.bootstrap, core.state.view, new URL(path, location.origin));
  goTo(core, path);
  if (refusal === undefined) return;
  core.clearError();
  seek(core, () => core.fail(refusal));
}

/** Looks elsewhere for what the page's address names. What people type meanwhile is for that. */
function seek(core: Core, refuse: () => void): void {
  const isStillWaiting = beginWaiting();
  const typed = new TypingAhead(core.t);
  loadSeeking()
    .then(({ seekConversation }) => seekConversation(core, { isStillWaiting, typed }, refuse), refuse)
    .finally(() => typed.giveBack(false));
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
  const refuse = () => core.fail(refusal);
  if (kind !== "channel" && kind !== "direct-message") refuse();
  else seek(core, refuse);
}

/**
 * After a step back that leads nowhere in this team: it may have been taken in another one, for which the person may not
 * want to leave.
 */
export function seekInOtherTeams(core: Core, refuse: () => void, stay: () => void): void {
  loadSeeking()
    .then(({ openInOtherTeam }) => openInOtherTeam(core, stay))
    .then((isFound) => isFound || refuse(), refuse);
}

/** Few addresses lead out of the team that is open. */
const loadSeeking = () => loadChunkWithRetry(() => import("./seek-conversation"));
