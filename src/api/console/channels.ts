/*
 * Lists and changes channels and their members for the console. The three lists share one query
 * builder, which trims the search and drops empty values; the channel list adds its own filters to
 * that. An update of a channel answers with the channel, but changes to members go through `send`,
 * without a contract, so a caller that shows the members has to load them again.
 */
import {
  AdminChannel,
  AdminChannelCandidatePage,
  AdminChannelMemberPage,
  AdminChannelPage,
  type AdminChannelUpdate,
} from "../../contracts/console/channels";
import type { ChannelRole, ChannelVisibility } from "../../contracts/conversations";
import { get, patch, send, url } from "../request";
import { type AdminListOptions, buildAdminListQuery } from "./list-query";

interface AdminChannelListOptions extends AdminListOptions {
  teamId?: string;
  /**
   * The empty string means no filter, the same as leaving the field out.
   */
  visibility?: ChannelVisibility | "";
  archived?: boolean;
}

/**
 * `||` turns an empty team or visibility into undefined, which drops it from the address.
 * `archived` must not be treated that way, because `false` is a filter too and would be lost. With
 * `limit: 20`, `teamId: ""` and `visibility: "private"`, the query is
 * `limit=20&visibility=private`.
 */
export const listAdminChannels = ({
  teamId,
  visibility,
  archived,
  ...options
}: AdminChannelListOptions = {}) =>
  get(AdminChannelPage, "/api/v1/admin/channels", {
    query: {
      ...buildAdminListQuery(options),
      teamId: teamId || undefined,
      visibility: visibility || undefined,
      archived,
    },
  });

export const getAdminChannel = (channelId: string) =>
  get(AdminChannel, url`/api/v1/admin/channels/${channelId}`);

export const updateAdminChannel = (channelId: string, changes: AdminChannelUpdate) =>
  patch(AdminChannel, url`/api/v1/admin/channels/${channelId}`, changes);

export const listAdminChannelMembers = (channelId: string, options: AdminListOptions = {}) =>
  get(AdminChannelMemberPage, url`/api/v1/admin/channels/${channelId}/members`, {
    query: buildAdminListQuery(options),
  });

export const listAdminChannelMemberCandidates = (channelId: string, options: AdminListOptions = {}) =>
  get(AdminChannelCandidatePage, url`/api/v1/admin/channels/${channelId}/member-candidates`, {
    query: buildAdminListQuery(options),
  });

/**
 * The user is named in the body here, but in the path once the membership exists, as the two
 * functions below show.
 */
export const addAdminChannelMember = (channelId: string, userId: string, role: ChannelRole) =>
  send("POST", url`/api/v1/admin/channels/${channelId}/members`, { userId, role });

export const updateAdminChannelMemberRole = (channelId: string, userId: string, role: ChannelRole) =>
  send("PATCH", url`/api/v1/admin/channels/${channelId}/members/${userId}`, { role });

export const removeAdminChannelMember = (channelId: string, userId: string) =>
  send("DELETE", url`/api/v1/admin/channels/${channelId}/members/${userId}`);
