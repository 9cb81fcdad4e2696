/*
 * Serves channels, their members, direct conversations and each person's sidebar. Handlers find
 * the conversation through the user who asks, check the right to manage where one is needed,
 * change the shared state in place and answer with a view made for that user. Membership is a seat
 * in the channel's map, which holds the role and personal settings, so adding or deleting a seat
 * is what joins or removes someone. Changes of membership are recorded as events in the channel,
 * and changes made by a manager are also sent to the accounts concerned.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod";
import {
  AddChannelMemberRequest,
  Channel,
  ChannelBrowseList,
  ChannelBrowseQuery,
  ChannelManagement,
  ChannelMemberCandidatePage,
  ChannelMemberList,
  CreateDirectConversationRequest,
  CreateTeamChannelRequest,
  DirectCandidateList,
  DirectConversation,
  DirectConversationList,
  ManagedChannelList,
  UpdateChannelMemberRoleRequest,
  UpdateChannelRequest,
  UpdateChannelSettingsRequest,
  UpdateDirectMessageSettingsRequest,
} from "../../src/contracts/conversations";
import {
  CreateSidebarCategoryRequest,
  SidebarCategory,
  SidebarLayout,
  UpdateChannelCategoryRequest,
  UpdateSidebarCategoryOrderRequest,
  UpdateSidebarChannelOrderRequest,
  UpdateSidebarDirectMessageOrderRequest,
} from "../../src/contracts/sidebar";
import { forbidden, found, Refusal } from "../errors";
import { type Call, type Route, route } from "../http/route";
import { type ChannelState, newSeat } from "../state/company";
import {
  addChannel,
  channelFor,
  conversationFor,
  managesChannel,
  openDirect,
  toChannel,
  toDirect,
  toManagement,
  toMembers,
} from "../state/conversations";
import { recordEvent } from "../state/messages";
import { nameOf } from "../state/people";
import { channelsOf, directsOf, moveToCategory, reorder, toLayout } from "../state/sidebar";

type ChannelCall = Call<"channelId">;

/** The channel of the request, which the person must manage. */
function managedChannel(call: ChannelCall): ChannelState {
  const channel = channelFor(call.company, call.param("channelId"), call.user);
  if (!managesChannel(channel, call.user)) throw forbidden("Only managers of the channel may do this");
  return channel;
}

function answerManagement(call: ChannelCall, channel: ChannelState): Response {
  return call.answer(ChannelManagement, toManagement(call.company, channel, call.user));
}

function tellOfAccess(call: Call, channel: ChannelState, userId: string, action: "refresh" | "remove"): void {
  const { accountId } = call.company.user(userId);
  const where = { organizationId: channel.teamId, channelId: channel.id, userId };
  // Goes to the account of the affected user alone, not to the whole channel.
  call.company.publish({ type: "channel.access.changed", ...where, action }, [accountId]);
}

function checkNameIsFree(call: Call, name: string, own?: ChannelState): void {
  // Names are unique within a team, and archived channels keep theirs taken. The channel being
  // edited is passed as own, so saving it under its present name is no conflict.
  const taken = [...call.company.conversations.values()].some(
    (one) => one.kind === "channel" && one.teamId === call.user.teamId && one.name === name && one !== own,
  );
  if (taken) throw new Refusal(409, "CHANNEL_NAME_EXISTS", "The channel name is taken");
}

/**
 * Makes the handler for both directions: true archives, false restores.
 */
function archive(isArchived: boolean) {
  return (call: ChannelCall) => {
    const channel = managedChannel(call);
    // Acts only when the state really changes. Archiving an archived channel keeps its first date
    // and records no second event, yet still answers normally.
    if ((channel.archivedAt !== null) !== isArchived) {
      channel.archivedAt = isArchived ? call.company.now() : null;
      recordEvent(call.company, channel, call.user.id, isArchived ? "archive" : "restore");
    }
    return answerManagement(call, channel);
  };
}

/** The member of the request, whose role or place is about to change. */
function changingMember(call: Call<"channelId" | "userId">, channel: ChannelState) {
  const userId = call.param("userId");
  const seat = found(channel.seats.get(userId), "Member");
  // Managers give up their own place through the membership route, which has its own check for the
  // last manager.
  if (userId === call.user.id) {
    throw new Refusal(409, "CHANNEL_MANAGER_SELF_CHANGE", "Managers cannot change their own membership");
  }
  return { userId, seat };
}

function checkKeepsManager(channel: ChannelState, leavingId: string): void {
  // Refuses only if the one leaving is the sole manager. With managers A and B either may go; with
  // A alone, A may not, while a plain member still can.
  const managers = [...channel.seats].filter(([, { role }]) => role === "manager").map(([id]) => id);
  if (managers.length === 1 && managers[0] === leavingId) {
    throw new Refusal(409, "CHANNEL_REQUIRES_MANAGER", "A channel needs at least one manager");
  }
}

const channelRoutes: Route[] = [
  route("POST", "/channels", async (call) => {
    const request = await call.body(CreateTeamChannelRequest);
    checkNameIsFree(call, request.name);
    // The id and the team come after the request's fields, so the request cannot set them.
    const channel = addChannel(call.company, { ...request, id: randomUUID(), teamId: call.user.teamId });
    // The creator gets the manager's seat right away, since a channel without one could not pass
    // on its management through a member.
    channel.seats.set(call.user.id, { ...newSeat(channel.createdAt), role: "manager" });
    recordEvent(call.company, channel, call.user.id, "create");
    return call.answer(Channel, toChannel(channel, call.user));
  }),
  route("GET", "/channels/browse", (call) => {
    const { q = "", limit } = call.query(ChannelBrowseQuery);
    // The limit is applied after all filters, so it counts matches. The search respects upper and
    // lower case, and an empty text matches every channel.
    const channels = [...call.company.conversations.values()]
      .filter((one) => one.kind === "channel")
      .filter(({ teamId, visibility, archivedAt }) => {
        return teamId === call.user.teamId && visibility === "public" && archivedAt === null;
      })
      .filter(({ name, displayName, purpose }) => `${name} ${displayName} ${purpose}`.includes(q))
      .slice(0, limit)
      .map((channel) => ({
        ...toChannel(channel, call.user),
        memberCount: channel.seats.size,
        joined: channel.seats.has(call.user.id),
      }));
    return call.answer(ChannelBrowseList, { channels });
  }),
  route("GET", "/channels/managed", (call) => {
    const managed = channelsOf(call.company, call.user).filter((one) => managesChannel(one, call.user));
    return call.answer(ManagedChannelList, { channels: managed.map((one) => toChannel(one, call.user)) });
  }),
  route("POST", "/channels/:channelId/join", (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    // Checked before the seat, so members too get this refusal for an archived channel.
    if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
    // Joining twice keeps the old seat with its role and settings, and records nothing.
    if (!channel.seats.has(call.user.id)) {
      if (channel.visibility === "private") throw forbidden("A private channel is joined by invitation");
      channel.seats.set(call.user.id, newSeat(call.company.now()));
      recordEvent(call.company, channel, call.user.id, "join");
    }
    return call.answer(Channel, toChannel(channel, call.user));
  }),
  route("DELETE", "/channels/:channelId/membership", (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    // Leaving a channel one is not in counts as done, so the request can be repeated without harm.
    if (!channel.seats.has(call.user.id)) return call.done();
    checkKeepsManager(channel, call.user.id);
    // Recorded while the person still has the seat, in the same order as when a manager removes
    // someone.
    recordEvent(call.company, channel, call.user.id, "leave");
    channel.seats.delete(call.user.id);
    return call.done();
  }),
  route("GET", "/channels/:channelId/management", (call) => answerManagement(call, managedChannel(call))),
  route("PATCH", "/channels/:channelId", async (call) => {
    const channel = managedChannel(call);
    const changes = await call.body(UpdateChannelRequest);
    if (changes.name) checkNameIsFree(call, changes.name, channel);
    // Writes just the fields that the body holds, so the contract decides which parts of a channel
    // can change this way.
    Object.assign(channel, changes);
    // Each member is told, as all of them may be showing the old name or purpose.
    for (const userId of channel.seats.keys()) tellOfAccess(call, channel, userId, "refresh");
    return answerManagement(call, channel);
  }),
  route("POST", "/channels/:channelId/archive", archive(true)),
  route("POST", "/channels/:channelId/restore", archive(false)),
  route("PATCH", "/channels/:channelId/settings", async (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    // These settings lie on the person's own seat, so no right to manage is needed and other
    // members notice nothing.
    const { seat } = conversationFor(call.company, channel.id, call.user);
    Object.assign(seat, await call.body(UpdateChannelSettingsRequest));
    return call.answer(Channel, toChannel(channel, call.user));
  }),
  route("PUT", "/channels/:channelId/category", async (call) => {
    const { categoryId } = await call.body(UpdateChannelCategoryRequest);
    moveToCategory(call.user, call.param("channelId"), categoryId);
    return call.done();
  }),
];

/**
 * Query values arrive as text, hence the coercion of the numbers. The search is trimmed before it
 * is measured, so " a " has one character and is refused. The cursor is a position in the list of
 * matches.
 */
const ChannelMemberCandidateQuery = z.object({
  q: z.string().trim().min(2),
  limit: z.coerce.number().int().min(1).max(100).default(50),
  cursor: z.coerce.number().int().default(0),
});

const memberRoutes: Route[] = [
  route("GET", "/channels/:channelId/members", (call) => {
    const channel = channelFor(call.company, call.param("channelId"), call.user);
    return call.answer(ChannelMemberList, { members: toMembers(call.company, channel) });
  }),
  route("GET", "/channels/:channelId/member-candidates", (call) => {
    const channel = managedChannel(call);
    const { q, limit, cursor } = call.query(ChannelMemberCandidateQuery);
    // Filters and maps in one pass: an empty array drops the user. People who are members already
    // stay in the list with their role, and the others have null as membership.
    const candidates = call.company.usersOf(channel.teamId).flatMap(({ id, accountId }) => {
      const { displayName, email, status, kind } = call.company.person(accountId);
      if (status !== "active" || !`${displayName} ${email}`.toLowerCase().includes(q.toLowerCase()))
        return [];
      return [{ id, displayName, status, kind, membership: channel.seats.get(id)?.role ?? null }];
    });
    // With 120 matches and a limit of 50 the cursors are 0, "50" and "100"; then end is 150 and
    // the next cursor null. The list is built anew for each page, so positions shift if the
    // matches change in between.
    const end = cursor + limit;
    return call.answer(ChannelMemberCandidatePage, {
      users: candidates.slice(cursor, end),
      nextCursor: end < candidates.length ? String(end) : null,
    });
  }),
  route("POST", "/channels/:channelId/members", async (call) => {
    const channel = managedChannel(call);
    const { userId, role } = await call.body(AddChannelMemberRequest);
    if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
    if (channel.seats.has(userId)) throw new Refusal(409, "CHANNEL_MEMBER_EXISTS", "Already a member");
    // Looked up before the seat is set, so that a lookup that throws leaves the channel unchanged.
    const name = nameOf(call.company, userId);
    // The role stands after the new seat's own fields and so replaces its default.
    channel.seats.set(userId, { ...newSeat(call.company.now()), role });
    recordEvent(call.company, channel, call.user.id, "invite", name);
    tellOfAccess(call, channel, userId, "refresh");
    return answerManagement(call, channel);
  }),
  route("PATCH", "/channels/:channelId/members/:userId", async (call) => {
    const channel = managedChannel(call);
    const { seat, userId } = changingMember(call, channel);
    const { role } = await call.body(UpdateChannelMemberRoleRequest);
    // Only a step down can cost the channel its last manager. Since callers cannot change
    // themselves, this matters when the caller manages the channel without a manager's seat.
    if (role === "member") checkKeepsManager(channel, userId);
    seat.role = role;
    tellOfAccess(call, channel, userId, "refresh");
    return answerManagement(call, channel);
  }),
  route("DELETE", "/channels/:channelId/members/:userId", (call) => {
    const channel = managedChannel(call);
    const { userId } = changingMember(call, channel);
    checkKeepsManager(channel, userId);
    recordEvent(call.company, channel, call.user.id, "remove", nameOf(call.company, userId));
    channel.seats.delete(userId);
    // Sent after the seat is gone, so that a client that looks again no longer finds itself among
    // the members. It needs only the user, not the seat.
    tellOfAccess(call, channel, userId, "remove");
    return answerManagement(call, channel);
  }),
];

/** Shows or hides a direct conversation in the person's own list. */
function setHidden(call: Call<"conversationId">, hidden: boolean): Response {
  const { conversation, seat } = conversationFor(call.company, call.param("conversationId"), call.user);
  // The mark lies on the person's seat, so the conversation stays in the lists of the others.
  seat.hidden = hidden;
  const { id: userId, accountId, teamId } = call.user;
  const where = { organizationId: teamId, channelId: conversation.id, userId, accountId };
  const action = hidden ? "closed" : "reopened";
  // Addressed to the person's own account, so that their other open tabs follow.
  call.company.publish({ type: "direct.visibility.changed", ...where, action }, [accountId]);
  if (hidden || conversation.kind === "channel") return call.done();
  return call.answer(DirectConversation, toDirect(call.company, conversation, call.user));
}

const directRoutes: Route[] = [
  route("GET", "/direct-messages/candidates", (call) => {
    const users = call.company.usersOf(call.user.teamId).flatMap(({ id, accountId }) => {
      const { displayName, status, kind } = call.company.person(accountId);
      // Only active people other than the asker are offered; bots are left out.
      const canAnswer = status === "active" && kind === "human" && id !== call.user.id;
      return canAnswer ? [{ id, accountId, displayName, status }] : [];
    });
    return call.answer(DirectCandidateList, { users });
  }),
  route("POST", "/direct-messages", async (call) => {
    const { participantUserIds, title = null } = await call.body(CreateDirectConversationRequest);
    const direct = openDirect(call.company, call.user, participantUserIds, title);
    return call.answer(DirectConversation, toDirect(call.company, direct, call.user));
  }),
  route("PATCH", "/direct-messages/:conversationId/settings", async (call) => {
    const { conversation, seat } = conversationFor(call.company, call.param("conversationId"), call.user);
    const { favorite } = await call.body(UpdateDirectMessageSettingsRequest);
    // The lookup also finds channels, which have to be turned away here. The body is read before
    // this, so the seat is still untouched.
    if (conversation.kind === "channel") throw new Refusal(404, "NOT_FOUND", "Not a direct conversation");
    seat.favorite = favorite;
    return call.answer(DirectConversation, toDirect(call.company, conversation, call.user));
  }),
  route("DELETE", "/direct-messages/:conversationId/visibility", (call) => setHidden(call, true)),
  route("PUT", "/direct-messages/:conversationId/visibility", (call) => setHidden(call, false)),
];

const sidebarRoutes: Route[] = [
  route("POST", "/sidebar/categories", async (call) => {
    const { name } = await call.body(CreateSidebarCategoryRequest);
    const { categories } = call.user;
    // Compared with the person's own categories only; two people may use the same name.
    if (categories.some((one) => one.name === name)) {
      throw new Refusal(409, "CATEGORY_NAME_EXISTS", "The category exists");
    }
    const category = { id: randomUUID(), name, channelIds: [] };
    categories.push(category);
    // The place in the array is the order, so no number is stored. A third category answers with
    // sortOrder 2.
    return call.answer(SidebarCategory, { ...category, sortOrder: categories.length - 1 });
  }),
  route("DELETE", "/sidebar/categories/:categoryId", (call) => {
    // An id that matches nothing leaves the list as it was and is no error. Only the grouping
    // goes; the channels themselves are not touched.
    call.user.categories = call.user.categories.filter(({ id }) => id !== call.param("categoryId"));
    return call.done();
  }),
  route("PUT", "/sidebar/categories/order", async (call) => {
    const { categoryIds } = await call.body(UpdateSidebarCategoryOrderRequest);
    const { user } = call;
    const order = reorder(
      user.categories.map(({ id }) => id),
      categoryIds,
    );
    // Sorts by position in the new order: for b, a the category b has 0 and a has 1, so b comes
    // first.
    user.categories.sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id));
    return call.answer(SidebarLayout, toLayout(call.company, user));
  }),
  route("PUT", "/sidebar/channels/order", async (call) => {
    const { categoryId, channelIds } = await call.body(UpdateSidebarChannelOrderRequest);
    const { user } = call;
    // Null stands for the channels outside any category. An unknown id has to stop here, before
    // the lists below are changed.
    const target =
      categoryId === null
        ? null
        : found(
            user.categories.find(({ id }) => id === categoryId),
            "Category",
          );
    // Taking the channels out of all other categories keeps each of them in one place. With a null
    // target they leave every category.
    for (const category of user.categories) {
      if (category !== target)
        category.channelIds = category.channelIds.filter((id) => !channelIds.includes(id));
    }
    // The layout is read after the loop, because only then can channels just taken out of a
    // category count as uncategorized.
    if (target) target.channelIds = reorder(target.channelIds, channelIds);
    else user.channelOrder = reorder(toLayout(call.company, user).uncategorizedChannelIds, channelIds);
    return call.done();
  }),
  route("PUT", "/sidebar/direct-messages/order", async (call) => {
    const { conversationIds } = await call.body(UpdateSidebarDirectMessageOrderRequest);
    const { company, user } = call;
    const current = directsOf(company, user).map(({ id }) => id);
    user.directOrder = reorder(current, conversationIds);
    // The list is read again here, so that the answer comes from the order just stored and not
    // from the one read before.
    const directMessages = directsOf(company, user).map((direct) => toDirect(company, direct, user));
    return call.answer(DirectConversationList, { directMessages });
  }),
];

export const conversationRoutes: Route[] = [
  ...channelRoutes,
  ...memberRoutes,
  ...directRoutes,
  ...sidebarRoutes,
];
