import type { Channel, ConversationType } from "../../contracts/conversations";

interface PostingRights {
  managesChannel: boolean;
  /** Whether the person publishes in the onboarding team; undefined in every other team. */
  publishes?: boolean | undefined;
}

/** Whether the person may write in a channel. */
export function canPostInChannel(
  { archivedAt, postingPolicy }: Pick<Channel, "archivedAt" | "postingPolicy">,
  { managesChannel, publishes }: PostingRights,
): boolean {
  if (archivedAt !== null) return false;
  return publishes ?? (postingPolicy !== "restricted" || managesChannel);
}

/** A conversation that a message can be forwarded to. */
export interface PostTarget {
  id: string;
  kind: ConversationType;
  displayName: string;
  canPost: boolean;
}
