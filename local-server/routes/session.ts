/*
 * Signs people in and out and serves what belongs to the signed-in person: sessions, profile,
 * avatar and presence. Open routes work without a session; each sign-in ends in signIn, which
 * opens a session and hands its token to the browser as a cookie. Registration and password reset
 * share one store of expiring links: a request puts a token there, a check reads it, and the final
 * step spends it. Ending sessions goes through endSessions, which drops the stored sessions and
 * their realtime connections together. Profile data sits on the person, not on the user of one
 * team, so it holds across teams.
 */
import { randomBytes } from "node:crypto";
import { deleteCookie, setCookie } from "hono/cookie";
import * as z from "zod";
import { AvatarUpload, Me, ProfileUpdate, UserProfile } from "../../src/contracts/account";
import { AnnouncementBoard, AnnouncementRevisionRequest } from "../../src/contracts/announcements";
import { Bootstrap } from "../../src/contracts/bootstrap";
import { DesktopArtifact, DesktopDownloads } from "../../src/contracts/downloads";
import { IdString } from "../../src/contracts/fields";
import { PresenceMap, PresenceQuery } from "../../src/contracts/presence";
import {
  RealtimeReclaim,
  RealtimeReclaimRequest,
  RevokedSessions,
  SessionList,
  SessionState,
} from "../../src/contracts/session";
import {
  LocalAccountCreate,
  LocalPasswordReset,
  LocalSessionCreate,
  PasswordResetTokenCheck,
  RegistrationRequest,
  RegistrationTokenCheck,
  TokenCheckRequest,
} from "../../src/contracts/sign-in";
import { Meta } from "../../src/contracts/site";
import { found, Refusal } from "../errors";
import { type Call, type OpenCall, openRoute, type Route, route } from "../http/route";
import { toBootstrap } from "../state/bootstrap";
import type { Person, Session } from "../state/company";
import { addPerson, joinTeam, toMe, toProfile } from "../state/people";
import { announcePresence, presenceOf } from "../state/presence";
import { openSession } from "../state/sessions";
import { activeBoard, type StoredImage, toMeta } from "../state/site";

export const sessionCookie = "pellora_session";

/**
 * The session belongs to the account, not to one team's user. The cookie has no expiry, so the
 * browser treats it as one for its own session; httpOnly keeps page scripts from reading it.
 */
function signIn({ company, http }: OpenCall, { accountId }: Person): void {
  const session = openSession(company, accountId, http.req.header("user-agent") ?? "");
  setCookie(http, sessionCookie, session.token, { httpOnly: true, sameSite: "Lax", path: "/" });
}

function checkPassword(person: Person | undefined, password: string): Person {
  // For an unknown person the left side is undefined, which equals no string. A wrong name and a
  // wrong password thus end in the same refusal.
  if (person?.password === password) return person;
  throw new Refusal(401, "INVALID_CREDENTIALS", "The name or the password is wrong");
}

function endSessions(call: OpenCall, ends: (session: Session) => boolean): number {
  // Collects the sessions before deleting them, because the same list then decides which
  // connections to close.
  const ended = [...call.company.sessions.values()].filter(ends);
  for (const { token } of ended) call.company.sessions.delete(token);
  // Connections are matched by the session object itself, so the stored objects must not be
  // replaced by copies. 1008 is the WebSocket close code for a policy violation.
  call.backend.realtime.close(({ session }) => ended.includes(session), 1008);
  return ended.length;
}

/** There is no mail on one machine: the link is printed instead. */
function printLink({ company }: OpenCall, path: string, prefix: string, email: string): void {
  // 32 random bytes become 43 characters behind the prefix. The token is printed in the fragment
  // of the path, which browsers do not send to the server; it has to come back in a request body.
  const token = prefix + randomBytes(32).toString("base64url");
  const expiresAt = new Date(Date.now() + 24 * 3600 * 1000).toISOString();
  // Links are keyed by token, so a second request for the same address adds a link and leaves the
  // earlier one valid until it expires.
  company.site.links.set(token, { email, expiresAt });
  console.log(`Mail to ${email}: ${path}#token=${token}`);
}

/**
 * Gives undefined for an unknown token and for an expired one alike. It does not spend the link,
 * so the token checks can be repeated.
 */
function linkOf({ company }: OpenCall, token: string) {
  const link = company.site.links.get(token);
  // Compares the times as text, which works while company.now() has the same ISO form as
  // expiresAt.
  return link && link.expiresAt > company.now() ? link : undefined;
}

/**
 * Deletes the link before the caller goes on, so a token opens one account or resets one password,
 * not two.
 */
function useLink(call: OpenCall, token: string) {
  const link = found(linkOf(call, token), "Link");
  call.company.site.links.delete(token);
  return link;
}

/** There is no installer on one machine either: a file that says so arrives in its place. */
function offerInstaller(call: OpenCall, name: string): Response {
  const text = `The company's server has the Pellora app for ${name} here.\n`;
  // The name can come straight from the path; encoding it keeps a quotation mark from ending the
  // quoted file name early.
  return call.file(new TextEncoder().encode(text), "text/plain", {
    "content-disposition": `attachment; filename="pellora-${encodeURIComponent(name)}.txt"`,
  });
}

const signInRoutes: Route[] = [
  openRoute("GET", "/meta", (call) => call.answer(Meta, toMeta(call.company.site, call.company.now()))),
  openRoute("GET", "/desktop/downloads", (call) =>
    call.answer(DesktopDownloads, {
      artifacts: DesktopArtifact.options.map((artifact, index) => {
        // Each third artifact is shown as unavailable: index 0 has 96,000,000 bytes, index 1 has
        // 97,250,000, and index 2 has null.
        const available = index % 3 !== 2;
        return {
          artifact,
          version: "2.4.1",
          available,
          sizeBytes: available ? 96_000_000 + index * 1_250_000 : null,
        };
      }),
    }),
  ),
  openRoute("GET", "/desktop/downloads/:artifact", (call) => offerInstaller(call, call.param("artifact"))),
  openRoute("GET", "/mobile/android/updates/latest.json", (call) => call.http.json({ version: "2.4.1" })),
  openRoute("GET", "/mobile/android/download", (call) => offerInstaller(call, "android")),
  openRoute("GET", "/branding/:image", (call) => {
    const { favicon, image } = call.company.site.brandImages;
    // Any name other than "favicon" selects the main image. An image that is not set becomes
    // undefined, the value that found is given for something missing.
    const { bytes, contentType } = found(
      (call.param("image") === "favicon" ? favicon : image) ?? undefined,
      "Image",
    );
    return call.file(bytes, contentType);
  }),
  openRoute("GET", "/announcements/active", (call) =>
    call.answer(AnnouncementBoard, activeBoard(call.company.site, call.company.now())),
  ),
  openRoute("POST", "/dev/session", async (call) => {
    const { userId } = await call.body(z.object({ userId: IdString }));
    // In any other mode the route answers as if it did not exist, since it asks for no password.
    if (call.company.site.authMode !== "development") throw new Refusal(404, "NOT_FOUND", "No such sign-in");
    signIn(call, call.company.person(call.company.user(userId).accountId));
    return call.done();
  }),
  openRoute("POST", "/ldap/session", async (call) => {
    const { username, password } = await call.body(z.object({ username: z.string(), password: z.string() }));
    // White space around the name is ignored, but the password is compared as typed.
    const person = [...call.company.people.values()].find((one) => one.username === username.trim());
    signIn(call, checkPassword(person, password));
    return call.done();
  }),
  openRoute("POST", "/local/session", async (call) => {
    const { email, password } = await call.body(LocalSessionCreate);
    const person = [...call.company.people.values()].find((one) => one.email === email);
    signIn(call, checkPassword(person, password));
    return call.done();
  }),
  openRoute("GET", "/sso/login", (call) => {
    // Takes the first person in the order in which the map was filled; no outside sign-in service
    // is asked.
    const [person] = call.company.people.values();
    signIn(call, found(person, "Person"));
    return call.http.redirect("/");
  }),
  openRoute("POST", "/registration/requests", async (call) => {
    const { email } = await call.body(RegistrationRequest);
    const isKnown = [...call.company.people.values()].some((person) => person.email === email);
    // An address that already has an account gets a reset link instead of a registration link. The
    // answer is the same in both cases, so it does not tell whether the address is known.
    if (isKnown) printLink(call, "/password-reset", "ppr_", email);
    else printLink(call, "/register", "", email);
    return call.done();
  }),
  openRoute("POST", "/registration/token", async (call) => {
    const link = linkOf(call, (await call.body(TokenCheckRequest)).token);
    // Without a link both values fall back to null, so the answer keeps its shape and valid tells
    // the cases apart.
    const { email = null, expiresAt = null } = link ?? {};
    return call.answer(RegistrationTokenCheck, { valid: link !== undefined, email, expiresAt });
  }),
  openRoute("POST", "/local/accounts", async (call) => {
    const { token, displayName, password } = await call.body(LocalAccountCreate);
    // The address comes from the link, not from the body, so an account can be made only for the
    // address the link was issued for.
    const { email } = useLink(call, token);
    const person = addPerson(call.company, { email, displayName, password });
    joinTeam(call.company, call.company.onboarding.organizationId, person.accountId, "member");
    signIn(call, person);
    return call.done();
  }),
  openRoute("POST", "/password-reset/token", async (call) => {
    const link = linkOf(call, (await call.body(TokenCheckRequest)).token);
    return call.answer(PasswordResetTokenCheck, {
      valid: link !== undefined,
      expiresAt: link?.expiresAt ?? null,
    });
  }),
  openRoute("POST", "/local/password-reset", async (call) => {
    const { token, password } = await call.body(LocalPasswordReset);
    const { email } = useLink(call, token);
    const person = found(
      [...call.company.people.values()].find((one) => one.email === email),
      "Account",
    );
    person.password = password;
    // Ends each session of the account, on other devices too. No new session is opened here, so
    // the person has to sign in with the new password.
    endSessions(call, ({ accountId }) => accountId === person.accountId);
    return call.done();
  }),
  openRoute("GET", "/session", (call) => {
    const { session, company } = call;
    return call.answer(
      SessionState,
      session ? { authenticated: true, userId: company.currentUser(session).id } : { authenticated: false },
    );
  }),
];

function decodeImage({ contentType, dataBase64 }: { contentType: string; dataBase64: string }): StoredImage {
  // Copying out of the Buffer gives a plain Uint8Array with memory of its own.
  return { contentType, bytes: Uint8Array.from(Buffer.from(dataBase64, "base64")) };
}

/**
 * Spreads one flat set of changes over the person, the profile and the preferences, then deals
 * with the two changes that have later effects: availability and the expiry of the status.
 */
function updateMe(call: Call, changes: ProfileUpdate): void {
  const { person, company } = call;
  const { displayName = person.displayName, ...rest } = changes;
  person.displayName = displayName;
  for (const part of [person.profile, person.preferences]) {
    // A field goes to the part that already has a key of that name, even one holding null. A new
    // profile or preference field must therefore exist there from the start, or its change is
    // silently dropped.
    const own = Object.entries(rest).filter(([field]) => field in part);
    Object.assign(part, Object.fromEntries(own));
  }
  if (rest.availability) announcePresence(company, person.accountId);
  // Read after the changes are written, so it is the stored value that the timer below compares
  // with.
  const { statusExpiresAt } = person.profile;
  if (!rest.statusExpiresAt) return;
  company.later(Date.parse(rest.statusExpiresAt) - Date.now(), () => {
    // A timer is not cancelled when the status changes; it checks instead whether it is still the
    // right one. If the expiry moves from 10:00 to 11:00, the 10:00 timer finds 11:00 stored and
    // does nothing.
    if (person.profile.statusExpiresAt !== statusExpiresAt) return;
    Object.assign(person.profile, { statusText: "", statusEmoji: "", statusExpiresAt: null });
  });
}

export const sessionRoutes: Route[] = [
  ...signInRoutes,
  route("POST", "/announcements/:announcementId/dismiss", async (call) => {
    const { site } = call.company;
    const { expectedRevision } = await call.body(AnnouncementRevisionRequest);
    const announcement = found(
      site.announcements.find(({ id }) => id === call.param("announcementId")),
      "Announcement",
    );
    if (announcement.revision !== expectedRevision) {
      throw new Refusal(409, "ANNOUNCEMENT_CHANGED", "The announcement has changed");
    }
    return call.answer(AnnouncementBoard, activeBoard(site, call.company.now()));
  }),
  route("DELETE", "/session", (call) => {
    // Compares by identity, so the person's other sessions go on.
    endSessions(call, (session) => session === call.session);
    deleteCookie(call.http, sessionCookie);
    return call.done();
  }),
  route("GET", "/sessions", (call) => {
    const own = [...call.company.sessions.values()].filter(
      ({ accountId }) => accountId === call.session.accountId,
    );
    const sessions = own.map((session) => ({
      ...session,
      current: session === call.session,
      ipAddress: "127.0.0.1",
    }));
    return call.answer(SessionList, { sessions });
  }),
  route("DELETE", "/sessions/others", (call) => {
    // This route has to stand before the one with :sessionId, which would otherwise take "others"
    // for an id.
    const { accountId } = call.session;
    const revoked = endSessions(call, (one) => one.accountId === accountId && one !== call.session);
    return call.answer(RevokedSessions, { revoked });
  }),
  route("DELETE", "/sessions/:sessionId", (call) => {
    const { accountId } = call.session;
    // The account must match too: the id of somebody else's session ends nothing, and the answer
    // is the same as for a success.
    endSessions(call, (one) => one.accountId === accountId && one.id === call.param("sessionId"));
    return call.done();
  }),
  route("POST", "/realtime/reclaim", async (call) => {
    const { clientInstanceId } = await call.body(RealtimeReclaimRequest);
    const reclaimed = call.backend.realtime.reclaim(call.session.accountId, clientInstanceId);
    return call.answer(RealtimeReclaim, { reclaimed });
  }),
  route("GET", "/bootstrap", (call) => call.answer(Bootstrap, toBootstrap(call.company, call.user))),
  route("GET", "/presence", (call) => {
    const { userIds } = call.query(PresenceQuery);
    // Unknown ids and users of other teams are left out of the answer instead of failing the
    // request.
    const known = userIds.filter((id) => call.company.users.get(id)?.teamId === call.session.teamId);
    // Asked by user id but looked up by account, so a person has the same presence in each team.
    const presence = known.map((id) => [id, presenceOf(call.company, call.company.user(id).accountId)]);
    return call.answer(PresenceMap, { presence: Object.fromEntries(presence) });
  }),
  route("POST", "/presence/heartbeat", (call) => {
    call.person.lastActiveAt = call.company.now();
    return call.done();
  }),
  route("GET", "/me", (call) => call.answer(Me, toMe(call.company, call.user))),
  route("PATCH", "/me", async (call) => {
    updateMe(call, await call.body(ProfileUpdate));
    return call.answer(Me, toMe(call.company, call.user));
  }),
  route("POST", "/me/avatar", async (call) => {
    const { original, medium, small } = await call.body(AvatarUpload);
    call.person.avatar = {
      original: decodeImage(original),
      medium: decodeImage(medium),
      small: decodeImage(small),
    };
    // The time in the address changes with an upload, so a cached older picture is not shown. It
    // is encoded because it stands in a query.
    const version = encodeURIComponent(call.company.now());
    call.person.profile.avatarUrl = `/api/v1/users/${call.user.id}/avatar?v=${version}`;
    return call.answer(Me, toMe(call.company, call.user));
  }),
  route("DELETE", "/me/avatar", (call) => {
    // The pictures and the address go together; an address left behind would lead to a missing
    // picture.
    call.person.avatar = null;
    call.person.profile.avatarUrl = null;
    return call.answer(Me, toMe(call.company, call.user));
  }),
  route("GET", "/users/:userId/profile", (call) =>
    call.answer(UserProfile, toProfile(call.company, call.company.user(call.param("userId")))),
  ),
  route("GET", "/users/:userId/avatar", (call) => {
    const { size } = call.query(
      z.object({ size: z.enum(["original", "medium", "small"]).default("medium") }),
    );
    const { avatar } = call.company.person(call.company.user(call.param("userId")).accountId);
    // Covers a person without an avatar: the optional chain then gives undefined.
    const image = found(avatar?.[size], "Avatar");
    return call.file(image.bytes, image.contentType);
  }),
];
