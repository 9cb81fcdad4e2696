import {
  Channel,
  ChannelBrowseList,
  ChannelManagement,
  ChannelMemberCandidatePage,
  ChannelMemberList,
  type ChannelRole,
  type CreateDirectConversationRequest,
  type CreateTeamChannelRequest,
  DirectCandidateList,
  DirectConversation,
  DirectConversationList,
  ManagedChannelList,
  SidebarCategory,
  SidebarLayout,
  type UpdateChannelRequest,
  type UpdateChannelSettingsRequest,
} from "../contracts/conversations";
import {
  ChannelAnnouncementList,
  ChannelFilePage,
  ChannelLinkPage,
  ChannelResourceCounts,
  PinnedMessage,
  PinnedMessageList,
} from "../contracts/messages";
import { del, get, patch, post, put, send, url } from "./request";

// Channels

export const createTeamChannel = (channel: CreateTeamChannelRequest) =>
  post(Channel, "/api/v1/channels", channel);

/** Lists the public channels that fit the search text; all of them when it is blank. */
export const listBrowsableChannels = async (search: string) => {
  const query = { q: search.trim() || null };
  return (await get(ChannelBrowseList, "/api/v1/channels/browse", { query })).channels;
};

export const joinChannel = (channelId: string) => post(Channel, url`/api/v1/channels/${channelId}/join`);

/** Leaves the channel. */
export const deleteChannelMembership = (channelId: string) =>
  send("DELETE", url`/api/v1/channels/${channelId}/membership`);

export const listManagedChannels = async () =>
  (await get(ManagedChannelList, "/api/v1/channels/managed")).channels;

export const getChannelManagement = (channelId: string) =>
  get(ChannelManagement, url`/api/v1/channels/${channelId}/management`);

export const updateChannel = (channelId: string, changes: UpdateChannelRequest) =>
  patch(ChannelManagement, url`/api/v1/channels/${channelId}`, changes);

export const setChannelArchived = (channelId: string, archived: boolean) =>
  post(ChannelManagement, url`/api/v1/channels/${channelId}/${archived ? "archive" : "restore"}`);

/** Changes the person's own settings of the channel. */
export const updateChannelSettings = (channelId: string, setting: UpdateChannelSettingsRequest) =>
  patch(Channel, url`/api/v1/channels/${channelId}/settings`, setting);

/** Moves the channel into a category of the person's sidebar, or with null out of every one. */
export const updateChannelCategory = (channelId: string, categoryId: string | null) =>
  send("PUT", url`/api/v1/channels/${channelId}/category`, { categoryId });

// Channel members

export const listChannelMembers = async (channelId: string) =>
  (await get(ChannelMemberList, url`/api/v1/channels/${channelId}/members`)).members;

/** Finds people and bots by name or email, those who are in the channel already too. */
export const listChannelMemberCandidates = (
  channelId: string,
  search: string,
  cursor?: string,
  signal?: AbortSignal,
) =>
  get(ChannelMemberCandidatePage, url`/api/v1/channels/${channelId}/member-candidates`, {
    query: { q: search, limit: 50, cursor },
    signal,
  });

export const addChannelMember = (channelId: string, userId: string, role: ChannelRole) =>
  post(ChannelManagement, url`/api/v1/channels/${channelId}/members`, { userId, role });

export const updateChannelMemberRole = (channelId: string, userId: string, role: ChannelRole) =>
  patch(ChannelManagement, url`/api/v1/channels/${channelId}/members/${userId}`, { role });

export const removeChannelMember = (channelId: string, userId: string) =>
  del(ChannelManagement, url`/api/v1/channels/${channelId}/members/${userId}`);

// What a channel holds

export const listChannelPins = async (channelId: string, signal?: AbortSignal) =>
  (await get(PinnedMessageList, url`/api/v1/channels/${channelId}/pins`, { signal })).messages;

/** Pins a message and answers with the pin, or removes the pin and answers with null. */
export async function setChannelPin(channelId: string, messageId: string, pinned: boolean) {
  const path = url`/api/v1/channels/${channelId}/pins/${messageId}`;
  if (pinned) return put(PinnedMessage, path);
  await send("DELETE", path);
  return null;
}

export const listChannelAnnouncements = async (channelId: string, signal?: AbortSignal) => {
  const path = url`/api/v1/channels/${channelId}/announcement`;
  return (await get(ChannelAnnouncementList, path, { signal })).announcements;
};

/** Makes a message a notice of the channel, or no longer one, and answers with all notices. */
export const setChannelAnnouncement = async (channelId: string, messageId: string, announced: boolean) => {
  const path = url`/api/v1/channels/${channelId}/announcement/${messageId}`;
  return (await (announced ? put : del)(ChannelAnnouncementList, path)).announcements;
};

export const listChannelFiles = (
  channelId: string,
  cursor?: string | null,
  kind: "all" | "file" | "media" = "all",
) => get(ChannelFilePage, url`/api/v1/channels/${channelId}/files`, { query: { kind, cursor } });

export const listChannelLinks = (channelId: string, cursor?: string | null) =>
  get(ChannelLinkPage, url`/api/v1/channels/${channelId}/links`, { query: { cursor } });

export const getChannelResourceCounts = (channelId: string) =>
  get(ChannelResourceCounts, url`/api/v1/channels/${channelId}/resource-counts`);

// Direct conversations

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

// The person's sidebar

export const createSidebarCategory = (name: string) =>
  post(SidebarCategory, "/api/v1/sidebar/categories", { name });

export const deleteSidebarCategory = (categoryId: string) =>
  send("DELETE", url`/api/v1/sidebar/categories/${categoryId}`);

export const updateSidebarCategoryOrder = async (categoryIds: readonly string[]) =>
  (await put(SidebarLayout, "/api/v1/sidebar/categories/order", { categoryIds })).categories;

/** Saves the order of one category's channels, or with null of those in no category. */
export const updateSidebarChannelOrder = (categoryId: string | null, channelIds: readonly string[]) =>
  send("PUT", "/api/v1/sidebar/channels/order", { categoryId, channelIds });

export const updateSidebarDirectMessageOrder = async (conversationIds: readonly string[]) => {
  const path = "/api/v1/sidebar/direct-messages/order";
  return (await put(DirectConversationList, path, { conversationIds })).directMessages;
};
