/*
 * Adds accounts to a company and turns its users into the shapes that the contracts ask for. A
 * user belongs to a team and points by accountId to a person, who holds the name, email and
 * status. That is why a name is found in two steps, from user id to account and from account to
 * person.
 */
import { randomUUID } from "node:crypto";
import { defaultPreferences } from "../../src/contracts/account";
import type { DirectParticipant } from "../../src/contracts/conversations";
import type { MessageAuthor } from "../../src/contracts/messages";
import type { User, UserReference } from "../../src/contracts/people";
import { teamAndUserSettings } from "../console/policies";
import type { Company, Person, TeamUser } from "../core/company";

type NewPerson = Pick<Person, "displayName" | "email"> & Partial<Person>;

/** Adds an account, which is in no team yet. */
export function addPerson(company: Company, person: NewPerson): Person {
  // A caller may fix the id, as seeding does, so that other data can refer to the account by it.
  const accountId = person.accountId ?? `account-${randomUUID()}`;
  const added: Person = {
    accountId,
    kind: "human",
    username: person.email.replace(/@.*/, ""),
    password: "",
    status: "active",
    profile: {
      avatarUrl: null,
      title: "",
      phone: "",
      statusText: "",
      statusEmoji: "",
      statusExpiresAt: null,
      availability: "active",
    },
    avatar: null,
    preferences: { ...defaultPreferences },
    lastActiveAt: null,
    restingPresence: "offline",
    ...person,
  };
  // An account already stored under this id is replaced without an error.
  company.people.set(accountId, added);
  return added;
}

export function toUser(company: Company, user: TeamUser): User {
  const { displayName, email, status } = company.person(user.accountId);
  return {
    id: user.id,
    accountId: user.accountId,
    organizationId: user.teamId,
    displayName,
    email,
    status,
  };
}

/** A user as the author of a message. */
export function toAuthor(company: Company, userId: string): MessageAuthor {
  const { accountId } = company.user(userId);
  const { displayName, kind } = company.person(accountId);
  return { id: userId, accountId, displayName, kind };
}

/** A user as a participant of a direct conversation. */
export function toParticipant(company: Company, userId: string): DirectParticipant {
  const { accountId } = company.user(userId);
  const { displayName, status } = company.person(accountId);
  return { id: userId, accountId, displayName, status };
}

export function toReference(company: Company, userId: string): UserReference {
  return { id: userId, displayName: nameOf(company, userId) };
}

export function nameOf(company: Company, userId: string): string {
  return company.person(company.user(userId).accountId).displayName;
}

/** A person's address, if the company shows it to this user. */
export function emailFor(company: Company, reader: TeamUser, person: Person): string | null {
  // One of the three is enough. One's own address is recognised by account, so it also shows when
  // the same person reads from another team.
  const isShown =
    reader.role === "system_admin" ||
    reader.accountId === person.accountId ||
    teamAndUserSettings.of(company).showEmailAddresses;
  return isShown ? person.email : null;
}

export function isTeamAdmin(user: TeamUser): boolean {
  // Whatever is not a plain member counts, so a role added later is an admin here until this test
  // changes.
  return user.role !== "member";
}
