/*
 * Creates, finds, changes and archives the channels of a team, and decides who is in them. A
 * channel lives in the map from conversationsIn, and its `seats`, keyed by user id, are the record
 * from which membership, roles and personal settings are read. Requests for one channel pass
 * channelFor, which settles whether the user may know of it; managing it also takes a right,
 * checked by managedChannel. Checks come before the first write, because nothing is rolled back
 * when a Refusal is thrown. Changes are then made in place, noted with recordEvent where members
 * should read of them, and passed on to clients by tellOfAccess.
 */
import { randomUUID } from "node:crypto";
import {
  Channel,
  ChannelBrowseList,
  ChannelBrowseQuery,
  ChannelManagement,
  type ChannelMember,
  type ChannelRole,
  CreateTeamChannelRequest,
  ManagedChannelList,
  UpdateChannelRequest,
  UpdateChannelSettingsRequest,
} from "../../src/contracts/conversations";
import { teamAndUserSettings } from "../console/policies";
import type { Company, TeamUser } from "../core/company";
import { forbidden, found, Refusal } from "../core/errors";
import { contains } from "../core/lists";
import { type Call, type Route, route } from "../core/route";
import { isTeamAdmin, nameOf, toAuthor } from "../people/people";
import { permits } from "../people/permissions";
import {
  type ChannelState,
  type Conversation,
  conversationFor,
  conversationsIn,
  conversationsWith,
  countUnread,
  managesChannel,
  newConversation,
  newSeat,
  permitsIn,
} from "./conversation";
import { recordEvent } from "./messages";

type NewChannel = Pick<ChannelState, "id" | "teamId" | "name" | "displayName"> & Partial<ChannelState>;

/** Adds a channel that nobody is in yet. */
export function addChannel(company: Company, channel: NewChannel): ChannelState {
  // The given fields are spread last, so they win over these defaults and over those of
  // newConversation. The seats start out empty unless given, and callers that need a manager set
  // that seat themselves.
  const added: ChannelState = {
    kind: "channel",
    visibility: "public",
    purpose: "",
    header: "",
    postingPolicy: "everyone",
    archivedAt: null,
    ...newConversation(company),
    ...channel,
  };
  conversationsIn(company).set(added.id, added);
  return added;
}

/** A channel that the user may know of: a public one of the team, or one of their own. */
export function channelFor(company: Company, channelId: string, user: TeamUser): ChannelState {
  const channel = conversationsIn(company).get(channelId);
  // Team administrators see private channels without a seat. A channel of another team, a hidden
  // one, a direct conversation and an unknown id all end in the same CHANNEL_NOT_FOUND, so the
  // answer does not give away that a private channel exists.
  const visible =
    channel?.kind === "channel" &&
    channel.teamId === user.teamId &&
    (channel.visibility === "public" || channel.seats.has(user.id) || isTeamAdmin(user));
  return found(visible ? channel : undefined, "Channel", "CHANNEL_NOT_FOUND");
}

/**
 * Takes the conversations in which the user has a seat and leaves out the direct ones. A public
 * channel that the user has not joined is not among them.
 */
export function channelsOf(company: Company, user: TeamUser): ChannelState[] {
  return conversationsWith(company, user.id).filter((conversation) => conversation.kind === "channel");
}

type ChannelRight = "manage_settings" | "manage_members" | "manage_roles" | "archive";

/** Whether the roles of a user allow them to manage a channel in this way. */
function mayInChannel(company: Company, channel: ChannelState, user: TeamUser, right: ChannelRight): boolean {
  // The name of the permission depends on the visibility: archiving a private channel asks for
  // `channel.private.archive`. Making a channel private or public therefore changes which
  // permissions count.
  return permitsIn(company, channel, user, `channel.${channel.visibility}.${right}`);
}

/**
 * Describes a channel as one user sees it, so the result must not be sent to another. Without a
 * seat the personal fields fall back to defaults: not favorite, not muted, level `all` and a null
 * role.
 */
export function toChannel(company: Company, channel: ChannelState, user: TeamUser): Channel {
  const seat = channel.seats.get(user.id);
  return {
    id: channel.id,
    organizationId: channel.teamId,
    name: channel.name,
    displayName: channel.displayName,
    visibility: channel.visibility,
    purpose: channel.purpose,
    header: channel.header,
    favorite: seat?.favorite ?? false,
    muted: seat?.muted ?? false,
    notificationLevel: seat?.notificationLevel ?? "all",
    lastSequence: channel.lastSequence,
    unreadCount: countUnread(channel, user.id),
    lastActivityAt: channel.messages.at(-1)?.createdAt ?? null,
    archivedAt: channel.archivedAt,
    memberCount: channel.seats.size,
    currentUserRole: seat?.role ?? null,
    canManageMembers: mayInChannel(company, channel, user, "manage_members"),
    canManageRoles: mayInChannel(company, channel, user, "manage_roles"),
    postingPolicy: channel.postingPolicy,
  };
}

/**
 * Follows the order of the seats. The status comes from the person behind the user, as it belongs
 * to the account and not to the team.
 */
export function toMembers(company: Company, { seats }: Conversation): ChannelMember[] {
  return [...seats].map(([userId, { role }]) => {
    const { id, displayName, kind } = toAuthor(company, userId);
    const { status } = company.person(company.user(userId).accountId);
    return { user: { id, displayName, status, kind }, role };
  });
}

function toManagement(company: Company, channel: ChannelState, user: TeamUser): ChannelManagement {
  // Those who could be added: users of the team without a seat, from which inactive people are
  // dropped below.
  const outside = company.usersOf(channel.teamId).filter(({ id }) => !channel.seats.has(id));
  return {
    channel: toChannel(company, channel, user),
    members: toMembers(company, channel),
    availableUsers: outside.flatMap(({ id, accountId }) => {
      const { displayName, status, kind } = company.person(accountId);
      return status === "active" ? [{ id, displayName, status, kind }] : [];
    }),
  };
}

type ChannelCall = Call<"channelId">;

/** The channel of the request, in which the person must have this right. */
export function managedChannel(call: ChannelCall, right: ChannelRight): ChannelState {
  // Visibility comes first: a channel that the user may not know of is answered as not found, and
  // just a visible one as forbidden.
  const channel = channelFor(call.company, call.param("channelId"), call.user);
  if (mayInChannel(call.company, channel, call.user, right)) return channel;
  throw forbidden("Only managers of the channel may do this");
}

export function answerManagement(call: ChannelCall, channel: ChannelState): Response {
  return call.answer(ChannelManagement, toManagement(call.company, channel, call.user));
}

/**
 * Tells one person's clients that a channel changed for them. The event carries the id and the
 * action but none of the channel's data, so what a client shows comes from a request with its own
 * checks.
 */
function tellOfAccess(
  company: Company,
  channel: ChannelState,
  userId: string,
  action: "refresh" | "remove",
): void {
  const access = { channelId: channel.id, action };
  company.tell(company.user(userId), { type: "channel.access.changed", ...access });
}

/** Has the clients of everybody in a channel fetch it anew. */
export function tellOfChange(company: Company, channel: ChannelState): void {
  // Reaches those with a seat. People who merely see a public channel in the browser of channels
  // are not told.
  for (const userId of channel.seats.keys()) tellOfAccess(company, channel, userId, "refresh");
}

/** Has a person's clients fetch all of their channels anew, and with them what the person may do there. */
export function tellOfRights(company: Company, user: TeamUser): void {
  for (const channel of channelsOf(company, user)) tellOfAccess(company, channel, user.id, "refresh");
}

/**
 * Gives a user a seat in a channel. The caller has to have checked the inviter's right, as
 * managedChannel does; here just the state of the channel is checked.
 */
export function addMember(
  company: Company,
  channel: ChannelState,
  inviter: TeamUser,
  userId: string,
  role: ChannelRole,
): void {
  if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
  if (channel.seats.has(userId)) throw new Refusal(409, "CHANNEL_MEMBER_EXISTS", "Already a member");
  // Looked up ahead of the write, so that an error here leaves no seat behind.
  const name = nameOf(company, userId);
  channel.seats.set(userId, { ...newSeat(company.now()), role });
  recordEvent(company, channel, inviter.id, "invite", name);
  tellOfAccess(company, channel, userId, "refresh");
}

export function changeMemberRole(
  company: Company,
  channel: ChannelState,
  userId: string,
  role: ChannelRole,
): void {
  const seat = found(channel.seats.get(userId), "Member");
  // Only a change to `member` can cost the channel its last manager, so promoting somebody needs
  // no check.
  if (role === "member") checkKeepsManager(channel, userId);
  seat.role = role;
  tellOfAccess(company, channel, userId, "refresh");
}

export function removeMember(
  company: Company,
  channel: ChannelState,
  remover: TeamUser,
  userId: string,
): void {
  // Called for its refusal alone, when the user has no seat.
  found(channel.seats.get(userId), "Member");
  checkKeepsManager(channel, userId);
  // The event is recorded while the seat is still there. The notice to the removed person follows
  // the deletion, so a client that asks again at once already finds itself outside.
  recordEvent(company, channel, remover.id, "remove", nameOf(company, userId));
  channel.seats.delete(userId);
  tellOfAccess(company, channel, userId, "remove");
}

function checkNameIsFree(call: Call, name: string, own?: ChannelState): void {
  // Names are compared exactly and within the user's team. Archived channels keep theirs, so
  // restoring one cannot lead to a clash. `own` lets a channel keep its name when it is changed.
  const taken = [...conversationsIn(call.company).values()].some(
    (one) => one.kind === "channel" && one.teamId === call.user.teamId && one.name === name && one !== own,
  );
  if (taken) throw new Refusal(409, "CHANNEL_NAME_EXISTS", "The channel name is taken");
}

/** Refuses one more channel than the company allows a team to have, archived ones included. */
function checkHasRoom({ company, user }: Call): void {
  const { maxChannelsPerTeam } = teamAndUserSettings.of(company);
  const channels = [...conversationsIn(company).values()].filter(
    ({ kind, teamId }) => kind === "channel" && teamId === user.teamId,
  );
  // With a limit of 3, a team that has 2 channels may add one, and a team that has 3 may not.
  if (channels.length < maxChannelsPerTeam) return;
  throw new Refusal(
    409,
    "TEAM_CHANNEL_LIMIT",
    `팀에는 최대 ${maxChannelsPerTeam}개의 채널을 만들 수 있습니다.`,
    `A team can have up to ${maxChannelsPerTeam} channels.`,
  );
}

/**
 * Makes the handler for archiving or, with false, for restoring. Both need the same right.
 */
function archive(isArchived: boolean) {
  return (call: ChannelCall) => {
    const channel = managedChannel(call, "archive");
    // Acts only if the state differs from the wanted one. Archiving an archived channel keeps its
    // first date and records no second event, but is answered like a success.
    if ((channel.archivedAt !== null) !== isArchived) {
      channel.archivedAt = isArchived ? call.company.now() : null;
      recordEvent(call.company, channel, call.user.id, isArchived ? "archive" : "restore");
    }
    return answerManagement(call, channel);
  };
}

/** Refuses that a channel loses its only manager. */
function checkKeepsManager(channel: ChannelState, leavingId: string): void {
  // With one manager, that person cannot leave or be demoted. With two, either can go, and the one
  // who is left is then held. Members who are not managers pass in any case.
  const managers = [...channel.seats].filter(([, { role }]) => role === "manager").map(([id]) => id);
  if (managers.length === 1 && managers[0] === leavingId) {
    throw new Refusal(409, "CHANNEL_REQUIRES_MANAGER", "A channel needs at least one manager");
  }
}

export const channelRoutes: readonly Route[] = [
  route("POST", "/channels", async (call) => {
    const request = await call.body(CreateTeamChannelRequest);
    // The right depends on the visibility asked for, so somebody may be allowed to create public
    // channels but not private ones.
    if (!permits(call.company, call.user, `channel.${request.visibility}.create`)) {
      throw forbidden("You may not create such channels");
    }
    // Nothing is awaited from here until the channel is in the map, so no other request can take
    // the name or the last free place in between. An await among these lines would break that.
    checkNameIsFree(call, request.name);
    checkHasRoom(call);
    // The id and the team follow the request in the spread, so a request cannot choose them.
    const channel = addChannel(call.company, { ...request, id: randomUUID(), teamId: call.user.teamId });
    // The creator is seated as manager, which gives checkKeepsManager a manager to hold on to from
    // the first moment.
    channel.seats.set(call.user.id, { ...newSeat(channel.createdAt), role: "manager" });
    recordEvent(call.company, channel, call.user.id, "create");
    return call.answer(Channel, toChannel(call.company, channel, call.user));
  }),
  route("GET", "/channels/browse", (call) => {
    const { q = "", limit } = call.query(ChannelBrowseQuery);
    // The limit is applied after the filters, so it counts matches and not channels looked at.
    // Private channels are left out even for those who are in them.
    const channels = [...conversationsIn(call.company).values()]
      .filter((one) => one.kind === "channel")
      .filter(({ teamId, visibility, archivedAt }) => {
        return teamId === call.user.teamId && visibility === "public" && archivedAt === null;
      })
      .filter(({ name, displayName, purpose }) => contains(`${name} ${displayName} ${purpose}`, q))
      .slice(0, limit)
      .map((channel) => ({
        ...toChannel(call.company, channel, call.user),
        memberCount: channel.seats.size,
        joined: channel.seats.has(call.user.id),
      }));
    return call.answer(ChannelBrowseList, { channels });
  }),
  route("GET", "/channels/managed", (call) => {
    // Starts from the user's own channels, so an administrator does not get channels here in which
    // they have no seat.
    const managed = channelsOf(call.company, call.user).filter((one) => managesChannel(one, call.user));
    return call.answer(ManagedChannelList, {
      channels: managed.map((one) => toChannel(call.company, one, call.user)),
    });
  }),
  route("POST", "/channels/:channelId/join", (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
    // Joining twice changes nothing and records no event. A private channel gets this far without
    // a seat just for team administrators, who can see it but still need an invitation.
    if (!channel.seats.has(call.user.id)) {
      if (channel.visibility === "private") throw forbidden("A private channel is joined by invitation");
      channel.seats.set(call.user.id, newSeat(call.company.now()));
      recordEvent(call.company, channel, call.user.id, "join");
    }
    return call.answer(Channel, toChannel(call.company, channel, call.user));
  }),
  route("DELETE", "/channels/:channelId/membership", (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    // Leaving a channel that one is not in counts as done, so a repeated request does not fail.
    if (!channel.seats.has(call.user.id)) return call.done();
    checkKeepsManager(channel, call.user.id);
    recordEvent(call.company, channel, call.user.id, "leave");
    channel.seats.delete(call.user.id);
    return call.done();
  }),
  route("GET", "/channels/:channelId/management", (call) =>
    answerManagement(call, managedChannel(call, "manage_settings")),
  ),
  route("PATCH", "/channels/:channelId", async (call) => {
    const channel = managedChannel(call, "manage_settings");
    const changes = await call.body(UpdateChannelRequest);
    // Passes the channel itself, so that sending its present name again is not taken for a clash.
    if (changes.name) checkNameIsFree(call, changes.name, channel);
    Object.assign(channel, changes);
    // Follows the write, since clients fetch the channel as soon as they hear of it.
    tellOfChange(call.company, channel);
    return answerManagement(call, channel);
  }),
  route("POST", "/channels/:channelId/archive", archive(true)),
  route("POST", "/channels/:channelId/restore", archive(false)),
  route("PATCH", "/channels/:channelId/settings", async (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    // These settings are kept on the user's own seat, so they need one and no right to manage. The
    // call to channelFor before it keeps direct conversations out of this route.
    const { seat } = conversationFor(call.company, channel.id, call.user);
    Object.assign(seat, await call.body(UpdateChannelSettingsRequest));
    return call.answer(Channel, toChannel(call.company, channel, call.user));
  }),
];
