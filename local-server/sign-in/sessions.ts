/*
 * Keeps people signed in. Sessions live in company.sessions under their token: openSession adds
 * one, signIn also puts its token in a cookie, and endSessions removes those that pass a test and
 * closes their realtime connections. The routes list and end sessions of the caller's own account,
 * and leaveTeam moves sessions to another team or ends them when there is none. Sessions are
 * compared by object identity in several places, so code that changes one must edit it in place
 * rather than replace it with a copy.
 */
import { randomBytes, randomUUID } from "node:crypto";
import { deleteCookie, setCookie } from "hono/cookie";
import {
  RealtimeReclaim,
  RealtimeReclaimRequest,
  RevokedSessions,
  SessionList,
  SessionState,
} from "../../src/contracts/session";
import type { Company, Person, Session, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { realtimeOf } from "../core/realtime";
import { type OpenCall, openRoute, type Route, route } from "../core/route";

export const sessionCookie = "pellora_session";
/**
 * Thirty days in milliseconds, 2,592,000,000, because it is added to what Date.parse gives.
 */
const lifetime = 30 * 24 * 3600 * 1000;

/** Signs a person in, in the first team of theirs. */
export function openSession(company: Company, accountId: string, userAgent: string): Session {
  const person = company.person(accountId);
  const [first] = company.teamsOf(accountId);
  // A session must name a team, so an account that is in none is refused just like a disabled one
  // or a bot.
  if (!first || person.status === "disabled" || person.kind === "bot") {
    throw new Refusal(401, "INVALID_CREDENTIALS", "This account cannot sign in");
  }
  const createdAt = company.now();
  // Creation and last sight share one reading of the clock, and the expiry is counted from it. The
  // browser's name is cut to 512 characters, so a long header cannot swell the session.
  const session: Session = {
    id: randomUUID(),
    token: randomBytes(32).toString("base64url"),
    accountId,
    teamId: first.id,
    userAgent: userAgent.slice(0, 512),
    createdAt,
    lastSeenAt: createdAt,
    expiresAt: new Date(Date.parse(createdAt) + lifetime).toISOString(),
  };
  company.sessions.set(session.token, session);
  return session;
}

/** Signs in whoever asks, and answers with the cookie that says so. */
export function signIn({ company, http }: OpenCall, { accountId }: Person): void {
  const session = openSession(company, accountId, http.req.header("user-agent") ?? "");
  // Page scripts cannot read an httpOnly cookie. It has no age of its own, so the browser decides
  // when to drop it, while the session keeps its own expiresAt.
  setCookie(http, sessionCookie, session.token, { httpOnly: true, sameSite: "Lax", path: "/" });
}

/** Signs out everywhere where the test holds, and tells in how many places. */
export function endSessions(company: Company, ends: (session: Session) => boolean): number {
  // The matches are gathered into a list first, because the realtime connections are found by
  // these same session objects after the map has let go of them.
  const ended = [...company.sessions.values()].filter(ends);
  for (const { token } of ended) company.sessions.delete(token);
  realtimeOf(company).close(({ session }) => ended.includes(session), 1008);
  return ended.length;
}

/** Takes the sessions of a former member to the next team of theirs, and tells them. */
export function leaveTeam(company: Company, member: TeamUser): void {
  const { accountId, teamId } = member;
  // This counts on the member having left the team already: if teamsOf still listed it, the next
  // team could be the one being left.
  const [next] = company.teamsOf(accountId);
  for (const session of company.sessions.values()) {
    // Changing the team in place keeps the token, so the person stays signed in and goes on in the
    // next team.
    if (next && session.accountId === accountId && session.teamId === teamId) session.teamId = next.id;
  }
  // The news goes out before endSessions closes the realtime connections of somebody who has no
  // team left.
  company.tell(member, { type: "user.access.revoked" });
  if (!next) endSessions(company, (session) => session.accountId === accountId);
}

export const sessionRoutes: readonly Route[] = [
  openRoute("GET", "/session", (call) => {
    // The route is open, so a visitor without a session gets a plain "not authenticated" answer
    // instead of a refusal.
    const { session, company } = call;
    return call.answer(
      SessionState,
      session ? { authenticated: true, userId: company.currentUser(session).id } : { authenticated: false },
    );
  }),
  route("DELETE", "/session", (call) => {
    endSessions(call.company, (session) => session === call.session);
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
    const { accountId } = call.session;
    const revoked = endSessions(call.company, (one) => one.accountId === accountId && one !== call.session);
    return call.answer(RevokedSessions, { revoked });
  }),
  route("DELETE", "/sessions/:sessionId", (call) => {
    const { accountId } = call.session;
    // Both tests must hold, so the id of another account's session matches nothing. An unknown id
    // ends nothing either, and the answer is the same.
    endSessions(call.company, (one) => one.accountId === accountId && one.id === call.param("sessionId"));
    return call.done();
  }),
  route("POST", "/realtime/reclaim", async (call) => {
    const { clientInstanceId } = await call.body(RealtimeReclaimRequest);
    const reclaimed = realtimeOf(call.company).reclaim(call.session.accountId, clientInstanceId);
    return call.answer(RealtimeReclaim, { reclaimed });
  }),
];
