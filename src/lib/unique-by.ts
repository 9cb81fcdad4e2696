/**
 * Keeps each entry once, where it stands first, with the record that came last. What is new moves the next page of a list, which
 * then begins with some that are there already.
 */
export function uniqueBy<Entry>(entries: readonly Entry[] = [], keyOf: (entry: Entry) => string): Entry[] {
  return [...new Map(entries.map((entry) => [keyOf(entry), entry])).values()];
}
