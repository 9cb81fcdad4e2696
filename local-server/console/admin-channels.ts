/*
 * Serves the administrators' channel routes: searching and viewing channels, changing visibility
 * and archiving, and managing who is in them. Handlers for a single channel look it up in the
 * company's shared conversations through channelOf, and those that change membership go through
 * openChannelOf, which also turns away archived channels. Seat changes are handed to the
 * conversation module, while the PATCH of a channel writes to the shared state directly and then
 * announces it.
 */
import * as z from "zod/mini";
import {
  AdminChannel,
  AdminChannelCandidatePage,
  AdminChannelMemberPage,
  AdminChannelPage,
  AdminChannelUpdate,
} from "../../src/contracts/console/channels";
import {
  AddChannelMemberRequest,
  ChannelVisibility,
  UpdateChannelMemberRoleRequest,
} from "../../src/contracts/conversations";
import { addMember, changeMemberRole, removeMember, tellOfChange, toMembers } from "../conversation/channels";
import { type ChannelState, conversationsIn } from "../conversation/conversation";
import type { Company } from "../core/company";
import { found, Refusal } from "../core/errors";
import { contains, cutPage, PageQuery } from "../core/lists";
import { adminRoute, type Call, type Route } from "../core/route";
import { toOrganization } from "../teams/team";

/**
 * The stringbool parser turns query text such as "false" into a real false, where plain truthiness
 * would read any non-empty text as true. A parameter that is left out stays undefined, which the
 * list handler takes as no filter.
 */
const ChannelQuery = z.extend(PageQuery, {
  teamId: z.optional(z.string()),
  visibility: z.optional(ChannelVisibility),
  archived: z.optional(z.stringbool()),
});

/**
 * The counts are taken from the live seats and messages at each call, so nothing has to be kept in
 * step. The last activity is the creation time of the final message in the array, which relies on
 * messages being kept in time order; a channel without messages gives null.
 */
function toAdminChannel(company: Company, channel: ChannelState): AdminChannel {
  const { id, teamId, name, displayName, visibility, postingPolicy, archivedAt, createdAt } = channel;
  return {
    id,
    organization: toOrganization(company, teamId),
    name,
    displayName,
    visibility,
    postingPolicy,
    archivedAt,
    memberCount: channel.seats.size,
    messageCount: channel.messages.length,
    lastActivityAt: channel.messages.at(-1)?.createdAt ?? null,
    createdAt,
  };
}

/**
 * The conversations map holds other kinds besides channels. An id of another kind is passed to
 * found as undefined, just like an unknown id, so both end the same way and the caller can rely on
 * getting a channel.
 */
function channelOf(call: Call<"channelId">): ChannelState {
  const channel = conversationsIn(call.company).get(call.param("channelId"));
  return found(channel?.kind === "channel" ? channel : undefined, "Channel");
}

/** The channel of a request that changes who is in it. */
function openChannelOf(call: Call<"channelId">): ChannelState {
  const channel = channelOf(call);
  // A null archivedAt means the channel is open. Reading members and candidates uses channelOf
  // instead, so those lists still work for an archived channel, and a PATCH with archived set to
  // false clears the time and lets membership change again.
  if (channel.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
  return channel;
}

/**
 * The kind belongs to the person, so the user id is first resolved to its account. Only the pair
 * of bot and manager is refused: a bot may hold another role, and a human passes with any role.
 * Callers run this before touching the seats, so a refusal leaves the channel as it was.
 */
function checkMayManage({ company }: Call, userId: string, role: string): void {
  const { kind } = company.person(company.user(userId).accountId);
  if (kind === "bot" && role === "manager")
    throw new Refusal(409, "BOT_MANAGER_FORBIDDEN", "A bot manages no channel");
}

export const adminChannelRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/channels", (call) => {
    const query = call.query(ChannelQuery);
    // An empty teamId counts as no filter, but archived must be compared with undefined because
    // false is a meaningful value. With archived=false, an open channel gives (null !== null) ===
    // false, which is true, so it stays; an archived one drops out.
    const channels = [...conversationsIn(call.company).values()]
      .filter((one) => one.kind === "channel")
      .filter(({ name, displayName }) => contains(`${name}\n${displayName}`, query.q))
      .filter(({ teamId }) => !query.teamId || teamId === query.teamId)
      .filter(({ visibility }) => !query.visibility || visibility === query.visibility)
      .filter(({ archivedAt }) => query.archived === undefined || (archivedAt !== null) === query.archived);
    // Cutting comes after all filters, so pages are filled with matches only, and just the
    // channels on the page are converted.
    const { page, nextCursor } = cutPage(channels, query);
    return call.answer(AdminChannelPage, {
      channels: page.map((channel) => toAdminChannel(call.company, channel)),
      nextCursor,
    });
  }),
  adminRoute("GET", "/admin/channels/:channelId", (call) =>
    call.answer(AdminChannel, toAdminChannel(call.company, channelOf(call))),
  ),
  adminRoute("PATCH", "/admin/channels/:channelId", async (call) => {
    const channel = channelOf(call);
    const { visibility, archived } = await call.body(AdminChannelUpdate);
    // This check comes before the first assignment, so a request that sets a visibility and also
    // archives an onboarding team's channel is refused whole. Unarchiving such a channel, or
    // changing only its visibility, passes.
    if (archived && call.company.team(channel.teamId).kind === "onboarding") {
      throw new Refusal(409, "ONBOARDING_CHANNEL_REQUIRED", "Newcomers need this channel");
    }
    if (visibility) channel.visibility = visibility;
    // False reopens the channel and undefined leaves it alone, so a plain truthiness test would
    // not do here. Archiving a channel that is already archived replaces the earlier time.
    if (archived !== undefined) channel.archivedAt = archived ? call.company.now() : null;
    // Announced only after both fields are set, so the call works on the new state.
    tellOfChange(call.company, channel);
    return call.answer(AdminChannel, toAdminChannel(call.company, channel));
  }),
  adminRoute("GET", "/admin/channels/:channelId/members", (call) => {
    const query = call.query(PageQuery);
    const members = toMembers(call.company, channelOf(call)).filter(({ user }) =>
      contains(user.displayName, query.q),
    );
    const { page, nextCursor } = cutPage(members, query);
    return call.answer(AdminChannelMemberPage, { members: page, nextCursor });
  }),
  adminRoute("GET", "/admin/channels/:channelId/member-candidates", (call) => {
    const query = call.query(PageQuery);
    const channel = channelOf(call);
    // Returning an empty or a one-element array lets flatMap filter and convert in one pass. Seats
    // are keyed by user id, whereas name, email and status come from the person behind the
    // account, so both ids are needed.
    const users = call.company.usersOf(channel.teamId).flatMap(({ id, accountId }) => {
      const { displayName, email, status, kind } = call.company.person(accountId);
      const isOffered =
        status === "active" && !channel.seats.has(id) && contains(`${displayName}\n${email}`, query.q);
      return isOffered ? [{ id, displayName, status, kind, email }] : [];
    });
    const { page, nextCursor } = cutPage(users, query);
    return call.answer(AdminChannelCandidatePage, { users: page, nextCursor });
  }),
  adminRoute("POST", "/admin/channels/:channelId/members", async (call) => {
    const channel = openChannelOf(call);
    const { userId, role } = await call.body(AddChannelMemberRequest);
    checkMayManage(call, userId, role);
    addMember(call.company, channel, call.user, userId, role);
    return call.done();
  }),
  adminRoute("PATCH", "/admin/channels/:channelId/members/:userId", async (call) => {
    // The channel is checked before the body is awaited, so an unknown or archived channel is
    // refused whatever the body holds.
    const channel = openChannelOf(call);
    const userId = call.param("userId");
    const { role } = await call.body(UpdateChannelMemberRoleRequest);
    checkMayManage(call, userId, role);
    changeMemberRole(call.company, channel, userId, role);
    return call.done();
  }),
  adminRoute("DELETE", "/admin/channels/:channelId/members/:userId", (call) => {
    // No role is handed out here, so checkMayManage is not needed, but an archived channel still
    // refuses the removal.
    removeMember(call.company, openChannelOf(call), call.user, call.param("userId"));
    return call.done();
  }),
];
