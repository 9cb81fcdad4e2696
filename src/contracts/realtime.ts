/*
 * Defines the frames exchanged over the realtime connection, one union per direction, each told
 * apart by `type`. Three nested builders assemble most server frames: the innermost adds the
 * request id and time, the next the organization and the outermost the channel. A parser reads
 * `type` first and then checks the one matching shape. The derived types at the end let handlers
 * be typed by event name.
 */
import * as z from "zod/mini";
import { AnnouncementBanner, AnnouncementBoard } from "./announcements";
import { DrawingQuiz } from "./drawing-quiz";
import { areDistinct, Count, checked, DateTime, IdString, integer, list, oneOf, text } from "./fields";
import { Message } from "./messages";
import { UserIdentity } from "./people";
import { PresenceStatus } from "./presence";
import { CustomEmojiRef } from "./reactions";
import { SlashCommandResponse } from "./slash-commands";

// @__NO_SIDE_EFFECTS__
function event<Type extends string, Fields extends z.core.$ZodLooseShape>(type: Type, fields: Fields) {
  // `type` stays a literal through the generic parameter, which is what lets the union pick a
  // branch and TypeScript narrow it. The fields are spread last, so a field with the name of a
  // common one would replace it.
  return z.object({ type: z.literal(type), requestId: IdString, occurredAt: DateTime, ...fields });
}

// @__NO_SIDE_EFFECTS__
function teamEvent<Type extends string, Fields extends z.core.$ZodLooseShape>(type: Type, fields: Fields) {
  // For events that belong to a team but to no single conversation, such as a presence change.
  return event(type, { organizationId: IdString, ...fields });
}

// @__NO_SIDE_EFFECTS__
function conversationEvent<Type extends string, Fields extends z.core.$ZodLooseShape>(
  type: Type,
  fields: Fields,
) {
  // Adds `channelId` on top of the organization. Direct conversations use this name too, as in
  // `direct.visibility.changed`, so it does not imply a channel.
  return teamEvent(type, { channelId: IdString, ...fields });
}

/** Every frame that the server sends over the realtime connection. */
export const RealtimeEvent = z.discriminatedUnion("type", [
  teamEvent("call.changed", { userId: IdString, callId: z.uuid() }),
  event("session.ready", {}),
  event("platform.announcement.changed", {
    banner: AnnouncementBanner,
    board: z.optional(AnnouncementBoard),
  }),
  teamEvent("presence.changed", {
    userId: IdString,
    accountId: z.optional(IdString),
    presence: z.optional(PresenceStatus),
  }),
  teamEvent("account.context.changed", {
    userId: z.nullable(IdString),
    scopes: checked(
      list(oneOf(["teams", "invitations"]), 1, 2),
      z.refine(areDistinct, "Scopes must be unique"),
    ),
  }),
  event("message.created", { message: Message }),
  conversationEvent("direct.visibility.changed", {
    userId: IdString,
    accountId: IdString,
    action: oneOf(["closed", "reopened"]),
  }),
  conversationEvent("channel.access.changed", {
    userId: z.nullable(IdString),
    action: oneOf(["refresh", "remove"]),
  }),
  conversationEvent("channel.announcement.changed", {}),
  teamEvent("user.access.revoked", { userId: IdString }),
  event("message.updated", { message: Message }),
  conversationEvent("message.deleted", {
    messageId: IdString,
    rootMessageId: z.optional(z.nullable(IdString)),
    replyCount: z.optional(Count),
    lastReplyAt: z.optional(z.nullable(DateTime)),
  }),
  conversationEvent("conversation.resync.required", {}),
  conversationEvent("message.reaction.changed", {
    messageId: IdString,
    rootMessageId: z.nullable(IdString),
    emoji: text(1, 48),
    customEmoji: z.optional(CustomEmojiRef),
    count: Count,
    userId: IdString,
    accountId: z.optional(IdString),
    active: z.boolean(),
  }),
  conversationEvent("conversation.read.changed", {
    userId: IdString,
    accountId: z.optional(IdString),
    sequence: Count,
  }),
  conversationEvent("conversation.read.synced", { userId: IdString, accountId: IdString, sequence: Count }),
  teamEvent("notification.created", { userId: IdString, notificationId: IdString }),
  conversationEvent("slash.command.response", { userId: IdString, response: SlashCommandResponse }),
  conversationEvent("typing.changed", { user: UserIdentity, active: z.boolean() }),
  conversationEvent("drawing.quiz.changed", { game: z.nullable(DrawingQuiz) }),
  conversationEvent("tank.battle.changed", { gameId: z.uuid(), revision: Count }),
  conversationEvent("conversation.poll.changed", { pollId: IdString }),
]);
/**
 * The union of all frame shapes. Testing `type` narrows it: after a check for "message.created"
 * the `message` field is available, whereas `channelId` is not, since that frame is built without
 * the conversation fields.
 */
export type RealtimeEvent = z.infer<typeof RealtimeEvent>;

/**
 * Derived from the union, so a frame added above becomes a valid name here without a second list.
 */
export type RealtimeEventType = RealtimeEvent["type"];

/**
 * Picks the frame for a name: `RealtimeEventOf<"conversation.poll.changed">` is the shape with
 * `pollId`. A union of names gives the union of their frames.
 */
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
/**
 * `typing.changed` exists in both directions with different shapes: the client sends channel and
 * state, while the server's frame also names the user. Pick the type by direction, not by the
 * event name.
 */
export type RealtimeClientMessage = z.infer<typeof RealtimeClientMessage>;
