import type { RealtimeEventOf, RealtimeEventType } from "../../contracts/realtime";
import { loadChannelNotices } from "../../conversation/channel-notices/channel-notices";
import { keepSlashResponses } from "../../conversation/slash-commands/slash-commands";
import { refreshAnnouncementsSoon } from "../../panels/announcements/announcements";
import type { Core } from "../core";
import { receiveDeletion, receiveMessage, receiveReaction, updateMessage } from "../messages/message-events";
import { receiveOwnReading, receiveReader } from "../messages/reading-events";
import { isOpenConversation } from "../navigation/view";
import { changePresence, receiveTyping } from "../people/people-events";
import { reloadBootstrapSoon } from "../team/load";
import { catchUp } from "./catch-up";
import { followRevokedAccess, receiveNotification } from "./team-events";

type Handler<Type extends RealtimeEventType> = (core: Core, event: RealtimeEventOf<Type>) => unknown;

/** Handles only what happens in the conversation on screen: the others are loaded when they open. */
function whenOpen<Event extends { channelId: string }>(handle: (core: Core, event: Event) => unknown) {
  return (core: Core, event: Event) => {
    if (isOpenConversation(core.state.view, event.channelId)) handle(core, event);
  };
}

/** Only features take it. */
const ignore = () => {};

const handlers: { [Type in RealtimeEventType]: Handler<Type> } = {
  "session.ready": catchUp,
  "message.created": receiveMessage,
  "message.updated": updateMessage,
  "message.deleted": receiveDeletion,
  "message.reaction.changed": receiveReaction,
  "conversation.read.changed": whenOpen(receiveReader),
  "conversation.read.synced": receiveOwnReading,
  "conversation.resync.required": whenOpen((core) => core.services.scheduleResync("refresh")),
  "conversation.poll.changed": ignore,
  "channel.announcement.changed": whenOpen(loadChannelNotices),
  "drawing.quiz.changed": ignore,
  "tank.battle.changed": ignore,
  "slash.command.response": (core, { channelId, response }) =>
    keepSlashResponses(core, channelId, [response]),
  "typing.changed": whenOpen(receiveTyping),
  "presence.changed": changePresence,
  "account.context.changed": (core) => core.services.refreshTeamsAndInvitations(),
  "notification.created": receiveNotification,
  "platform.announcement.changed": (core, { requestId }) => refreshAnnouncementsSoon(core, requestId),
  "direct.visibility.changed": reloadBootstrapSoon,
  "call.changed": ignore,
  "channel.access.changed": reloadBootstrapSoon,
  "user.access.revoked": followRevokedAccess,
};

/** Leads an event of the server to what it changes. */
export function dispatchRealtimeEvent<Type extends RealtimeEventType>(
  core: Core,
  event: RealtimeEventOf<Type>,
): void {
  const handle: Handler<Type> = handlers[event.type];
  handle(core, event);
  for (const { events } of core.features) events?.[event.type]?.(core, event);
}
