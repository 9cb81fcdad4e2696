import type { LocalAiSettings } from "../../contracts/ai/settings";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { Channel, ConversationType, DirectConversation } from "../../contracts/conversations";
import type { OnboardingSettings } from "../../contracts/onboarding";
import type { TeamInvitation, TeamMembership } from "../../contracts/teams";
import { keysOf } from "../../lib/keys-of";

/** The current team's start-up record, kept up to date, and what belongs to the team as a whole. */
export interface TeamState {
  bootstrap: Bootstrap;
  /** The conversations that have gone from the person's lists since the page began: they are still known by name. */
  gone: readonly Conversation[];
  teams: TeamMembership[];
  invitations: TeamInvitation[];
  switchingTeamId: string | undefined;
  reorderingTeams: boolean;
  onboarding: OnboardingSettings | undefined;
  aiSettings: LocalAiSettings | undefined;
}

/** Beyond it nobody counts. */
export const maxUnread = 100;

export type Conversation = Channel | DirectConversation;

/** Only people who write to each other have participants. */
export function getConversationType(conversation: Conversation): ConversationType {
  return "participants" in conversation ? "direct" : "channel";
}

export function createTeamState(bootstrap: Bootstrap, teams: TeamMembership[] | undefined): TeamState {
  return {
    bootstrap,
    gone: [],
    teams: teams ?? [
      {
        organization: bootstrap.organization,
        role: bootstrap.filePolicy.adminRole,
        memberCount: 1,
        current: true,
        logoUpdatedAt: null,
        hasUnreadMessages: false,
      },
    ],
    invitations: [],
    switchingTeamId: undefined,
    reorderingTeams: false,
    onboarding: undefined,
    aiSettings: undefined,
  };
}

export function isOnboardingTeam({ organization }: Pick<Bootstrap, "organization">): boolean {
  return organization.kind === "onboarding";
}

export function findChannel(bootstrap: Bootstrap, id: string | undefined): Channel | undefined {
  return id === undefined ? undefined : bootstrap.channels.find((channel) => channel.id === id);
}

export function findDirectMessage(
  bootstrap: Bootstrap,
  id: string | undefined,
): DirectConversation | undefined {
  return id === undefined ? undefined : bootstrap.directMessages.find((direct) => direct.id === id);
}

export function findConversation(bootstrap: Bootstrap, id: string | undefined): Conversation | undefined {
  return findDirectMessage(bootstrap, id) ?? findChannel(bootstrap, id);
}

/** A conversation by its id, also one that has gone. */
export function findKnownConversation(
  { bootstrap, gone }: TeamState,
  id: string | undefined,
): Conversation | undefined {
  return findConversation(bootstrap, id) ?? gone.findLast((conversation) => conversation.id === id);
}

type SharedChange = (
  conversation: Conversation,
) => Partial<Pick<Conversation, "lastSequence" | "unreadCount" | "lastActivityAt">>;

function changeEntry<Entry extends Conversation>(
  entries: Entry[],
  id: string,
  change: SharedChange,
): Entry[] {
  const index = entries.findIndex((entry) => entry.id === id);
  const entry = entries[index];
  if (entry === undefined) return entries;
  const changes = change(entry);
  const isNews = keysOf(changes).some((field) => changes[field] !== entry[field]);
  return isNews ? entries.with(index, { ...entry, ...changes }) : entries;
}

/** Changes counts and activity of one conversation, whichever list holds it. */
export function changeConversation(bootstrap: Bootstrap, id: string, change: SharedChange): Bootstrap {
  const channels = changeEntry(bootstrap.channels, id, change);
  const directMessages = changeEntry(bootstrap.directMessages, id, change);
  if (channels === bootstrap.channels && directMessages === bootstrap.directMessages) return bootstrap;
  return { ...bootstrap, channels, directMessages };
}

/** Counts what stays unread after everything up to a sequence has been read. */
export function markReadThrough(bootstrap: Bootstrap, id: string, sequence: number): Bootstrap {
  return changeConversation(bootstrap, id, ({ unreadCount, lastSequence }) => ({
    unreadCount: Math.min(unreadCount, Math.max(0, lastSequence - sequence)),
  }));
}

/** Counts everything after a sequence as unread, but for so many that never are. */
export function markUnreadAfter(
  bootstrap: Bootstrap,
  id: string,
  sequence: number,
  uncounted: number,
): Bootstrap {
  return changeConversation(bootstrap, id, ({ lastSequence }) => ({
    unreadCount: Math.min(maxUnread, Math.max(1, lastSequence - sequence - uncounted)),
  }));
}

/** Puts a direct conversation first in its list, in place of an older copy. */
export function putDirectMessageFirst(bootstrap: Bootstrap, conversation: DirectConversation): Bootstrap {
  const others = bootstrap.directMessages.filter(({ id }) => id !== conversation.id);
  return { ...bootstrap, directMessages: [conversation, ...others] };
}

/** Puts a new channel among the others, by its name. */
export function addChannel(bootstrap: Bootstrap, channel: Channel): Bootstrap {
  // A refreshed record may have brought it already.
  if (findChannel(bootstrap, channel.id) !== undefined) return bootstrap;
  const channels = [...bootstrap.channels, channel];
  channels.sort((a, b) => a.displayName.localeCompare(b.displayName));
  return { ...bootstrap, channels };
}

/** Takes in what managers have changed; an archived channel leaves where the team doesn't list them. */
export function changeChannel(bootstrap: Bootstrap, channel: Channel): Bootstrap {
  const known = findChannel(bootstrap, channel.id);
  const others = bootstrap.channels.filter(({ id }) => id !== channel.id);
  if (channel.archivedAt !== null && !bootstrap.teamUserSettings.allowArchivedChannelView) {
    return { ...bootstrap, channels: others };
  }
  // Events keep the counts here; those of the answer are older.
  const { lastSequence, unreadCount, lastActivityAt } = known ?? channel;
  return { ...bootstrap, channels: [...others, { ...channel, lastSequence, unreadCount, lastActivityAt }] };
}

export function removeConversation(bootstrap: Bootstrap, conversationId: string): Bootstrap {
  const isOther = ({ id }: Conversation) => id !== conversationId;
  return {
    ...bootstrap,
    channels: bootstrap.channels.filter(isOther),
    directMessages: bootstrap.directMessages.filter(isOther),
  };
}

export function countUnread({ channels, directMessages }: Bootstrap): number {
  return [...channels, ...directMessages].reduce((sum, { unreadCount }) => sum + unreadCount, 0);
}
