import type { UserIdentity } from "../contracts/people";

export type Person = Pick<UserIdentity, "id" | "accountId">;

/** What identifies a person in all teams. */
export function getAccountKey(person: Person): string {
  return person.accountId ?? person.id;
}

/** Whether two records are of one person, also where only one of them names the account. */
export function isSameUser(a: Person, b: Person): boolean {
  return a.id === b.id || getAccountKey(a) === getAccountKey(b);
}
