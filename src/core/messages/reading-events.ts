/*
 * Applies a read position that the same account reached elsewhere: the remembered position rises,
 * the team data is marked read, an unread marker that was passed goes, and only then are listeners
 * told.
 */
import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../core";
import { markReadThrough } from "../team/team";
import { dropUnreadMarker, readStoredMarker } from "./read";

/** The person has read a conversation on another device. */
export function receiveOwnReading(core: Core, event: RealtimeEventOf<"conversation.read.synced">): void {
  const { channelId, userId, accountId, sequence } = event;
  if (!core.isMe({ id: userId, accountId })) return;
  // An event that comes late cannot lower the position: 12 followed by 9 stays 12.
  core.readElsewhere.set(channelId, Math.max(core.readElsewhere.get(channelId) ?? 0, sequence));

  core.patch("team", ({ bootstrap }) => ({ bootstrap: markReadThrough(bootstrap, channelId, sequence) }));
  const marker = readStoredMarker(core, channelId) ?? core.state.timeline.unreadMarker;
  // A marker at 8 survives reading up to 7 and goes with reading up to 8.
  if (marker?.conversationId === channelId && marker.sequence <= sequence) dropUnreadMarker(core, channelId);
  core.services.refreshTeamsAndInvitations();
  core.tell("conversationRead", channelId, sequence);
}
