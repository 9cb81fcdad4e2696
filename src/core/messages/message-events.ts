import type { Message } from "../../contracts/messages";
import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../core";
import { isOpenConversation } from "../navigation/view";
import { removeTypingUser } from "../people/people";
import { confirmSent } from "../sending/send-message";
import { refreshTeamsInTurn, reloadBootstrapInTurn } from "../team/ask-in-turn";
import { reloadBootstrapSoon } from "../team/load";
import { changeConversation, findConversation, findDirectMessage, maxUnread } from "../team/team";
import { markTeamUnread } from "../team/teams";
import { isReading, isThreadInView } from "./in-view";
import { changeReaction, replaceMessage } from "./message-changes";
import { changeMessageEverywhere, removeMessage, showMessage } from "./on-screen";
import { readAsItComes, readByAnswering } from "./read";

const maxRemembered = 5000;

/** Takes in a message that somebody has sent: counts it, shows it where its conversation is open, and alerts. */
export function receiveMessage(
  core: Core,
  { message }: Pick<RealtimeEventOf<"message.created">, "message">,
): void {
  const { channelId, organizationId, author, sequence, systemEvent } = message;
  const isNew = !core.seenIds.remember(message.id);
  const isOpen = isOpenConversation(core.state.view, channelId);
  const isMine = core.isMe(author);
  // A position tells how far somebody has read: a reply counts once all before it has been read.
  const isReadInThread = isThreadInView(core, message) && findReadPosition(core, channelId) >= sequence - 1;
  const isRead =
    (isReading(core, channelId) || isReadInThread) && core.state.timeline.unreadMarker === undefined;
  const isUnread = isNew && systemEvent === undefined && sequence > findReadPosition(core, channelId);

  countMessage(core, message, isUnread, isRead || isMine);
  if (isOpen) {
    core.patch("people", ({ typing }) => ({ typing: removeTypingUser(typing, author) }));
    showMessage(core, message, isNew);
  }
  const isFromHere = core.state.sending.pending.some(({ id }) => id === message.clientMessageId);
  if (isNew && isMine && !isFromHere) core.tell("sentElsewhere", message);
  confirmSent(core, [message]);
  if (isMine) readByAnswering(core, channelId, sequence);
  if (isRead) readAsItComes(core, channelId, sequence);
  // Nobody may write in an archived channel.
  if (systemEvent === "archive" || systemEvent === "restore") void reloadBootstrapSoon(core);
  if (!isUnread || isMine) return;
  if (organizationId !== core.organizationId) {
    rememberUnread(core, message);
    markTeamUnread(core, organizationId);
  }
  core.tell("unreadMessageArrived", message);
}

function findReadPosition(core: Core, conversationId: string): number {
  const conversation = findConversation(core.state.team.bootstrap, conversationId);
  const here = conversation?.unreadCount === 0 ? conversation.lastSequence : 0;
  return Math.max(here, core.readPositions.get(conversationId));
}

function countMessage(core: Core, message: Message, isUnread: boolean, isRead: boolean): void {
  const { channelId, organizationId, sequence, createdAt } = message;
  const conversation = findConversation(core.state.team.bootstrap, channelId);
  if (conversation === undefined) {
    // The person has just been added to it.
    if (organizationId === core.organizationId) void reloadBootstrapSoon(core);
    return;
  }
  if (sequence <= conversation.lastSequence) return;
  const counted = isRead ? 0 : Math.min(conversation.unreadCount + 1, maxUnread);
  const unreadCount = isUnread ? counted : conversation.unreadCount;
  if (isUnread && !isRead) rememberUnread(core, message);
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: changeConversation(bootstrap, channelId, () => ({
      lastSequence: sequence,
      lastActivityAt: createdAt,
      unreadCount,
    })),
  }));
}

function rememberUnread({ countedUnread }: Core, { id, sequence }: Message): void {
  countedUnread.set(id, sequence);
  const [oldest] = countedUnread.keys();
  if (countedUnread.size > maxRemembered && oldest !== undefined) countedUnread.delete(oldest);
}

/** Counts a message that was deleted before the person had read it no longer. */
function forgetUnread(core: Core, channelId: string, messageId: string): void {
  const sequence = core.countedUnread.get(messageId) ?? 0;
  core.countedUnread.delete(messageId);
  const { bootstrap } = core.state.team;
  const conversation = findConversation(bootstrap, channelId);
  // It has marked another team, which may hold more that is unread.
  if (sequence > 0 && conversation === undefined) refreshTeamsInTurn(core);
  const isUnread = (conversation?.unreadCount ?? 0) > 0;
  // Whether an older one was among the unread ones only the server knows.
  if (sequence === 0 && isUnread) {
    if (findDirectMessage(bootstrap, channelId)) void reloadBootstrapSoon(core);
    else reloadBootstrapInTurn(core);
  }
  if (sequence <= findReadPosition(core, channelId)) return;
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: changeConversation(bootstrap, channelId, ({ unreadCount }) =>
      // At the limit there may be any number more.
      unreadCount === maxUnread ? {} : { unreadCount: unreadCount - 1 },
    ),
  }));
}

/** Takes a message away that is gone for good. */
export function receiveDeletion(core: Core, deletion: RealtimeEventOf<"message.deleted">): void {
  forgetUnread(core, deletion.channelId, deletion.messageId);
  removeMessage(core, deletion);
}

/** Shows a message as it is now, wherever it stands. */
export function updateMessage(
  core: Core,
  { message }: Pick<RealtimeEventOf<"message.updated">, "message">,
): void {
  const { id, channelId } = message;
  if (message.systemEvent === "deleted") forgetUnread(core, channelId, id);
  changeMessageEverywhere(core, channelId, id, (shown) => replaceMessage(shown, message));
}

export function receiveReaction(core: Core, event: RealtimeEventOf<"message.reaction.changed">): void {
  const isMine = core.isMe({ id: event.userId, accountId: event.accountId });
  changeMessageEverywhere(core, event.channelId, event.messageId, (message) =>
    changeReaction(message, event, isMine),
  );
}
