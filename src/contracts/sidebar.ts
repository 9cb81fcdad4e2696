import * as z from "zod/mini";
import { areDistinct, Count, checked, IdString, list, trimmedText } from "./fields";

export const maxCategoryNameLength = 60;
const CategoryName = trimmedText(1, maxCategoryNameLength);

export const SidebarCategory = z.object({
  id: IdString,
  name: CategoryName,
  sortOrder: Count,
  channelIds: z.array(IdString),
});
export type SidebarCategory = z.infer<typeof SidebarCategory>;

/** As many as one request may put in order. */
export const maxOrderedChannels = 200;

export const SidebarLayout = z.object({
  categories: z.array(SidebarCategory),
  uncategorizedChannelIds: z.array(IdString),
});
export type SidebarLayout = z.infer<typeof SidebarLayout>;

export const CreateSidebarCategoryRequest = z.object({ name: CategoryName });
export type CreateSidebarCategoryRequest = z.infer<typeof CreateSidebarCategoryRequest>;

/** The new order of one category's channels, or of those without a category when `categoryId` is null. */
export const UpdateSidebarChannelOrderRequest = z.object({
  categoryId: z.nullable(IdString),
  channelIds: list(IdString, 1, maxOrderedChannels),
});
export type UpdateSidebarChannelOrderRequest = z.infer<typeof UpdateSidebarChannelOrderRequest>;

export const UpdateSidebarDirectMessageOrderRequest = z.object({
  conversationIds: checked(
    list(IdString, 1, 1000),
    z.refine(areDistinct, "Direct conversation IDs must be unique"),
  ),
});
export type UpdateSidebarDirectMessageOrderRequest = z.infer<typeof UpdateSidebarDirectMessageOrderRequest>;

export const UpdateSidebarCategoryOrderRequest = z.object({
  categoryIds: list(IdString, 1, 50),
});
export type UpdateSidebarCategoryOrderRequest = z.infer<typeof UpdateSidebarCategoryOrderRequest>;

/** Moves a channel into a category, or out of its category when `categoryId` is null. */
export const UpdateChannelCategoryRequest = z.object({ categoryId: z.nullable(IdString) });
export type UpdateChannelCategoryRequest = z.infer<typeof UpdateChannelCategoryRequest>;
