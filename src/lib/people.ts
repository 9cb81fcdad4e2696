/** Whatever names a person: users, participants and authors all do. */
export interface Person {
  readonly id: string;
  readonly accountId?: string | null | undefined;
}

/** What identifies a person in all teams. */
export function getAccountKey(person: Person): string {
  return person.accountId ?? person.id;
}

/** Whether two records are of one person, also where only one of them names the account. */
export function isSameUser(a: Person, b: Person): boolean {
  return a.id === b.id || getAccountKey(a) === getAccountKey(b);
}
