import * as z from "zod/mini";
import { checked, PositiveInteger } from "../../contracts/fields";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";

/** The person's own "unread from here", kept in the browser. */
export interface UnreadMarker {
  conversationId: string;
  messageId: string;
  sequence: number;
  rootMessageId?: string;
}

/** Whose marker it is and where it stands: everybody has at most one in a conversation. */
export interface MarkerPlace {
  accountKey: string;
  organizationId: string;
  conversationId: string;
}

const markerKey = ({ accountKey, organizationId, conversationId }: MarkerPlace) =>
  `pellora-unread-marker:${accountKey}:${organizationId}:${conversationId}`;

const MessageId = checked(z.string(), z.regex(/^[A-Za-z0-9_-]{1,160}$/));
const StoredMarker = z.object({
  messageId: MessageId,
  sequence: PositiveInteger,
  rootMessageId: z.catch(z.optional(MessageId), undefined),
});

/** The stored marker, unless the text is damaged. */
export function parseUnreadMarker(
  text: string | undefined,
): Omit<UnreadMarker, "conversationId"> | undefined {
  return StoredMarker.safeParse(parseJson(text)).data;
}

export function readUnreadMarker(place: MarkerPlace): UnreadMarker | undefined {
  const marker = parseUnreadMarker(readStorageItem("persistent", markerKey(place)));
  return marker && { conversationId: place.conversationId, ...marker };
}

export function writeUnreadMarker(place: MarkerPlace, marker: UnreadMarker): void {
  writeStorageItem("persistent", markerKey(place), JSON.stringify(marker));
}

export function removeUnreadMarker(place: MarkerPlace): void {
  removeStorageItem("persistent", markerKey(place));
}
