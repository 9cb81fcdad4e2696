import { serverNow } from "../../api/server-clock";
import type { Channel } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import { isSameUser } from "../../lib/people";
import type { WorkspaceState } from "../core";
import { getShownChannel, isDirectMessage } from "../navigation/view";
import { canPostInChannel, type PostTarget } from "./posting-rights";
import { isOnboardingTeam, type TeamState } from "./team";

type Rights = Pick<WorkspaceState, "team" | "view">;

/** Whether the person manages the conversation on screen. */
export function canManageConversation({ team: { bootstrap }, view }: Rights): boolean {
  const { adminRole } = bootstrap.filePolicy;
  if (isOnboardingTeam(bootstrap)) return adminRole === "system_admin";
  return adminRole !== "member" || getShownChannel(bootstrap, view)?.currentUserRole === "manager";
}

/** Whether the person may write in the conversation on screen. */
export function canPostInConversation({ team, view }: Rights): boolean {
  const channel = getShownChannel(team.bootstrap, view);
  return channel === undefined || canPostIn(team, channel);
}

function canPostIn({ bootstrap, onboarding }: TeamState, channel: Channel): boolean {
  return canPostInChannel(channel, {
    managesChannel: bootstrap.filePolicy.adminRole !== "member" || channel.currentUserRole === "manager",
    publishes: isOnboardingTeam(bootstrap) ? (onboarding?.canPublish ?? false) : undefined,
  });
}

/** Whether a conversation is one of the person's, and they may write in it. */
export function canPostTo(team: TeamState, id: string): boolean {
  const { channels, directMessages } = team.bootstrap;
  const channel = channels.find((one) => one.id === id);
  return channel ? canPostIn(team, channel) : directMessages.some((one) => one.id === id);
}

export function listPostTargets(team: TeamState): PostTarget[] {
  const { channels, directMessages } = team.bootstrap;
  return [
    ...channels.map((channel) => ({
      id: channel.id,
      kind: "channel" as const,
      displayName: channel.displayName,
      canPost: canPostIn(team, channel),
    })),
    ...directMessages.map(({ id, displayName }) => ({
      id,
      kind: "direct" as const,
      displayName,
      canPost: true,
    })),
  ];
}

export function canPinMessages({ team, view }: Rights): boolean {
  return isDirectMessage(view) || canManageConversation({ team, view });
}

export function canAnnounceMessages({ team, view }: Rights): boolean {
  return getShownChannel(team.bootstrap, view) !== undefined && canManageConversation({ team, view });
}

function isWithinLimit({ createdAt }: Message, limitSeconds: number, now: number): boolean {
  return limitSeconds === -1 || (limitSeconds > 0 && now - Date.parse(createdAt) <= limitSeconds * 1000);
}

/**
 * The right to edit runs out with time: ask at the moment when the action is offered. Messages are edited where new ones are
 * written.
 */
export function canEditMessage(state: Rights, message: Message, now = serverNow()): boolean {
  const { bootstrap } = state.team;
  if (!canPostInConversation(state)) return false;
  if (bootstrap.filePolicy.adminRole !== "member") return true;
  return (
    isSameUser(message.author, bootstrap.user) &&
    isWithinLimit(message, bootstrap.messagePolicy.editTimeLimitSeconds, now)
  );
}

/**
 * The right to delete runs out with time: ask at the moment when the action is offered. A message with replies stays,
 * since they would lose their root.
 */
export function canDeleteMessage({ team, view }: Rights, message: Message, now = serverNow()): boolean {
  const { bootstrap } = team;
  if (!message.rootMessageId && (message.replyCount ?? 0) > 0) return false;
  const isManager = getShownChannel(bootstrap, view)?.currentUserRole === "manager";
  if (bootstrap.filePolicy.adminRole !== "member" || isManager) return true;
  return (
    isSameUser(message.author, bootstrap.user) &&
    isWithinLimit(message, bootstrap.messagePolicy.deleteTimeLimitSeconds, now)
  );
}
