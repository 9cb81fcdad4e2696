/*
 * Opens a session for an account that may sign in and stores it in company.sessions under its
 * random token.
 */
import { randomBytes, randomUUID } from "node:crypto";
import { Refusal } from "../errors";
import type { Company, Session } from "./company";

/**
 * Thirty days in milliseconds, 2,592,000,000, counted from the session's creation.
 */
const lifetime = 30 * 24 * 3600 * 1000;

/** Signs a person in, in the first team of theirs. */
export function openSession(company: Company, accountId: string, userAgent: string): Session {
  const person = company.person(accountId);
  // Without a team there is nothing to open, so such an account gets the same refusal as a
  // disabled one or a bot.
  const [first] = company.teamsOf(accountId);
  if (!first || person.status === "disabled" || person.kind === "bot") {
    throw new Refusal(401, "INVALID_CREDENTIALS", "This account cannot sign in");
  }
  const createdAt = company.now();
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
