import * as z from "zod";
import {
  Channel,
  ChannelMember,
  ChannelMemberUser,
  ChannelVisibility,
  PostingPolicy,
} from "../conversations";
import { Count, DateTime, hasAnyField, IdString, NextCursor } from "../fields";
import { Organization } from "../people";

export const AdminChannel = z.object({
  id: IdString,
  organization: Organization,
  name: Channel.shape.name,
  displayName: Channel.shape.displayName,
  visibility: ChannelVisibility,
  postingPolicy: PostingPolicy.default("everyone"),
  archivedAt: DateTime.nullable(),
  memberCount: Count,
  messageCount: Count,
  lastActivityAt: DateTime.nullable(),
  createdAt: DateTime,
});
export type AdminChannel = z.infer<typeof AdminChannel>;

export const AdminChannelPage = z.object({ channels: z.array(AdminChannel), nextCursor: NextCursor });
export type AdminChannelPage = z.infer<typeof AdminChannelPage>;

export const AdminChannelMemberPage = z.object({ members: z.array(ChannelMember), nextCursor: NextCursor });
export type AdminChannelMemberPage = z.infer<typeof AdminChannelMemberPage>;

export const AdminChannelCandidatePage = z.object({
  users: z.array(ChannelMemberUser.extend({ email: z.email() })),
  nextCursor: NextCursor,
});
export type AdminChannelCandidatePage = z.infer<typeof AdminChannelCandidatePage>;

export const AdminChannelUpdate = z
  .object({ visibility: ChannelVisibility, archived: z.boolean() })
  .partial()
  .refine(hasAnyField, "At least one channel administration field is required");
export type AdminChannelUpdate = z.infer<typeof AdminChannelUpdate>;
