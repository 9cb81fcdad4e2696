import { buildChannelPath } from "../../lib/routes";
import type { Core } from "../core";
import { findConversationPath, isWithinReach, navigate, returnToConversation } from "../navigation/navigate";
import type { OpenConversation } from "../navigation/view";
import { type Conversation, findConversation, removeConversation } from "./team";

/** Takes a conversation off the lists; if it is on screen, the next one takes its place. */
export function leaveConversation(core: Core, id: string, next: Conversation | undefined): void {
  core.patch("team", ({ bootstrap }) => ({ bootstrap: removeConversation(bootstrap, id) }));
  if (core.state.view.conversation?.id === id) {
    core.patch("view", { conversation: undefined });
    navigate(core, next === undefined ? "/" : findConversationPath(core, next.id));
  }
  core.clearError();
}

/** Opens the first channel where the conversation on screen is no longer the person's. */
export function leaveGoneConversation(core: Core): void {
  const { team, view } = core.state;
  const [first] = team.bootstrap.channels;
  const gone = view.conversation;
  if (gone === undefined || findConversation(team.bootstrap, gone.id) !== undefined) return;
  const conversation: OpenConversation | undefined = first && { id: first.id, kind: "channel" };
  // What lies over the conversation stays there.
  if (view.route.kind !== "channel" && view.route.kind !== "direct-message") {
    core.patch("view", { conversation });
    return;
  }
  navigate(core, first === undefined ? "/" : buildChannelPath(first.id), { replace: true });
  // Who closed a direct message on another device knows why it goes.
  if (gone.kind === "channel") core.fail("이 채널을 찾을 수 없거나 접근 권한이 없습니다.");
}

/** Leaves the console where the person's role does not open its page any more. */
export function leaveClosedConsole(core: Core): void {
  if (core.state.view.route.kind !== "system-console" || isWithinReach(core, location.pathname)) return;
  returnToConversation(core);
  core.notify({ text: core.t("권한이 바뀌어 시스템 콘솔을 닫았습니다.") });
}

/** Says why another team has opened than the one that was. */
export function tellOfLostTeam(core: Core): void {
  const { lostTeam } = core.props;
  if (lostTeam === undefined) return;
  core.notify({
    text: core.t(`${lostTeam} 팀에서 제외되었습니다.`, `You are no longer in ${lostTeam}.`),
  });
}
