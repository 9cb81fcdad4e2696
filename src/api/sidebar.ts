import { DirectConversationList } from "../contracts/conversations";
import { SidebarCategory, SidebarLayout } from "../contracts/sidebar";
import { post, put, send, url } from "./request";

/** Moves the channel into a category of the person's sidebar, or with null out of every one. */
export const updateChannelCategory = (channelId: string, categoryId: string | null) =>
  send("PUT", url`/api/v1/channels/${channelId}/category`, { categoryId });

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
