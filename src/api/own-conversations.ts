import {
  Channel,
  type CreateDirectConversationRequest,
  DirectCandidateList,
  DirectConversation,
  type UpdateChannelSettingsRequest,
} from "../contracts/conversations";
import { get, patch, post, put, send, url } from "./request";

// What people do with the conversations in their own lists; how channels are managed stands in `conversations.ts`.

/** Changes the person's own settings of the channel. */
export const updateChannelSettings = (channelId: string, setting: UpdateChannelSettingsRequest) =>
  patch(Channel, url`/api/v1/channels/${channelId}/settings`, setting);

export const listDirectMessageCandidates = async () =>
  (await get(DirectCandidateList, "/api/v1/direct-messages/candidates")).users;

export const createDirectConversation = (conversation: CreateDirectConversationRequest) =>
  post(DirectConversation, "/api/v1/direct-messages", conversation);

export const updateDirectMessageSettings = (conversationId: string, favorite: boolean) =>
  patch(DirectConversation, url`/api/v1/direct-messages/${conversationId}/settings`, { favorite });

export const hideDirectMessage = (conversationId: string) =>
  send("DELETE", url`/api/v1/direct-messages/${conversationId}/visibility`);

export const reopenDirectMessage = (conversationId: string) =>
  put(DirectConversation, url`/api/v1/direct-messages/${conversationId}/visibility`);
