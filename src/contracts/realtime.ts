import * as z from "zod/mini";
import { AnnouncementBanner, AnnouncementBoard } from "./announcements";
import { DrawingQuiz } from "./drawing-quiz";
import { areDistinct, Count, checked, DateTime, IdString, integer, list, text } from "./fields";
import { Message } from "./messages";
import { UserIdentity } from "./people";
import { PresenceStatus } from "./presence";
import { CustomEmojiRef } from "./reactions";
import { SlashCommandResponse } from "./slash-commands";

function event<Type extends string, Fields extends z.core.$ZodLooseShape>(type: Type, fields: Fields) {
  return z.object({ type: z.literal(type), requestId: IdString, occurredAt: DateTime, ...fields });
}

const team = { organizationId: IdString };

const conversation = { ...team, channelId: IdString };

/** Every frame that the server sends over the realtime connection. */
export const RealtimeEvent = z.discriminatedUnion("type", [
  event("call.changed", { ...team, userId: IdString, callId: z.uuid() }),
  event("session.ready", {}),
  event("platform.announcement.changed", {
    banner: AnnouncementBanner,
    board: z.optional(AnnouncementBoard),
  }),
  event("presence.changed", {
    ...team,
    userId: IdString,
    accountId: z.optional(IdString),
    presence: z.optional(PresenceStatus),
  }),
  event("account.context.changed", {
    ...team,
    userId: z.nullable(IdString),
    scopes: checked(
      list(z.enum(["teams", "invitations"]), 1, 2),
      z.refine(areDistinct, "Scopes must be unique"),
    ),
  }),
  event("message.created", { message: Message }),
  event("direct.visibility.changed", {
    ...conversation,
    userId: IdString,
    accountId: IdString,
    action: z.enum(["closed", "reopened"]),
  }),
  event("channel.access.changed", {
    ...conversation,
    userId: z.nullable(IdString),
    action: z.enum(["refresh", "remove"]),
  }),
  event("channel.announcement.changed", conversation),
  event("user.access.revoked", { ...team, userId: IdString }),
  event("message.updated", { message: Message }),
  event("message.deleted", {
    ...conversation,
    messageId: IdString,
    rootMessageId: z.optional(z.nullable(IdString)),
    replyCount: z.optional(Count),
    lastReplyAt: z.optional(z.nullable(DateTime)),
  }),
  event("conversation.resync.required", conversation),
  event("message.reaction.changed", {
    ...conversation,
    messageId: IdString,
    rootMessageId: z.nullable(IdString),
    emoji: text(1, 48),
    customEmoji: z.optional(CustomEmojiRef),
    count: Count,
    userId: IdString,
    accountId: z.optional(IdString),
    active: z.boolean(),
  }),
  event("conversation.read.changed", {
    ...conversation,
    userId: IdString,
    accountId: z.optional(IdString),
    sequence: Count,
  }),
  event("conversation.read.synced", {
    ...conversation,
    userId: IdString,
    accountId: IdString,
    sequence: Count,
  }),
  event("notification.created", { ...team, userId: IdString, notificationId: IdString }),
  event("slash.command.response", { ...conversation, userId: IdString, response: SlashCommandResponse }),
  event("typing.changed", {
    ...conversation,
    user: UserIdentity,
    active: z.boolean(),
  }),
  event("drawing.quiz.changed", { ...conversation, game: z.nullable(DrawingQuiz) }),
  event("tank.battle.changed", { ...conversation, gameId: z.uuid(), revision: Count }),
  event("conversation.poll.changed", { ...conversation, pollId: IdString }),
]);
export type RealtimeEvent = z.infer<typeof RealtimeEvent>;

export type RealtimeEventType = RealtimeEvent["type"];

export type RealtimeEventOf<Type extends RealtimeEventType> = Extract<RealtimeEvent, { type: Type }>;

/** Every frame that the client sends. */
export const RealtimeClientMessage = z.discriminatedUnion("type", [
  z.object({ type: z.literal("typing.changed"), channelId: IdString, active: z.boolean() }),
  z.object({ type: z.literal("presence.subscribe"), userIds: list(IdString, 0, 100) }),
  z.object({
    type: z.literal("presence.desktop"),
    offline: z.boolean(),
    idleSeconds: z.nullable(integer(0, 86_400)),
  }),
]);
export type RealtimeClientMessage = z.infer<typeof RealtimeClientMessage>;
