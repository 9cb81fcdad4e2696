import type { Bootstrap } from "../../contracts/bootstrap";
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import { findConversation } from "../team/team";
import { pinUnreadMarker } from "./mark-unread";
import { dropUnreadMarker, isCounted, isReadElsewhere, readStoredMarker } from "./read";

/**
 * What the person has marked as unread on another device stays so in the conversation that is open here. Nobody tells of
 * it, but the record then counts more unread messages than have come since the last one that the server knew to be read.
 */
export function followMark(core: Core, fetched: Bootstrap, readSince: readonly [string, number][]): void {
  const conversation = findConversation(fetched, getOpenConversation(core.state.view)?.id);
  const { messages, unreadMarker, endsAt } = core.state.timeline;
  if (conversation === undefined || endsAt !== undefined) return;
  const { id, unreadCount, lastSequence } = conversation;
  if (unreadMarker !== undefined) {
    if (isReadElsewhere(core, unreadMarker, messages)) dropUnreadMarker(core, id);
    return;
  }
  const position = core.readPositions.get(id);
  const isKnown = position > 0 && !readSince.some(([changed]) => changed === id);
  if (!isKnown || unreadCount <= Math.max(0, lastSequence - position)) return;
  // Another tab of this browser has noted which one it was.
  const noted = readStoredMarker(core, id)?.messageId;
  const countable = messages.filter(
    (message) => message.sequence <= lastSequence && isCounted(core, message),
  );
  // It may stand above what has been loaded here.
  const first = messages.find(({ id }) => id === noted) ?? countable.at(-unreadCount) ?? countable[0];
  if (first === undefined) return;
  core.readPositions.goBack(id, first.sequence - 1);
  pinUnreadMarker(core, first);
}
