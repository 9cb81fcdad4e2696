/*
 * Pairs each change to an invitation with a check that reads fresh lists from the server. The
 * check returns a result if the change can be seen there and undefined if it cannot.
 */
import {
  acceptTeamInvitation,
  createTeamInvitationBatch,
  declineTeamInvitation,
  listReceivedTeamInvitations,
  listTeamInvitations,
  listTeams,
} from "../../api/teams";
import { doOnce, isJustMade, makeOnce } from "../../api/unanswered";
import type { InvitedRole, TeamInvitation } from "../../contracts/teams";
import { getTeamId } from "../../core/team/teams";

/** Invites people into the current team. */
export const invite = (userIds: readonly string[], role: InvitedRole): Promise<TeamInvitation[]> =>
  makeOnce(
    () => createTeamInvitationBatch(userIds, role),
    async () => {
      // An older invitation, or one with another role, is no proof that this request arrived.
      const sent = (await listTeamInvitations()).filter(
        (one) => one.role === role && one.status === "pending" && isJustMade(one),
      );
      const isInvited = (userId: string) => sent.some(({ invitee }) => invitee.userId === userId);
      // Everyone must be found: if a and b were invited and only a appears, the answer is
      // undefined.
      return userIds.every(isInvited) ? sent : undefined;
    },
  );

/** Joins the team of an invitation. */
export const acceptInvitation = (invitation: TeamInvitation): Promise<TeamInvitation> =>
  makeOnce(
    () => acceptTeamInvitation(invitation.id),
    async () => {
      // Being a member of the team is the proof; the accepted status is then set on a copy.
      const hasJoined = (await listTeams()).some((team) => getTeamId(team) === invitation.organization.id);
      return hasJoined ? { ...invitation, status: "accepted" } : undefined;
    },
  );

export const declineInvitation = (invitation: TeamInvitation): Promise<TeamInvitation> =>
  doOnce(
    () => declineTeamInvitation(invitation.id),
    async () => {
      // Here absence is the proof: an invitation no longer among the received ones counts as
      // declined.
      const isOpen = (await listReceivedTeamInvitations()).some(({ id }) => id === invitation.id);
      return isOpen ? undefined : { ...invitation, status: "declined" };
    },
  );
