/*
 * Describes channels as administrators manage them: cursor-paged lists of channels, members and
 * candidates for membership, and the body that changes a channel. The people and channel parts
 * come from shared schemas.
 */
import * as z from "zod/mini";
import {
  ChannelDisplayName,
  ChannelMember,
  ChannelMemberUser,
  ChannelVisibility,
  PostingPolicy,
} from "../conversations";
import {
  Count,
  checked,
  DateTime,
  hasAnyField,
  IdString,
  NextCursor,
  shownName,
  trimmedText,
} from "../fields";
import { Organization } from "../people";

/**
 * A missing postingPolicy parses as "everyone". lastActivityAt may be null, so sorting or
 * formatting has to allow for it.
 */
export const AdminChannel = z.object({
  id: IdString,
  organization: Organization,
  name: trimmedText(1, 80),
  displayName: shownName(ChannelDisplayName),
  visibility: ChannelVisibility,
  postingPolicy: z._default(PostingPolicy, "everyone"),
  archivedAt: z.nullable(DateTime),
  memberCount: Count,
  messageCount: Count,
  lastActivityAt: z.nullable(DateTime),
  createdAt: DateTime,
});
export type AdminChannel = z.infer<typeof AdminChannel>;

export const AdminChannelPage = z.object({ channels: z.array(AdminChannel), nextCursor: NextCursor });
export type AdminChannelPage = z.infer<typeof AdminChannelPage>;

export const AdminChannelMemberPage = z.object({ members: z.array(ChannelMember), nextCursor: NextCursor });
export type AdminChannelMemberPage = z.infer<typeof AdminChannelMemberPage>;

export const AdminChannelCandidatePage = z.object({
  users: z.array(z.extend(ChannelMemberUser, { email: z.email() })),
  nextCursor: NextCursor,
});
export type AdminChannelCandidatePage = z.infer<typeof AdminChannelCandidatePage>;

/**
 * Both fields are optional, but an empty body is refused. The client sends archived as true or
 * false, whereas AdminChannel reports a time or null in archivedAt.
 */
export const AdminChannelUpdate = checked(
  z.partial(z.object({ visibility: ChannelVisibility, archived: z.boolean() })),
  z.refine(hasAnyField, "At least one channel administration field is required"),
);
export type AdminChannelUpdate = z.infer<typeof AdminChannelUpdate>;
