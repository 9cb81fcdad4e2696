import { randomBytes, randomUUID } from "node:crypto";
import { Refusal } from "../errors";
import type { Company, Person, Team, TeamUser } from "./company";

export const sessionCookie = "pellora_session";
const lifetime = 30 * 24 * 3600 * 1000;

/** One sign-in of a person, bound to one of their teams at a time. */
export class Session {
  readonly id = randomUUID();
  readonly token = randomBytes(32).toString("base64url");
  readonly createdAt: string;
  readonly expiresAt: string;
  lastSeenAt: string;

  constructor(
    readonly company: Company,
    readonly accountId: string,
    public teamId: string,
    readonly userAgent: string,
  ) {
    this.createdAt = company.now();
    this.lastSeenAt = this.createdAt;
    this.expiresAt = new Date(Date.parse(this.createdAt) + lifetime).toISOString();
  }

  get person(): Person {
    return this.company.person(this.accountId);
  }

  get team(): Team {
    return this.company.team(this.teamId);
  }

  get user(): TeamUser {
    const user = this.company.userIn(this.teamId, this.accountId);
    if (!user) throw new Refusal(401, "UNAUTHENTICATED", "This session's team is gone");
    return user;
  }
}

/** Signs a person in, in the first team of theirs. */
export function openSession(company: Company, accountId: string, userAgent: string): Session {
  const person = company.person(accountId);
  const [first] = company.teamsOf(accountId);
  if (!first || person.status === "disabled" || person.kind === "bot") {
    throw new Refusal(401, "INVALID_CREDENTIALS", "This account cannot sign in");
  }
  const session = new Session(company, accountId, first.id, userAgent.slice(0, 512));
  company.sessions.set(session.token, session);
  return session;
}

export function endSessions(company: Company, ends: (session: Session) => boolean): number {
  const ended = [...company.sessions.values()].filter(ends);
  for (const session of ended) {
    company.sessions.delete(session.token);
    company.onSessionEnded(session);
  }
  return ended.length;
}
