/*
 * Lists the members of a channel and lets its managers add, change and remove them. The routes
 * check the right and read the request, while the rules on seats and the notices to clients are in
 * channels.ts. Changes are answered with answerManagement, which builds the state of the channel
 * after the change, so clients need no second request. Changing a role asks for manage_roles, the
 * other changes for manage_members.
 */
import {
  AddChannelMemberRequest,
  ChannelMemberCandidatePage,
  ChannelMemberList,
  UpdateChannelMemberRoleRequest,
} from "../../src/contracts/conversations";
import { Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { type Call, type Route, route } from "../core/route";
import {
  addMember,
  answerManagement,
  changeMemberRole,
  channelFor,
  managedChannel,
  removeMember,
  toMembers,
} from "./channels";
import { conversationsWith } from "./conversation";

/** The member of a request that changes their role or takes their place away. */
function otherMember(call: Call<"channelId" | "userId">): string {
  const userId = call.param("userId");
  // Keeps managers from demoting or removing themselves here. Leaving has its own route, which
  // anybody with a seat can use.
  if (userId !== call.user.id) return userId;
  throw new Refusal(409, "CHANNEL_MANAGER_SELF_CHANGE", "Managers cannot change their own membership");
}

export const channelMemberRoutes: readonly Route[] = [
  route("GET", "/channels/:channelId/members", (call) => {
    const { company, user } = call;
    const id = call.param("channelId");
    // Direct conversations answer, too.
    const own = conversationsWith(company, user.id).find((conversation) => conversation.id === id);
    // A conversation in which the user has a seat is taken as it is, whatever its kind. Otherwise
    // channelFor decides, which lets people look into public channels that they have not joined.
    // Both results have seats, which is all that toMembers reads.
    return call.answer(ChannelMemberList, {
      members: toMembers(company, own ?? channelFor(company, id, user)),
    });
  }),
  route("GET", "/channels/:channelId/member-candidates", (call) => {
    const channel = managedChannel(call, "manage_members");
    const query = call.query(PageQuery);
    // Goes through the whole team, dropping people by returning an empty list. Members of the
    // channel stay in, marked with their role; a null membership means that the person can still
    // be added.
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
    addMember(call.company, channel, call.user, userId, role);
    return answerManagement(call, channel);
  }),
  route("PATCH", "/channels/:channelId/members/:userId", async (call) => {
    const channel = managedChannel(call, "manage_roles");
    // Runs before the body is read, so a request about oneself is refused whatever it asks for.
    const userId = otherMember(call);
    changeMemberRole(call.company, channel, userId, (await call.body(UpdateChannelMemberRoleRequest)).role);
    return answerManagement(call, channel);
  }),
  route("DELETE", "/channels/:channelId/members/:userId", (call) => {
    const channel = managedChannel(call, "manage_members");
    // The arguments are worked out first, so otherMember can refuse before removeMember touches a
    // seat.
    removeMember(call.company, channel, call.user, otherMember(call));
    return answerManagement(call, channel);
  }),
];
