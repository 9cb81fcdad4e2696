import type { Company, Conversation, Seat, TeamUser } from "./company";
import { accountsOf } from "./conversations";

/** Moves a person's read position forward and tells the others and the person's other devices. */
export function markRead(
  company: Company,
  conversation: Conversation,
  seat: Seat,
  user: TeamUser,
  sequence: number,
): void {
  const position = Math.min(sequence, conversation.lastSequence);
  if (position <= seat.readSequence) return;
  seat.readSequence = position;
  const read = {
    organizationId: conversation.teamId,
    channelId: conversation.id,
    userId: user.id,
    accountId: user.accountId,
    sequence: position,
  };
  company.publish(
    { type: "conversation.read.changed", ...read },
    accountsOf(company, conversation).filter((accountId) => accountId !== user.accountId),
  );
  company.publish({ type: "conversation.read.synced", ...read }, [user.accountId]);
}
