import type { DirectConversation, DirectParticipant } from "../contracts/conversations";
import { getAccountKey } from "./people";

export interface DirectMessageIdentity {
  /** Each person once. */
  participants: DirectParticipant[];
  /** The participants other than the user. */
  counterparts: DirectParticipant[];
  self: DirectParticipant | null;
  /** The one person who stands for the conversation; a group has none. */
  face: DirectParticipant | null;
}

function findCounterparts(
  conversation: Pick<DirectConversation, "participants" | "displayName">,
  participants: DirectParticipant[],
  self: DirectParticipant | undefined,
): DirectParticipant[] {
  if (self !== undefined) {
    const ownKey = getAccountKey(self);
    return participants.filter((participant) => getAccountKey(participant) !== ownKey);
  }
  // The server names a conversation of two after the other person.
  const named = participants.find(({ displayName }) => displayName === conversation.displayName);
  return participants.length === 2 && named !== undefined ? [named] : participants;
}

/** Who is who in a direct message, seen by the user. */
export function getDirectMessageIdentity(
  conversation: Pick<DirectConversation, "participants" | "displayName">,
  userId: string,
  accountId?: string,
): DirectMessageIdentity {
  const unique = new Map(conversation.participants.map((person) => [getAccountKey(person), person]));
  const participants = [...unique.values()];
  const self = participants.find(({ id }) => id === userId) ?? unique.get(accountId || userId);
  const counterparts = findCounterparts(conversation, participants, self);
  const [onlyCounterpart = self ?? participants[0] ?? null] = counterparts;
  return {
    participants,
    counterparts,
    self: self ?? null,
    face: counterparts.length > 1 ? null : onlyCounterpart,
  };
}
