/*
 * Lets people in by several ways that all end in signIn: a chosen user, a name or address with a
 * password, single sign-on, or a new account. Signing up and resetting a password take three
 * steps: a request prints a link, a token check looks at it without using it up, and the final
 * call uses it up and acts on the address stored with it. The links are held in memory by linksIn,
 * and both kinds share one map.
 */
import { randomBytes } from "node:crypto";
import * as z from "zod/mini";
import { IdString } from "../../src/contracts/fields";
import {
  LocalAccountCreate,
  LocalPasswordReset,
  LocalSessionCreate,
  PasswordResetTokenCheck,
  RegistrationRequest,
  RegistrationTokenCheck,
  TokenCheckRequest,
} from "../../src/contracts/sign-in";
import type { Company, Person } from "../core/company";
import { found, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { openRoute, type Route } from "../core/route";
import { addPerson } from "../people/people";
import { joinTeam } from "../teams/members";
import { onboardingOf } from "../teams/onboarding";
import { entranceOf } from "./entrance";
import { endSessions, signIn } from "./sessions";

/**
 * What a token stands for: the address it was issued to and the moment it stops working. The
 * address is taken from here at the final step, so whoever holds the token cannot pick another.
 */
interface Link {
  email: string;
  expiresAt: string;
}

/** Links for signing up and for a new password, by their token; each works once. */
export const linksIn = ownState((_: Company) => new Map<string, Link>());

/** There is no mail on one machine: the link is printed instead. */
function printLink(company: Company, path: string, prefix: string, email: string): void {
  // The 32 random bytes become 43 characters of base64url, which need no escaping in a link. The
  // token stands after the #, a part that browsers do not send to the server when they open the
  // page.
  const token = prefix + randomBytes(32).toString("base64url");
  const expiresAt = new Date(Date.now() + 24 * 3600 * 1000).toISOString();
  linksIn(company).set(token, { email, expiresAt });
  console.log(`Mail to ${email}: ${path}#token=${token}`);
}

/**
 * Looks without using up, so a page can check its token and still submit it later. The times are
 * compared as text, which works as long as both are ISO strings of the same form; a link is
 * already expired at the exact moment of expiresAt.
 */
function findLink(company: Company, token: string): Link | undefined {
  const link = linksIn(company).get(token);
  return link && link.expiresAt > company.now() ? link : undefined;
}

function useLink(company: Company, token: string): Link {
  // The link has to be found and still current before it is deleted, so a failed attempt changes
  // nothing in the map.
  const link = found(findLink(company, token), "Link");
  linksIn(company).delete(token);
  return link;
}

function findPerson(company: Company, matches: (person: Person) => boolean): Person | undefined {
  return [...company.people.values()].find(matches);
}

/**
 * An unknown person and a wrong password lead to the same refusal, so the answer does not tell
 * which it was. A missing person cannot pass, since undefined does not equal a string.
 */
function checkPassword(person: Person | undefined, password: string): Person {
  if (person?.password === password) return person;
  throw new Refusal(401, "INVALID_CREDENTIALS", "The name or the password is wrong");
}

export const signInRoutes: readonly Route[] = [
  openRoute("POST", "/dev/session", async (call) => {
    const { userId } = await call.body(z.object({ userId: IdString }));
    // In any other mode the route answers as if it did not exist.
    if (entranceOf(call.company).authMode !== "development") {
      throw new Refusal(404, "NOT_FOUND", "No such sign-in");
    }
    signIn(call, call.company.person(call.company.user(userId).accountId));
    return call.done();
  }),
  openRoute("POST", "/ldap/session", async (call) => {
    const { username, password } = await call.body(z.object({ username: z.string(), password: z.string() }));
    // Spaces around the name are forgiven, so " kim " finds kim, but the password is compared
    // exactly as typed.
    const person = findPerson(call.company, (one) => one.username === username.trim());
    signIn(call, checkPassword(person, password));
    return call.done();
  }),
  openRoute("POST", "/local/session", async (call) => {
    const { email, password } = await call.body(LocalSessionCreate);
    const person = findPerson(call.company, (one) => one.email === email);
    signIn(call, checkPassword(person, password));
    return call.done();
  }),
  openRoute("GET", "/sso/login", (call) => {
    // No outside provider is asked: the first person in the company's map is signed in, and an
    // empty map is refused.
    const [person] = call.company.people.values();
    signIn(call, found(person, "Person"));
    return call.http.redirect("/");
  }),
  openRoute("POST", "/registration/requests", async (call) => {
    const { email } = await call.body(RegistrationRequest);
    // A known address gets a link for a new password and an unknown one a link for signing up. The
    // caller gets the same answer both times, so it does not reveal who has an account.
    const isKnown = findPerson(call.company, (person) => person.email === email);
    if (isKnown) printLink(call.company, "/password-reset", "ppr_", email);
    else printLink(call.company, "/register", "", email);
    return call.done();
  }),
  openRoute("POST", "/registration/token", async (call) => {
    const link = findLink(call.company, (await call.body(TokenCheckRequest)).token);
    // Without a usable link, destructuring the empty object falls back to null for both fields.
    const { email = null, expiresAt = null } = link ?? {};
    return call.answer(RegistrationTokenCheck, { valid: link !== undefined, email, expiresAt });
  }),
  openRoute("POST", "/local/accounts", async (call) => {
    const { token, displayName, password } = await call.body(LocalAccountCreate);
    // The link is used up before the account is made, so if a later step fails, a new link is
    // needed.
    const { email } = useLink(call.company, token);
    const person = addPerson(call.company, { email, displayName, password });
    // Joining a team has to come before signIn, because openSession refuses an account that has no
    // team.
    joinTeam(call.company, onboardingOf(call.company).organizationId, person.accountId, "member");
    signIn(call, person);
    return call.done();
  }),
  openRoute("POST", "/password-reset/token", async (call) => {
    const link = findLink(call.company, (await call.body(TokenCheckRequest)).token);
    return call.answer(PasswordResetTokenCheck, {
      valid: link !== undefined,
      expiresAt: link?.expiresAt ?? null,
    });
  }),
  openRoute("POST", "/local/password-reset", async (call) => {
    const { token, password } = await call.body(LocalPasswordReset);
    const { email } = useLink(call.company, token);
    const person = found(
      findPerson(call.company, (one) => one.email === email),
      "Account",
    );
    person.password = password;
    // Sessions opened with the old password end everywhere. None is opened here, so the person
    // signs in again with the new one.
    endSessions(call.company, ({ accountId }) => accountId === person.accountId);
    return call.done();
  }),
];
