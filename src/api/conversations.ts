/*
 * Covers channels from two sides: finding, joining and leaving them, and managing their settings
 * and members. Joining and creating answer with a `Channel`, while changes made by a manager
 * answer with a `ChannelManagement`, the same record that `getChannelManagement` reads, so a
 * caller can show the new state without a second request. List calls that have no cursor unwrap
 * the array from its envelope; the candidates come as a page.
 */
import {
  Channel,
  ChannelBrowseList,
  ChannelManagement,
  ChannelMemberCandidatePage,
  ChannelMemberList,
  type ChannelRole,
  type CreateTeamChannelRequest,
  ManagedChannelList,
  type UpdateChannelRequest,
} from "../contracts/conversations";
import { del, get, patch, post, send, url } from "./request";

export const createTeamChannel = (channel: CreateTeamChannelRequest) =>
  post(Channel, "/api/v1/channels", channel);

/** Lists the public channels that fit the search text; all of them when it is blank. */
export const listBrowsableChannels = async (search: string) => {
  // A search of `" ops "` is sent as `ops`. One of blanks trims to an empty string, which `||`
  // turns into null.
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

/**
 * The flag picks the end of the address: true posts to `archive`, false to `restore`. Neither
 * sends a body.
 */
export const setChannelArchived = (channelId: string, archived: boolean) =>
  post(ChannelManagement, url`/api/v1/channels/${channelId}/${archived ? "archive" : "restore"}`);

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

/**
 * The role has no default, so the caller must choose one. Aborting the signal gives up waiting;
 * the server may have added the member by then.
 */
export const addChannelMember = (
  channelId: string,
  userId: string,
  role: ChannelRole,
  signal?: AbortSignal,
) => post(ChannelManagement, url`/api/v1/channels/${channelId}/members`, { userId, role }, { signal });

export const updateChannelMemberRole = (channelId: string, userId: string, role: ChannelRole) =>
  patch(ChannelManagement, url`/api/v1/channels/${channelId}/members/${userId}`, { role });

export const removeChannelMember = (channelId: string, userId: string) =>
  del(ChannelManagement, url`/api/v1/channels/${channelId}/members/${userId}`);
