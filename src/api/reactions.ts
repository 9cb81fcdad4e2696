/*
 * Sets reactions on messages, lists who reacted, and finds custom emojis together with the
 * addresses of their images.
 */
import { CustomEmojiList, ReactionResult, ReactionUserList } from "../contracts/reactions";
import { get, put, url } from "./request";

/** Answers with the message's reactions of this emoji, or with null when no one has it left. */
export const setMessageReaction = async (
  conversationId: string,
  messageId: string,
  emoji: string,
  active: boolean,
) => {
  const path = url`/api/v1/conversations/${conversationId}/messages/${messageId}/reaction`;
  // `active` names the wanted state and does not toggle it, so a repeated call asks for the same
  // thing.
  return (await put(ReactionResult, path, { emoji, active })).reaction;
};

export const listReactionUsers = (
  conversationId: string,
  messageId: string,
  emoji: string,
  signal?: AbortSignal,
) =>
  get(ReactionUserList, url`/api/v1/conversations/${conversationId}/messages/${messageId}/reaction-users`, {
    query: { emoji },
    signal,
  });

export const listCustomEmojis = async (search = "", limit = 500) => {
  // Blank text becomes null, which is left out of the address: a search of " " asks for
  // `?limit=500` alone.
  const query = { limit, q: search.trim() || null };
  return (await get(CustomEmojiList, "/api/v1/custom-emojis", { query })).emojis;
};

export const buildCustomEmojiImageUrl = (emojiId: string) => url`/api/v1/custom-emojis/${emojiId}/image`;
