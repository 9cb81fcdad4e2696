/** The entries in the order of the ids; undefined unless those are exactly theirs and something moves. */
export function applyOrder<Entry>(
  entries: readonly Entry[],
  ids: readonly string[],
  getId: (entry: Entry) => string,
): Entry[] | undefined {
  const byId = new Map(entries.map((entry) => [getId(entry), entry]));
  const ordered = [...new Set(ids)].flatMap((id) => byId.get(id) ?? []);
  if (ordered.length !== entries.length || ids.length !== entries.length) return undefined;
  return ordered.every((entry, index) => entry === entries[index]) ? undefined : ordered;
}

/** The present entries in the order of an earlier list, then those that it did not have. */
export function restoreOrder<Entry>(
  entries: readonly Entry[],
  earlier: readonly Entry[],
  getId: (entry: Entry) => string,
): Entry[] {
  const byId = new Map(entries.map((entry) => [getId(entry), entry]));
  const known = earlier.flatMap((entry) => byId.get(getId(entry)) ?? []);
  return [...new Set([...known, ...entries])];
}
