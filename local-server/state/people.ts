/*
 * Creates accounts and their memberships in teams, and shapes both for other people to see. A
 * person is one account, while a team user is that account in one team, with an id of its own. A
 * name is therefore reached in two steps, from the user id to the account and from there to the
 * person.
 */
import { randomUUID } from "node:crypto";
import { defaultPreferences, type Me, type UserProfile } from "../../src/contracts/account";
import type { MessageAuthor } from "../../src/contracts/messages";
import type { User, UserReference, WorkspaceRole } from "../../src/contracts/people";
import { type Company, newSeat, newTeamUser, type Person, type TeamUser } from "./company";
import { presenceOf } from "./presence";

/**
 * Name, email and password are required; any other field given replaces its default in addPerson.
 */
type NewPerson = Pick<Person, "displayName" | "email" | "password"> & Partial<Person>;

/** Adds an account; a person who signs up is first a member of the onboarding team only. */
export function addPerson(company: Company, person: NewPerson): Person {
  // The id is also the key in company.people, so adding a person under a known id replaces the
  // earlier one.
  const accountId = person.accountId ?? `account-${randomUUID()}`;
  // The final spread is shallow: a given profile or preferences object replaces the default as a
  // whole. The default preferences are copied so that people do not share one object. The username
  // is the part of the email before the first @.
  const added: Person = {
    accountId,
    kind: "human",
    username: person.email.replace(/@.*/, ""),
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
    savedMessageIds: new Set(),
    notifications: [],
    reminders: new Map(),
    teamOrder: [],
    ...person,
  };
  company.people.set(accountId, added);
  return added;
}

/** Makes a person a user of a team, with a seat in the channel that the team began with. */
export function joinTeam(company: Company, teamId: string, accountId: string, role: WorkspaceRole): TeamUser {
  const user = newTeamUser({ id: `user-${randomUUID()}`, accountId, teamId, role, joinedAt: company.now() });
  company.users.set(user.id, user);
  // A Map keeps insertion order, so this is the team's earliest channel that is still there. A
  // team without channels gives the new user no seat.
  const first = [...company.conversations.values()].find(
    (one) => one.teamId === teamId && one.kind === "channel",
  );
  first?.seats.set(user.id, newSeat(user.joinedAt));
  return user;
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
  // The name is copied as it is now. addMessage stores it with the message, so a later change of
  // name does not reach it by itself.
  const { accountId } = company.user(userId);
  const { displayName, kind } = company.person(accountId);
  return { id: userId, accountId, displayName, kind };
}

export function toReference(company: Company, userId: string): UserReference {
  return { id: userId, displayName: nameOf(company, userId) };
}

export function nameOf(company: Company, userId: string): string {
  return company.person(company.user(userId).accountId).displayName;
}

export function toMe(company: Company, user: TeamUser): Me {
  const { profile, preferences } = company.person(user.accountId);
  return { user: toUser(company, user), profile, preferences };
}

export function toProfile(company: Company, user: TeamUser): UserProfile {
  const person = company.person(user.accountId);
  // Bots and humans fill different fields: a bot never shows an email, whatever its preferences
  // say, and a human has null in both bot fields.
  const isBot = person.kind === "bot";
  return {
    user: toAuthor(company, user.id),
    profile: person.profile,
    email: person.preferences.showEmail && !isBot ? person.email : null,
    timeZone: person.preferences.timeZone,
    presence: presenceOf(company, user.accountId),
    lastActiveAt: person.lastActiveAt,
    botUsername: isBot ? person.username : null,
    botCreatedByDisplayName: isBot ? "관리자" : null,
  };
}

export function isTeamAdmin(user: TeamUser): boolean {
  // Every role other than "member" counts, so a role added to WorkspaceRole would have these
  // rights at once.
  return user.role !== "member";
}
