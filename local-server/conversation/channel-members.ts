import {
  AddChannelMemberRequest,
  ChannelMemberCandidatePage,
  ChannelMemberList,
  UpdateChannelMemberRoleRequest,
} from "../../src/contracts/conversations";
import { found, Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { type Call, type Route, route } from "../core/route";
import { nameOf } from "../people/people";
import {
  answerManagement,
  channelFor,
  checkKeepsManager,
  managedChannel,
  tellOfAccess,
  toMembers,
} from "./channels";
import { type ChannelState, conversationsWith, newSeat } from "./conversation";
import { recordEvent } from "./messages";

/** The member of the request, whose role or place is about to change. */
function changingMember(call: Call<"channelId" | "userId">, channel: ChannelState) {
  const userId = call.param("userId");
  const seat = found(channel.seats.get(userId), "Member");
  if (userId === call.user.id) {
    throw new Refusal(409, "CHANNEL_MANAGER_SELF_CHANGE", "Managers cannot change their own membership");
  }
  return { userId, seat };
}

export const channelMemberRoutes: readonly Route[] = [
  route("GET", "/channels/:channelId/members", (call) => {
    const { company, user } = call;
    const id = call.param("channelId");
    // Direct conversations answer, too.
    const own = conversationsWith(company, user.id).find((conversation) => conversation.id === id);
    return call.answer(ChannelMemberList, {
      members: toMembers(company, own ?? channelFor(company, id, user)),
    });
  }),
  route("GET", "/channels/:channelId/member-candidates", (call) => {
    const channel = managedChannel(call, "manage_members");
    const query = call.query(PageQuery);
    const candidates = call.company.usersOf(channel.teamId).flatMap(({ id, accountId }) => {
      const { displayName, email, status, kind } = call.company.person(accountId);
      if (status !== "active" || !contains(`${displayName} ${email}`, query.q)) return [];
      return [{ id, displayName, status, kind, membership: channel.seats.get(id)?.role ?? null }];
    });
    const { page, nextCursor } = cutPage(candidates, query);
    return call.answer(ChannelMemberCandidatePage, { users: page, nextCursor });
  }),
  route("POST", "/channels/:channelId/members", async (call) => {
    const channel = managedChannel(call, "manage_members");
    const { userId, role } = await call.body(AddChannelMemberRequest);
    if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
    if (channel.seats.has(userId)) throw new Refusal(409, "CHANNEL_MEMBER_EXISTS", "Already a member");
    const name = nameOf(call.company, userId);
    channel.seats.set(userId, { ...newSeat(call.company.now()), role });
    recordEvent(call.company, channel, call.user.id, "invite", name);
    tellOfAccess(call, channel, userId, "refresh");
    return answerManagement(call, channel);
  }),
  route("PATCH", "/channels/:channelId/members/:userId", async (call) => {
    const channel = managedChannel(call, "manage_roles");
    const { seat, userId } = changingMember(call, channel);
    const { role } = await call.body(UpdateChannelMemberRoleRequest);
    if (role === "member") checkKeepsManager(channel, userId);
    seat.role = role;
    tellOfAccess(call, channel, userId, "refresh");
    return answerManagement(call, channel);
  }),
  route("DELETE", "/channels/:channelId/members/:userId", (call) => {
    const channel = managedChannel(call, "manage_members");
    const { userId } = changingMember(call, channel);
    checkKeepsManager(channel, userId);
    recordEvent(call.company, channel, call.user.id, "remove", nameOf(call.company, userId));
    channel.seats.delete(userId);
    tellOfAccess(call, channel, userId, "remove");
    return answerManagement(call, channel);
  }),
];
