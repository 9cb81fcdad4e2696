/*
 * Keeps a person's unread marker in persistent storage, as JSON under a key made of account,
 * organization and conversation. Writing stores the marker as given; reading parses the text again
 * and checks each field, and takes the conversation id from the place asked for, not from the
 * text.
 */
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import type { UnreadMarker } from "./conversation";

/** Whose marker it is and where it stands: everybody has at most one in a conversation. */
export interface MarkerPlace {
  accountKey: string;
  organizationId: string;
  conversationId: string;
}

const markerKey = ({ accountKey, organizationId, conversationId }: MarkerPlace) =>
  `pellora-unread-marker:${accountKey}:${organizationId}:${conversationId}`;

const idPattern = /^[A-Za-z0-9_-]{1,160}$/;
const isMessageId = (value: unknown): value is string => typeof value === "string" && idPattern.test(value);

/** The stored marker, unless the text is damaged. */
export function parseUnreadMarker(
  text: string | undefined,
): Omit<UnreadMarker, "conversationId"> | undefined {
  let stored: unknown;
  try {
    stored = JSON.parse(text ?? "null");
  } catch {
    return undefined;
  }
  // Missing text has become null by now. Object() turns null, a number or a boolean into an object
  // without these fields, so that the destructuring cannot throw and the check of the id refuses
  // it.
  const { messageId, sequence, rootMessageId }: Record<string, unknown> = { ...Object(stored) };
  if (!isMessageId(messageId)) return undefined;
  if (typeof sequence !== "number" || !Number.isSafeInteger(sequence) || sequence < 1) return undefined;
  // A damaged root id costs only itself: the marker still comes back, without it.
  return isMessageId(rootMessageId) ? { messageId, sequence, rootMessageId } : { messageId, sequence };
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
