/*
 * Defines what client and server exchange about channels and direct conversations: the records,
 * their members, and the bodies that create or change them. Length limits are constants shared by
 * records and requests, so both sides of a limit move together. Narrower shapes are picked from
 * User and Channel instead of being written anew, so a change to a picked field reaches them too.
 * Update bodies make their fields optional and then refuse a body in which none is set.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  Count,
  checked,
  DateTime,
  hasAnyField,
  IdString,
  integer,
  list,
  NextCursor,
  oneOf,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "./fields";
import { DisplayName, User } from "./people";

export const ConversationType = oneOf(["channel", "direct"]);
export type ConversationType = z.infer<typeof ConversationType>;

export const ChannelRole = oneOf(["member", "manager"]);
export type ChannelRole = z.infer<typeof ChannelRole>;

export const NotificationLevel = oneOf(["all", "mentions", "none"]);
export type NotificationLevel = z.infer<typeof NotificationLevel>;

export const ChannelVisibility = oneOf(["public", "private"]);
export type ChannelVisibility = z.infer<typeof ChannelVisibility>;

/** With `restricted`, only the channel's managers and the team's administrators may post. */
export const PostingPolicy = oneOf(["everyone", "restricted"]);
export type PostingPolicy = z.infer<typeof PostingPolicy>;

export const AuthorKind = oneOf(["human", "bot"]);
export type AuthorKind = z.infer<typeof AuthorKind>;

/**
 * Limits the channel's `name`, the lower-case handle, and not its `id`; the next constant limits
 * the display name.
 */
export const maxChannelIdLength = 80;
export const maxChannelNameLength = 120;
export const maxChannelPurposeLength = 250;
export const maxChannelHeaderLength = 1024;

export const ChannelDisplayName = trimmedText(1, maxChannelNameLength);

/** A channel with the current user's own state in it. */
export const Channel = z.object({
  id: IdString,
  organizationId: IdString,
  name: trimmedText(1, maxChannelIdLength),
  displayName: shownName(ChannelDisplayName),
  visibility: ChannelVisibility,
  purpose: text(0, maxChannelPurposeLength),
  header: text(0, maxChannelHeaderLength),
  favorite: z.boolean(),
  muted: z.boolean(),
  notificationLevel: NotificationLevel,
  lastSequence: Count,
  unreadCount: integer(0, 100),
  lastActivityAt: z.nullable(DateTime),
  archivedAt: z.nullable(DateTime),
  memberCount: z.optional(Count),
  currentUserRole: z.nullish(ChannelRole),
  canManageMembers: z.optional(z.boolean()),
  canManageRoles: z.optional(z.boolean()),
  postingPolicy: z.optional(PostingPolicy),
});
/**
 * `memberCount`, `canManageMembers`, `canManageRoles` and `postingPolicy` may be undefined, and
 * `currentUserRole` may be null as well, so readers have to handle an absent value before relying
 * on them. `unreadCount` stops at 100, so 100 cannot be read as an exact number; a producer that
 * sends 101 has the whole channel refused.
 */
export type Channel = z.infer<typeof Channel>;

/**
 * Only these four fields of a user pass; the others are stripped when a participant is parsed.
 */
export const DirectParticipant = z.pick(User, { id: true, accountId: true, displayName: true, status: true });
export type DirectParticipant = z.infer<typeof DirectParticipant>;

export const maxDirectTitleLength = 120;
/**
 * Counts everybody in the conversation including the person who starts it, which is why the create
 * request subtracts one.
 */
export const maxDirectParticipants = 8;

export const DirectConversation = z.object({
  id: IdString,
  organizationId: IdString,
  title: z.nullable(shownName(trimmedText(1, maxDirectTitleLength))),
  displayName: shownName(trimmedText(1, 640)),
  favorite: z._default(z.boolean(), false),
  participants: list(DirectParticipant, 1, maxDirectParticipants),
  lastSequence: Count,
  unreadCount: integer(0, 100),
  lastActivityAt: z.nullable(DateTime),
});
/**
 * `title` is null when nobody gave one, while `displayName` is required, so there is a name to
 * show in either case. `favorite` is false where the sender leaves it out.
 */
export type DirectConversation = z.infer<typeof DirectConversation>;

export const DirectConversationList = z.object({ directMessages: z.array(DirectConversation) });
export type DirectConversationList = z.infer<typeof DirectConversationList>;

export const DirectCandidateList = z.object({ users: z.array(DirectParticipant) });
export type DirectCandidateList = z.infer<typeof DirectCandidateList>;

/**
 * The list names the others, not the creator: with a maximum of 8 it takes 1 to 7 ids, and eight
 * are refused. A repeated id is refused rather than dropped, so ["a", "a"] fails. `title` may be
 * left out, but if given it needs at least one character.
 */
export const CreateDirectConversationRequest = z.object({
  participantUserIds: checked(
    list(IdString, 1, maxDirectParticipants - 1),
    z.refine(areDistinct, "Direct message participants must be unique"),
  ),
  title: z.optional(trimmedText(1, maxDirectTitleLength)),
});
export type CreateDirectConversationRequest = z.infer<typeof CreateDirectConversationRequest>;

export const UpdateDirectMessageSettingsRequest = z.object({ favorite: z.boolean() });
export type UpdateDirectMessageSettingsRequest = z.infer<typeof UpdateDirectMessageSettingsRequest>;

/**
 * The name must begin with a lower-case letter or a digit; hyphens and underscores may follow.
 * Capitals are refused and not folded, so "Dev" and "_dev" both fail. Channel checks only the
 * length of `name`, so a record whose name does not fit this pattern can still be read.
 */
export const CreateTeamChannelRequest = z.object({
  name: checked(trimmedText(1, maxChannelIdLength), z.regex(/^[a-z0-9][a-z0-9_-]*$/)),
  displayName: ChannelDisplayName,
  visibility: ChannelVisibility,
});
export type CreateTeamChannelRequest = z.infer<typeof CreateTeamChannelRequest>;

/**
 * Extending comes before making the fields optional, so all five may be left out while each keeps
 * its own rule, such as the name's pattern. The refinement sees the parsed body: { other: 1 } has
 * been stripped to {} and is refused. { purpose: " " } is trimmed to "" and still counts as a
 * change, which is how a purpose is cleared.
 */
export const UpdateChannelRequest = checked(
  z.partial(
    z.extend(CreateTeamChannelRequest, {
      purpose: trimmedText(0, maxChannelPurposeLength),
      header: trimmedText(0, maxChannelHeaderLength),
    }),
  ),
  z.refine(hasAnyField, "At least one channel field is required"),
);
export type UpdateChannelRequest = z.infer<typeof UpdateChannelRequest>;

/**
 * A field counts by its value and not by its key or truth: { muted: false } is a change, whereas {
 * muted: undefined } is refused like an empty body.
 */
export const UpdateChannelSettingsRequest = checked(
  z.partial(z.object({ favorite: z.boolean(), muted: z.boolean(), notificationLevel: NotificationLevel })),
  z.refine(hasAnyField, "At least one channel setting is required"),
);
export type UpdateChannelSettingsRequest = z.infer<typeof UpdateChannelSettingsRequest>;

/**
 * Leaves out the `accountId` that DirectParticipant carries, so the two shapes are not
 * interchangeable.
 */
export const MemberUser = z.pick(User, { id: true, displayName: true, status: true });
export type MemberUser = z.infer<typeof MemberUser>;

/** A person or a bot account that is, or could become, a member of a channel. */
export const ChannelMemberUser = z.extend(MemberUser, { kind: z._default(AuthorKind, "human") });
/**
 * After parsing `kind` is present: a user sent without it is taken for a human, so bot accounts
 * have to be marked by the sender.
 */
export type ChannelMemberUser = z.infer<typeof ChannelMemberUser>;

export const ChannelMember = z.object({ user: ChannelMemberUser, role: ChannelRole });
export type ChannelMember = z.infer<typeof ChannelMember>;

/**
 * Puts the channel, its members and the users on offer into one answer, so a caller can draw them
 * from the same moment's data without three requests.
 */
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
  displayName: shownName(DisplayName),
  status: z.literal("active"),
  kind: AuthorKind,
  membership: z.nullable(ChannelRole),
});
export type ChannelMemberCandidate = z.infer<typeof ChannelMemberCandidate>;

/**
 * Candidates admit only the status "active", so one entry with another status fails the whole
 * page; the producer must filter before it answers. A page holds at most 100.
 */
export const ChannelMemberCandidatePage = z.object({
  users: list(ChannelMemberCandidate, 0, 100),
  nextCursor: NextCursor,
});
export type ChannelMemberCandidatePage = z.infer<typeof ChannelMemberCandidatePage>;

/**
 * Leaves out the current user's settings and read state, which Channel requires, so that channels
 * the person has not joined can be described too. `memberCount` is required here although it is
 * optional in Channel.
 */
export const BrowsableChannel = z.extend(
  z.pick(Channel, {
    id: true,
    name: true,
    displayName: true,
    purpose: true,
  }),
  {
    memberCount: Count,
    lastActivityAt: z.nullable(DateTime),
    joined: z.boolean(),
  },
);
export type BrowsableChannel = z.infer<typeof BrowsableChannel>;

export const ChannelBrowseList = z.object({ channels: z.array(BrowsableChannel) });
export type ChannelBrowseList = z.infer<typeof ChannelBrowseList>;

/** As many channels as the server lists where nobody asks for more or fewer. */
export const usualBrowseLength = 50;

/**
 * Without `limit` the result is the number 50; Zod hands a default out directly and does not send
 * it through the query parser. A limit that is given has to lie between 1 and 100.
 */
export const ChannelBrowseQuery = z.object({
  q: z.optional(trimmedText(0, 200)),
  limit: z._default(queryInteger(1, 100), usualBrowseLength),
});
export type ChannelBrowseQuery = z.infer<typeof ChannelBrowseQuery>;

/**
 * Holds full Channel records, unlike ChannelBrowseList with its reduced ones.
 */
export const ManagedChannelList = z.object({ channels: z.array(Channel) });
export type ManagedChannelList = z.infer<typeof ManagedChannelList>;

/**
 * A body without a role adds an ordinary member, so a manager has to be asked for by name.
 */
export const AddChannelMemberRequest = z.object({
  userId: IdString,
  role: z._default(ChannelRole, "member"),
});
export type AddChannelMemberRequest = z.infer<typeof AddChannelMemberRequest>;

/**
 * Has no default on purpose of the check: a missing role fails, where a default of "member" would
 * turn an incomplete body into a demotion.
 */
export const UpdateChannelMemberRoleRequest = z.object({ role: ChannelRole });
export type UpdateChannelMemberRoleRequest = z.infer<typeof UpdateChannelMemberRoleRequest>;
