import type { UserIdentity } from "../contracts/people";

export type Person = Pick<UserIdentity, "id" | "accountId">;

/** What identifies a person in all teams. */
export function getAccountKey(person: Person): string {
  return person.accountId ?? person.id;
}

function isSamePerson(a: Person, b: Person): boolean {
  return getAccountKey(a) === getAccountKey(b);
}

/** The same, also where only one of two records of a team's user names the account. */
export function isSameUser(a: Person, b: Person): boolean {
  return a.id === b.id || isSamePerson(a, b);
}
