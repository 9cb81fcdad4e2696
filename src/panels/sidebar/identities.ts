import type { DirectConversation } from "../../contracts/conversations";
import { type DirectMessageIdentity, getDirectMessageIdentity } from "../../lib/direct-messages";

/** Tells who is who in a direct message, working it out once for each record. */
export function createIdentityLookup(userId: string, accountId: string) {
  const known = new WeakMap<DirectConversation, DirectMessageIdentity>();
  return (conversation: DirectConversation): DirectMessageIdentity => {
    const identity = known.get(conversation) ?? getDirectMessageIdentity(conversation, userId, accountId);
    known.set(conversation, identity);
    return identity;
  };
}
