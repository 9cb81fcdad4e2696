import type { DirectConversation } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { UserIdentity } from "../../contracts/people";
import type { PresenceStatus } from "../../contracts/presence";
import { getAccountKey, type Person } from "../../lib/people";

const maxTyping = 20;
const maxFollowed = 100;

/** Someone who is writing, until they stop or nothing is heard of them for a while. */
export interface TypingUser extends UserIdentity {
  until: number;
}

/** Who is around, and who is writing in the open conversation. */
export interface PeopleState {
  /** The people on screen by their user id, each with the account that they have in all teams. */
  followed: ReadonlyMap<string, string>;
  presence: Readonly<Record<string, PresenceStatus>>;
  /** Whoever wrote last stands last. */
  typing: readonly TypingUser[];
}

export function addTypingUser(typing: readonly TypingUser[], user: TypingUser): readonly TypingUser[] {
  return [...removeTypingUser(typing, user), user].slice(-maxTyping);
}

export function removeTypingUser(typing: readonly TypingUser[], person: Person): readonly TypingUser[] {
  const rest = typing.filter((user) => getAccountKey(user) !== getAccountKey(person));
  return rest.length === typing.length ? typing : rest;
}

/** Whose presence to follow: the person, the latest authors, the partners of direct messages, then all other authors. */
export function findPeopleToFollow(
  user: Person,
  messages: readonly Message[],
  directMessages: readonly DirectConversation[],
): ReadonlyMap<string, string> {
  // What a webhook or a command posts has no person behind it.
  const authors = messages.flatMap(({ author }) => (author.source === undefined ? author : []));
  const followed = new Map<string, string>();
  const partners = directMessages.flatMap(({ participants }) => participants);
  for (const person of [user, ...authors.slice(-50), ...partners, ...authors.reverse()]) {
    if (followed.size === maxFollowed) break;
    if (!followed.has(person.id)) followed.set(person.id, getAccountKey(person));
  }
  return followed;
}

/** A person's new presence, under every id by which the screen knows them. */
export function changePresence(
  { followed, presence }: PeopleState,
  person: Person,
  status: PresenceStatus,
): PeopleState["presence"] {
  const account = person.accountId ?? followed.get(person.id) ?? person.id;
  const ids = [...followed].filter(([, key]) => key === account).map(([id]) => id);
  if (ids.length === 0 && followed.has(person.id)) ids.push(person.id);
  if (ids.every((id) => presence[id] === status)) return presence;
  return { ...presence, ...Object.fromEntries(ids.map((id) => [id, status])) };
}

/** Takes a fetched presence, except where an event has told something newer since it was asked for. */
export function mergePresence(
  fetched: PeopleState["presence"],
  before: PeopleState["presence"],
  now: PeopleState["presence"],
): PeopleState["presence"] {
  const newer = Object.entries(now).filter(([id, status]) => before[id] !== status);
  return { ...fetched, ...Object.fromEntries(newer) };
}
