/*
 * Serves a person's own profile and preferences, other people's profiles and pictures, and
 * presence. Changes are written straight to the person in the company's state, and the handlers
 * under /me then answer with that same state read again. A status with an end time also starts a
 * background wait that clears it.
 */
import * as z from "zod/mini";
import { AvatarUpload, Me, ProfileUpdate, UserProfile } from "../../src/contracts/account";
import { PresenceMap, PresenceQuery } from "../../src/contracts/presence";
import type { Company, TeamUser } from "../core/company";
import { found } from "../core/errors";
import { decodeFile } from "../core/files";
import { announcePresence, presenceOf } from "../core/presence";
import { type Call, type Route, route } from "../core/route";
import { emailFor, toAuthor, toUser } from "./people";

function answerMe(call: Call): Response {
  const { profile, preferences } = call.person;
  return call.answer(Me, { user: toUser(call.company, call.user), profile, preferences });
}

function toProfile(company: Company, user: TeamUser, reader: TeamUser): UserProfile {
  const person = company.person(user.accountId);
  // Bots and people fill different fields: a bot has no email here but shows its username and a
  // creator, and for a person those two are null.
  const isBot = person.kind === "bot";
  return {
    user: toAuthor(company, user.id),
    profile: person.profile,
    email: person.preferences.showEmail && !isBot ? emailFor(company, reader, person) : null,
    timeZone: person.preferences.timeZone,
    presence: presenceOf(company, user.accountId),
    lastActiveAt: person.lastActiveAt,
    botUsername: isBot ? person.username : null,
    botCreatedByDisplayName: isBot ? "관리자" : null,
  };
}

function updateMe({ person, company }: Call, changes: ProfileUpdate): void {
  // The name is split off because it lies on the person itself, not in the profile or the
  // preferences.
  const { displayName = person.displayName, ...rest } = changes;
  person.displayName = displayName;
  // One flat request serves two objects. Each field goes where a key of that name exists already,
  // even if its value there is null, and a field known to neither is dropped.
  for (const part of [person.profile, person.preferences]) {
    const own = Object.entries(rest).filter(([field]) => field in part);
    Object.assign(part, Object.fromEntries(own));
  }
  if (rest.availability) announcePresence(company, person.accountId);
  const { statusExpiresAt } = rest;
  if (!statusExpiresAt) return;
  company.inBackground(async () => {
    await company.pauseUntil(statusExpiresAt);
    // The status may have changed during the wait. If it was set until 10:00 and then until 12:00,
    // the first wait wakes at 10:00, sees another time and leaves the status alone.
    if (person.profile.statusExpiresAt !== statusExpiresAt) return;
    Object.assign(person.profile, { statusText: "", statusEmoji: "", statusExpiresAt: null });
  });
}

export const profileRoutes: readonly Route[] = [
  route("GET", "/presence", (call) => {
    const { userIds } = call.query(PresenceQuery);
    // Ids that are unknown or belong to another team are left out of the answer instead of failing
    // the request.
    const known = userIds.filter((id) => call.company.users.get(id)?.teamId === call.session.teamId);
    const presence = known.map((id) => [id, presenceOf(call.company, call.company.user(id).accountId)]);
    return call.answer(PresenceMap, { presence: Object.fromEntries(presence) });
  }),
  route("POST", "/presence/heartbeat", (call) => {
    call.person.lastActiveAt = call.company.now();
    return call.done();
  }),
  route("GET", "/me", answerMe),
  route("PATCH", "/me", async (call) => {
    updateMe(call, await call.body(ProfileUpdate));
    return answerMe(call);
  }),
  route("POST", "/me/avatar", async (call) => {
    const { original, medium, small } = await call.body(AvatarUpload);
    call.person.avatar = {
      original: decodeFile(original),
      medium: decodeFile(medium),
      small: decodeFile(small),
    };
    // The path stays the same for a user, so the version makes the address differ after an upload
    // and a cached old picture is not shown.
    const version = encodeURIComponent(call.company.now());
    call.person.profile.avatarUrl = `/api/v1/users/${call.user.id}/avatar?v=${version}`;
    return answerMe(call);
  }),
  route("DELETE", "/me/avatar", (call) => {
    call.person.avatar = null;
    call.person.profile.avatarUrl = null;
    return answerMe(call);
  }),
  route("GET", "/users/:userId/profile", (call) => {
    const user = call.company.user(call.param("userId"));
    return call.answer(UserProfile, toProfile(call.company, user, call.user));
  }),
  route("GET", "/users/:userId/avatar", (call) => {
    const { size } = call.query(
      z.object({ size: z._default(z.enum(["original", "medium", "small"]), "medium") }),
    );
    const { avatar } = call.company.person(call.company.user(call.param("userId")).accountId);
    return call.file(found(avatar?.[size], "Avatar"));
  }),
];
