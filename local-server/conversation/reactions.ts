/*
 * Sets and removes reactions and lists who reacted. Each message maps an emoji to the set of user
 * ids that chose it, and react keeps that map free of empty sets, on which the counts in
 * toReaction rely. The members then hear the new count along with who changed it.
 */
import {
  ReactionResult,
  ReactionUserList,
  ReactionUserQuery,
  SetMessageReactionRequest,
} from "../../src/contracts/reactions";
import type { Company, TeamUser } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { toReference } from "../people/people";
import { type Conversation, permitsIn, type StoredMessage, tellMembers } from "./conversation";
import { customEmojiOf } from "./custom-emoji";
import { messageOf, toReaction } from "./message";

export function react(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  emoji: string,
  active: boolean,
): void {
  const customEmoji = customEmojiOf(company, emoji);
  // A custom emoji that does not exist is refused before the message is touched, for removing as
  // well as for adding.
  if (emoji.startsWith("custom:") && !customEmoji) throw new Refusal(404, "NOT_FOUND", "No such emoji");
  // A new set is not yet part of the message; it gets there below if somebody is in it.
  const userIds = message.reactors.get(emoji) ?? new Set();
  if (active) userIds.add(user.id);
  else userIds.delete(user.id);
  // Removing the last reaction removes the emoji itself, so no reaction with a count of 0 is
  // shown. If it is used again later, it comes after the others, as a map keeps the order of
  // insertion.
  if (userIds.size > 0) message.reactors.set(emoji, userIds);
  else message.reactors.delete(emoji);
  // The event carries the full count, not a difference, so a repeated request with the same state
  // sends the same number again.
  tellMembers(company, conversation, {
    type: "message.reaction.changed",
    messageId: message.id,
    rootMessageId: message.rootMessageId ?? null,
    emoji,
    ...(customEmoji && { customEmoji }),
    count: userIds.size,
    userId: user.id,
    accountId: user.accountId,
    active,
  });
}

export const reactionRoutes: readonly Route[] = [
  route("PUT", "/conversations/:conversationId/messages/:messageId/reaction", async (call) => {
    const { conversation, message } = messageOf(call);
    const { emoji, active } = await call.body(SetMessageReactionRequest);
    if (!permitsIn(call.company, conversation, call.user, "message.react")) {
      throw forbidden("반응을 남길 권한이 없습니다.", "You may not react to messages.");
    }
    react(call.company, conversation, message, call.user, emoji, active);
    // The reaction is null once nobody uses the emoji any more.
    return call.answer(ReactionResult, { reaction: toReaction(call.company, message, emoji, call.user) });
  }),
  route("GET", "/conversations/:conversationId/messages/:messageId/reaction-users", (call) => {
    const { message } = messageOf(call);
    const userIds = [...(message.reactors.get(call.query(ReactionUserQuery).emoji) ?? [])];
    // The first 20 to react are named, but the total covers everybody: 35 reactions give 20 users
    // and a total of 35.
    const users = userIds.slice(0, 20).map((id) => toReference(call.company, id));
    return call.answer(ReactionUserList, { users, total: userIds.length });
  }),
];
