import { markConversationRead } from "../../api/reading";
import type { Message } from "../../contracts/messages";
import type { RealtimeEventOf } from "../../contracts/realtime";
import { isPageInFocus } from "../../lib/page-focus";
import { pause } from "../../lib/pause";
import type { Core } from "../core";
import { getOpenConversation, getThreadRootId } from "../navigation/view";
import { findConversation, markReadThrough } from "../team/team";
import { isReading, isThreadInView } from "./in-view";
import { type MarkerPlace, readUnreadMarker, removeUnreadMarker, type UnreadMarker } from "./unread-marker";

/** The newest message that the server has in a conversation, as far as the conversation list knows. */
export function getLastSequence(core: Core, conversationId: string): number | undefined {
  return findConversation(core.state.team.bootstrap, conversationId)?.lastSequence;
}

/** The newest message of a conversation: those on screen may be ahead of the list of conversations. */
export function findNewest(core: Core, conversationId: string, shown: readonly Message[]): number {
  return Math.max(getLastSequence(core, conversationId) ?? 0, shown.at(-1)?.sequence ?? 0);
}

/** Counts again what is left to read, once the server knows how far the person has read. */
function countReadThrough(core: Core, conversationId: string, sequence: number): void {
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: markReadThrough(bootstrap, conversationId, sequence),
  }));
}

/** Shows a conversation as read up to a message, wherever something tells of it. */
function showAsRead(core: Core, conversationId: string, sequence: number): void {
  if (core.readPositions.get(conversationId) < sequence) return;
  countReadThrough(core, conversationId, sequence);
  core.tell("conversationRead", conversationId, sequence);
}

/** Tells the server how far the person has read. What it could not be told is told with the next refresh or connection. */
export async function tellReading(core: Core, conversationId: string, sequence: number): Promise<boolean> {
  core.readPositions.note(conversationId, sequence, false);
  try {
    await markConversationRead(conversationId, sequence);
  } catch {
    return false;
  }
  // The person may have marked it as unread again meanwhile.
  if (core.readPositions.get(conversationId) >= sequence)
    core.readPositions.note(conversationId, sequence, true);
  return true;
}

const momentMs = 250;

/** Tells of a message that the person sees come, in a moment and once for all that come until then. */
export function readAsItComes(core: Core, conversationId: string, sequence: number): void {
  core.readPositions.note(conversationId, sequence, false);
  void core.once(`reading ${conversationId}`, async () => {
    let isHeard = true;
    while (isHeard) {
      await pause(momentMs);
      if (core.readPositions.isTold(conversationId)) return;
      isHeard = await tellReading(core, conversationId, core.readPositions.get(conversationId));
    }
  });
}

export function tellMissedReadings(core: Core): void {
  for (const [id, sequence] of core.readPositions.listUntold()) void markConversationSeen(core, id, sequence);
}

/** Marks a conversation as read here and on the server. */
export async function markConversationSeen(
  core: Core,
  conversationId: string,
  sequence: number,
): Promise<void> {
  if (await tellReading(core, conversationId, sequence)) showAsRead(core, conversationId, sequence);
}

/** Whether all that is left to read stands in the thread that the person looks at. */
function isRestInThread(core: Core, unreadCount: number): boolean {
  const { messages, hasOlder, unreadMarker, endsAt, isCatchingUp } = core.state.timeline;
  const rootMessageId = getThreadRootId(core.state.view);
  const isKnown = unreadMarker === undefined && endsAt === undefined && !isCatchingUp;
  if (unreadCount === 0 || !isKnown || !isThreadInView(core, { rootMessageId })) return false;
  const counted = messages.filter((message) => isCounted(core, message));
  // More may be left to read than has been loaded.
  if (hasOlder && counted.length < unreadCount) return false;
  return counted.slice(-unreadCount).every((message) => message.rootMessageId === rootMessageId);
}

/** Whoever sees the end of the open conversation has read it, however they came there. */
export async function readWhatIsSeen(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  const { messages, unreadMarker, hasJustMarked, loadingFirstPage } = core.state.timeline;
  if (conversation === undefined || loadingFirstPage) return;
  const unreadCount = findConversation(core.state.team.bootstrap, conversation.id)?.unreadCount ?? 0;
  if (!isReading(core, conversation.id) && !isRestInThread(core, unreadCount)) return;
  if (unreadMarker !== undefined) {
    // The reader scrolls to the end of what they have marked, unless there is nowhere to scroll.
    if (core.scroll.isWhole && !hasJustMarked) await markReadToMarker(core);
    return;
  }
  const sequence = findNewest(core, conversation.id, messages);
  if (sequence === 0 || (unreadCount === 0 && core.readPositions.get(conversation.id) >= sequence)) return;
  await core.once(`seen ${conversation.id}`, async () => {
    if (await tellReading(core, conversation.id, sequence)) showAsRead(core, conversation.id, sequence);
  });
}

// The person's own "unread from here"

export const markerPlace = ({ accountKey, organizationId }: Core, conversationId: string): MarkerPlace => ({
  accountKey,
  organizationId,
  conversationId,
});

export function readStoredMarker(core: Core, conversationId: string): UnreadMarker | undefined {
  return readUnreadMarker(markerPlace(core, conversationId));
}

/** Takes the marker of a conversation away, here and in the browser's storage. */
export function dropUnreadMarker(core: Core, conversationId: string): void {
  removeUnreadMarker(markerPlace(core, conversationId));
  core.patch("timeline", ({ unreadMarker }) =>
    unreadMarker?.conversationId === conversationId ? { unreadMarker: undefined } : {},
  );
}

/** Whether a message can be unread: the server counts neither what the person has written nor who came and went. */
export const isCounted = (core: Core, { systemEvent, author }: Message): boolean =>
  systemEvent === undefined && !core.isMe(author);

/** Whether the person has read what a marker keeps unread on another device, while nobody could tell this page of it. */
export function isReadElsewhere(core: Core, marker: UnreadMarker, shown: readonly Message[]): boolean {
  const conversation = findConversation(core.state.team.bootstrap, marker.conversationId);
  const isKept = (message: Message) => message.sequence >= marker.sequence && isCounted(core, message);
  return conversation?.unreadCount === 0 && shown.some(isKept);
}

/** Whoever writes in a conversation has read it, with all that they had marked as unread. */
export function readByAnswering(core: Core, conversationId: string, sequence: number): void {
  const hasReadAll = core.readPositions.get(conversationId) >= sequence - 1;
  core.readPositions.note(conversationId, sequence, true);
  if (!hasReadAll) core.tell("conversationRead", conversationId, sequence);
  const marker = readStoredMarker(core, conversationId) ?? core.state.timeline.unreadMarker;
  if (marker?.conversationId !== conversationId) return;
  dropUnreadMarker(core, conversationId);
  void markConversationSeen(core, conversationId, sequence);
}

/** The reader has come to the latest message: what the marker kept unread is read now. */
export async function markReadToMarker(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  const marker = core.state.timeline.unreadMarker;
  if (conversation === undefined || marker?.conversationId !== conversation.id || !isPageInFocus()) return;
  await core.once(`marker ${conversation.id}`, async () => {
    const sequence = getLastSequence(core, conversation.id) ?? marker.sequence;
    if (!(await tellReading(core, conversation.id, sequence))) {
      core.failIn(conversation.id, "읽음 위치를 저장하지 못했습니다.");
      return;
    }
    // The person may have marked another message meanwhile, which counts from then on.
    const current = readStoredMarker(core, conversation.id) ?? core.state.timeline.unreadMarker;
    if (current?.messageId !== marker.messageId) return;
    dropUnreadMarker(core, conversation.id);
    showAsRead(core, conversation.id, sequence);
  });
}

/** The person has read a conversation on another device. */
export function receiveOwnReading(core: Core, event: RealtimeEventOf<"conversation.read.synced">): void {
  const { channelId, userId, accountId, sequence } = event;
  if (!core.isMe({ id: userId, accountId })) return;
  const isKnown = core.readPositions.get(channelId) >= sequence;
  core.readPositions.note(channelId, sequence, true);

  countReadThrough(core, channelId, sequence);
  const marker = readStoredMarker(core, channelId) ?? core.state.timeline.unreadMarker;
  if (marker?.conversationId === channelId && marker.sequence <= sequence) dropUnreadMarker(core, channelId);
  // The server tells of what was read here, too.
  if (!isKnown) core.services.refreshTeamsAndInvitations();
  core.tell("conversationRead", channelId, sequence);
}
