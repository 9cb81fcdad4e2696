import * as z from "zod";
import { areDistinct, DateTime, hasAnyField, IdString, NextCursor } from "./fields";
import { User } from "./people";

export const ChannelRole = z.enum(["member", "manager"]);
export type ChannelRole = z.infer<typeof ChannelRole>;

export const NotificationLevel = z.enum(["all", "mentions", "none"]);
export type NotificationLevel = z.infer<typeof NotificationLevel>;

export const ChannelVisibility = z.enum(["public", "private"]);
export type ChannelVisibility = z.infer<typeof ChannelVisibility>;

/** With `restricted`, only the channel's managers and the team's administrators may post. */
export const PostingPolicy = z.enum(["everyone", "restricted"]);
export type PostingPolicy = z.infer<typeof PostingPolicy>;

export const AuthorKind = z.enum(["human", "bot"]);
export type AuthorKind = z.infer<typeof AuthorKind>;

/** A channel with the current user's own state in it. */
export const Channel = z.object({
  id: IdString,
  organizationId: IdString,
  name: z.string().trim().min(1).max(80),
  displayName: z.string().trim().min(1).max(120),
  visibility: ChannelVisibility,
  purpose: z.string().max(250),
  header: z.string().max(1024),
  favorite: z.boolean(),
  muted: z.boolean(),
  notificationLevel: NotificationLevel,
  lastSequence: z.int().min(0),
  unreadCount: z.int().min(0).max(100),
  lastActivityAt: DateTime.nullable(),
  archivedAt: DateTime.nullable(),
  memberCount: z.int().min(0).optional(),
  currentUserRole: ChannelRole.nullish(),
  canManageMembers: z.boolean().optional(),
  canManageRoles: z.boolean().optional(),
  postingPolicy: PostingPolicy.optional(),
});
export type Channel = z.infer<typeof Channel>;

export const DirectParticipant = User.pick({ id: true, accountId: true, displayName: true, status: true });
export type DirectParticipant = z.infer<typeof DirectParticipant>;

export const DirectConversation = z.object({
  id: IdString,
  organizationId: IdString,
  title: z.string().trim().min(1).max(120).nullable(),
  displayName: z.string().trim().min(1).max(640),
  favorite: z.boolean().default(false),
  participants: z.array(DirectParticipant).min(1).max(8),
  lastSequence: z.int().min(0),
  unreadCount: z.int().min(0).max(100),
  lastActivityAt: DateTime.nullable(),
});
export type DirectConversation = z.infer<typeof DirectConversation>;

export const DirectConversationList = z.object({ directMessages: z.array(DirectConversation) });
export type DirectConversationList = z.infer<typeof DirectConversationList>;

export const DirectCandidateList = z.object({ users: z.array(DirectParticipant) });
export type DirectCandidateList = z.infer<typeof DirectCandidateList>;

export const CreateDirectConversationRequest = z.object({
  participantUserIds: z
    .array(IdString)
    .min(1)
    .max(7)
    .refine(areDistinct, "Direct message participants must be unique"),
  title: z.string().trim().min(1).max(120).optional(),
});
export type CreateDirectConversationRequest = z.infer<typeof CreateDirectConversationRequest>;

export const UpdateDirectMessageSettingsRequest = z.object({ favorite: z.boolean() });
export type UpdateDirectMessageSettingsRequest = z.infer<typeof UpdateDirectMessageSettingsRequest>;

export const CreateTeamChannelRequest = z.object({
  name: z
    .string()
    .trim()
    .min(1)
    .max(80)
    .regex(/^[a-z0-9][a-z0-9_-]*$/),
  displayName: Channel.shape.displayName,
  visibility: ChannelVisibility,
});
export type CreateTeamChannelRequest = z.infer<typeof CreateTeamChannelRequest>;

export const UpdateChannelRequest = z
  .object({
    ...CreateTeamChannelRequest.shape,
    purpose: z.string().trim().max(250),
    header: z.string().trim().max(1024),
  })
  .partial()
  .refine(hasAnyField, "At least one channel field is required");
export type UpdateChannelRequest = z.infer<typeof UpdateChannelRequest>;

export const UpdateChannelSettingsRequest = z
  .object({ favorite: z.boolean(), muted: z.boolean(), notificationLevel: NotificationLevel })
  .partial()
  .refine(hasAnyField, "At least one channel setting is required");
export type UpdateChannelSettingsRequest = z.infer<typeof UpdateChannelSettingsRequest>;

export const MemberUser = User.pick({ id: true, displayName: true, status: true });
export type MemberUser = z.infer<typeof MemberUser>;

/** A person or a bot account that is, or could become, a member of a channel. */
export const ChannelMemberUser = MemberUser.extend({ kind: AuthorKind.default("human") });
export type ChannelMemberUser = z.infer<typeof ChannelMemberUser>;

export const ChannelMember = z.object({ user: ChannelMemberUser, role: ChannelRole });
export type ChannelMember = z.infer<typeof ChannelMember>;

export const ChannelManagement = z.object({
  channel: Channel,
  members: z.array(ChannelMember),
  availableUsers: z.array(ChannelMemberUser),
});
export type ChannelManagement = z.infer<typeof ChannelManagement>;

export const ChannelMemberList = z.object({ members: z.array(ChannelMember) });
export type ChannelMemberList = z.infer<typeof ChannelMemberList>;

/** Somebody who may be added to a channel; `membership` is their role when they are in it already. */
export const ChannelMemberCandidate = z.object({
  id: IdString,
  displayName: User.shape.displayName,
  status: z.literal("active"),
  kind: AuthorKind,
  membership: ChannelRole.nullable(),
});
export type ChannelMemberCandidate = z.infer<typeof ChannelMemberCandidate>;

export const ChannelMemberCandidatePage = z.object({
  users: z.array(ChannelMemberCandidate).max(100),
  nextCursor: NextCursor,
});
export type ChannelMemberCandidatePage = z.infer<typeof ChannelMemberCandidatePage>;

export const BrowsableChannel = Channel.pick({
  id: true,
  name: true,
  displayName: true,
  purpose: true,
}).extend({
  memberCount: z.int().min(0),
  lastActivityAt: DateTime.nullable(),
  joined: z.boolean(),
});
export type BrowsableChannel = z.infer<typeof BrowsableChannel>;

export const ChannelBrowseList = z.object({ channels: z.array(BrowsableChannel) });
export type ChannelBrowseList = z.infer<typeof ChannelBrowseList>;

export const ChannelBrowseQuery = z.object({
  q: z.string().trim().max(200).optional(),
  limit: z.coerce.number().int().min(1).max(100).default(50),
});
export type ChannelBrowseQuery = z.infer<typeof ChannelBrowseQuery>;

export const ManagedChannelList = z.object({ channels: z.array(Channel) });
export type ManagedChannelList = z.infer<typeof ManagedChannelList>;

export const AddChannelMemberRequest = z.object({
  userId: IdString,
  role: ChannelRole.default("member"),
});
export type AddChannelMemberRequest = z.infer<typeof AddChannelMemberRequest>;

export const UpdateChannelMemberRoleRequest = z.object({ role: ChannelRole });
export type UpdateChannelMemberRoleRequest = z.infer<typeof UpdateChannelMemberRoleRequest>;
