import type { Bootstrap } from "../../contracts/bootstrap";
import type { Core } from "../core";
import { openStandIn } from "../navigation/navigate";
import { findConversation, removeConversation } from "./team";

/**
 * Takes in the conversations that the team has for the person from now on. Where the open one is no longer among them,
 * the next one takes its place.
 */
export function changeConversations(core: Core, bootstrap: Bootstrap, isAsked = false): void {
  const { channels, directMessages } = core.state.team.bootstrap;
  const gone = [...channels, ...directMessages].filter(({ id }) => !findConversation(bootstrap, id));
  const left = gone.find(({ id }) => id === core.state.view.conversation?.id);
  // Its composers still hold what was written there.
  if (left !== undefined) core.tell("conversationGone", left, isAsked);
  core.patch("team", (team) => ({ bootstrap, gone: gone.length > 0 ? [...team.gone, ...gone] : team.gone }));
  if (left !== undefined) openStandIn(core);
}

/** Takes a conversation off the lists, as the person has asked for. */
export function leaveConversation(core: Core, id: string): void {
  changeConversations(core, removeConversation(core.state.team.bootstrap, id), true);
  core.clearError();
}
