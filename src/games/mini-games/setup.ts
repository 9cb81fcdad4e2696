import type { ChannelMember, ChannelMemberUser } from "../../contracts/conversations";
import { type MiniGameKind, type MiniGameRequest, maxMiniGameCount } from "../../contracts/mini-games";

/** What a game is played with. */
export interface MiniGameSetup {
  /** In the order in which they were chosen. */
  readonly participantUserIds: readonly string[];
  readonly winnerCount: number;
  readonly teamCount: number;
}

/** Those who can take part: people, not bots, who still work here. */
export function filterEligibleMembers(members: readonly ChannelMember[]): ChannelMemberUser[] {
  return members
    .map(({ user }) => user)
    .filter(({ kind, status }) => kind === "human" && status === "active");
}

/** Everybody takes part until somebody chooses otherwise. */
export function startSetup(eligible: readonly ChannelMemberUser[]): MiniGameSetup {
  return { participantUserIds: eligible.map(({ id }) => id), winnerCount: 1, teamCount: 2 };
}

export const minTeams = 2;

/** Somebody has to lose. */
function getWinnerLimit(participants: number): number {
  return Math.max(1, participants - 1);
}

export function getMaxWinners({ participantUserIds }: MiniGameSetup): number {
  return Math.min(maxMiniGameCount, getWinnerLimit(participantUserIds.length));
}

export function getMaxTeams({ participantUserIds }: MiniGameSetup): number {
  return Math.min(maxMiniGameCount, Math.max(minTeams, participantUserIds.length));
}

/** Other participants; the counts stay within what these allow. */
export function chooseParticipants(
  { winnerCount, teamCount }: MiniGameSetup,
  participantUserIds: readonly string[],
): MiniGameSetup {
  const { length } = participantUserIds;
  return {
    participantUserIds,
    winnerCount: Math.min(winnerCount, getWinnerLimit(length)),
    teamCount: Math.min(teamCount, Math.max(minTeams, length)),
  };
}

/** Alone one can only open a fortune cookie. */
export function isPlayable(kind: MiniGameKind, { participantUserIds }: MiniGameSetup): boolean {
  return kind === "fortune_cookie" || participantUserIds.length >= 2;
}

export function buildRequest(kind: MiniGameKind, setup: MiniGameSetup): MiniGameRequest {
  const participantUserIds = kind === "fortune_cookie" ? [] : [...setup.participantUserIds];
  return { ...setup, kind, participantUserIds };
}
