/*
 * Opens direct conversations and lets each participant arrange their own view of them. A
 * conversation is identified by its exact set of people, so openDirect looks for an existing one
 * before it creates another. Favorite and hidden live on the caller's seat, which placeOf finds,
 * and changing them leaves the other participants' seats alone. toDirect builds the answer from
 * one person's point of view, with their display name, unread count and favorite flag.
 */
import { randomUUID } from "node:crypto";
import {
  CreateDirectConversationRequest,
  DirectCandidateList,
  DirectConversation,
  UpdateDirectMessageSettingsRequest,
} from "../../src/contracts/conversations";
import type { Company, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { type Call, type Route, route } from "../core/route";
import { toParticipant } from "../people/people";
import {
  conversationsIn,
  countUnread,
  type DirectState,
  displayNameOf,
  newConversation,
  newSeat,
  placeOf,
} from "./conversation";

/** The direct conversation of exactly these people: the one that they have, or a new one. */
export function openDirect(
  company: Company,
  user: TeamUser,
  otherUserIds: readonly string[],
  title: string | null,
  id = `dm-${randomUUID()}`,
): DirectState {
  // The opener comes first and duplicates fall away: user a with [b, a, b] gives [a, b]. With no
  // others, this is a conversation with oneself.
  const userIds = [...new Set([user.id, ...otherUserIds])];
  for (const id of userIds) {
    // Runs for all the people before anything is stored, so one person from another team stops the
    // whole request.
    if (company.user(id).teamId !== user.teamId) throw new Refusal(404, "NOT_FOUND", "User was not found");
  }
  // Equal size plus every id seated means the same set: a and b do not match a conversation of a,
  // b and c, since 2 is not 3. When one is found, the given title and id are not used.
  const known = [...conversationsIn(company).values()].find(
    (one) =>
      one.kind === "direct" && one.seats.size === userIds.length && userIds.every((id) => one.seats.has(id)),
  );
  if (known?.kind === "direct") {
    const seat = known.seats.get(user.id);
    // Only the opener's seat is shown again; others who closed the conversation keep it closed.
    if (seat) seat.hidden = false;
    return known;
  }
  // The spread has to come first, because newConversation brings an empty seats map that the one
  // below replaces.
  const direct: DirectState = {
    ...newConversation(company),
    kind: "direct",
    id,
    teamId: user.teamId,
    title,
    seats: new Map(userIds.map((id) => [id, newSeat(company.now())])),
  };
  // There is no await between the search above and this line, so two requests for the same people
  // cannot both create a conversation.
  conversationsIn(company).set(direct.id, direct);
  return direct;
}

/**
 * For a user without a seat, favorite is false and the unread count is 0. lastActivityAt is null
 * until there is a message.
 */
export function toDirect(company: Company, direct: DirectState, user: TeamUser): DirectConversation {
  return {
    id: direct.id,
    organizationId: direct.teamId,
    title: direct.title,
    displayName: displayNameOf(company, direct, user.id),
    favorite: direct.seats.get(user.id)?.favorite ?? false,
    participants: [...direct.seats.keys()].map((id) => toParticipant(company, id)),
    lastSequence: direct.lastSequence,
    unreadCount: countUnread(direct, user.id),
    lastActivityAt: direct.messages.at(-1)?.createdAt ?? null,
  };
}

/** Shows or hides a direct conversation in the person's own list. */
function setHidden(call: Call<"conversationId">, hidden: boolean): Response {
  const { conversation, seat } = placeOf(call);
  seat.hidden = hidden;
  const visibility = { channelId: conversation.id, action: hidden ? "closed" : "reopened" } as const;
  call.company.tell(call.user, { type: "direct.visibility.changed", ...visibility });
  // Only a reopened direct conversation is sent back; closing one ends without a body.
  if (hidden || conversation.kind === "channel") return call.done();
  return call.answer(DirectConversation, toDirect(call.company, conversation, call.user));
}

export const directMessageRoutes: readonly Route[] = [
  route("GET", "/direct-messages/candidates", (call) => {
    // Returning an empty array drops the person, so flatMap filters and converts in one pass.
    const users = call.company.usersOf(call.user.teamId).flatMap(({ id, accountId }) => {
      const { status, kind } = call.company.person(accountId);
      const canAnswer = status === "active" && kind === "human" && id !== call.user.id;
      return canAnswer ? [toParticipant(call.company, id)] : [];
    });
    return call.answer(DirectCandidateList, { users });
  }),
  route("POST", "/direct-messages", async (call) => {
    const { participantUserIds, title = null } = await call.body(CreateDirectConversationRequest);
    const direct = openDirect(call.company, call.user, participantUserIds, title);
    return call.answer(DirectConversation, toDirect(call.company, direct, call.user));
  }),
  route("PATCH", "/direct-messages/:conversationId/settings", async (call) => {
    const { conversation, seat } = placeOf(call);
    const { favorite } = await call.body(UpdateDirectMessageSettingsRequest);
    // Has to stand before the write below, since channel seats have a favorite field too.
    if (conversation.kind === "channel") throw new Refusal(404, "NOT_FOUND", "Not a direct conversation");
    seat.favorite = favorite;
    return call.answer(DirectConversation, toDirect(call.company, conversation, call.user));
  }),
  route("DELETE", "/direct-messages/:conversationId/visibility", (call) => setHidden(call, true)),
  route("PUT", "/direct-messages/:conversationId/visibility", (call) => setHidden(call, false)),
];
