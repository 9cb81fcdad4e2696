import * as z from "zod";
import { AnnouncementBanner, AnnouncementBoard } from "./announcements";
import { DrawingQuiz } from "./drawing-quiz";
import { areDistinct, Count, DateTime, IdString } from "./fields";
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
    board: AnnouncementBoard.optional(),
  }),
  event("presence.changed", {
    ...team,
    userId: IdString,
    accountId: IdString.optional(),
    presence: PresenceStatus.optional(),
  }),
  event("account.context.changed", {
    ...team,
    userId: IdString.nullable(),
    scopes: z
      .array(z.enum(["teams", "invitations"]))
      .min(1)
      .max(2)
      .refine(areDistinct, "Scopes must be unique"),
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
    userId: IdString.nullable(),
    action: z.enum(["refresh", "remove"]),
  }),
  event("channel.announcement.changed", conversation),
  event("user.access.revoked", { ...team, userId: IdString }),
  event("message.updated", { message: Message }),
  event("message.deleted", {
    ...conversation,
    messageId: IdString,
    rootMessageId: IdString.nullable().optional(),
    replyCount: Count.optional(),
    lastReplyAt: DateTime.nullable().optional(),
  }),
  event("conversation.resync.required", conversation),
  event("message.reaction.changed", {
    ...conversation,
    messageId: IdString,
    rootMessageId: IdString.nullable(),
    emoji: z.string().min(1).max(48),
    customEmoji: CustomEmojiRef.optional(),
    count: Count,
    userId: IdString,
    accountId: IdString.optional(),
    active: z.boolean(),
  }),
  event("conversation.read.changed", {
    ...conversation,
    userId: IdString,
    accountId: IdString.optional(),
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
  event("drawing.quiz.changed", { ...conversation, game: DrawingQuiz.nullable() }),
  event("tank.battle.changed", { ...conversation, gameId: z.uuid(), revision: Count }),
  event("conversation.poll.changed", { ...conversation, pollId: IdString }),
]);
export type RealtimeEvent = z.infer<typeof RealtimeEvent>;

export type RealtimeEventType = RealtimeEvent["type"];

export type RealtimeEventOf<Type extends RealtimeEventType> = Extract<RealtimeEvent, { type: Type }>;

/** Every frame that the client sends. */
export const RealtimeClientMessage = z.discriminatedUnion("type", [
  z.object({ type: z.literal("typing.changed"), channelId: IdString, active: z.boolean() }),
  z.object({ type: z.literal("presence.subscribe"), userIds: z.array(IdString).max(100) }),
  z.object({
    type: z.literal("presence.desktop"),
    offline: z.boolean(),
    idleSeconds: z.int().min(0).max(86_400).nullable(),
  }),
]);
export type RealtimeClientMessage = z.infer<typeof RealtimeClientMessage>;
