/**
 * The move that made one order out of another, done to the newest one: the same person may have moved others on another
 * device meanwhile.
 */
export function repeatMove(
  before: readonly string[],
  moved: readonly string[],
  newest: readonly string[],
): string[] {
  const without = (ids: readonly string[], id: string) => ids.filter((other) => other !== id);
  const id = moved.find((one) => without(before, one).join() === without(moved, one).join());
  if (id === undefined) return [...moved];
  const rest = without(newest, id);
  const previous = moved.slice(0, moved.indexOf(id)).findLast((one) => rest.includes(one));
  return rest.toSpliced(previous === undefined ? 0 : rest.indexOf(previous) + 1, 0, id);
}

/**
 * As much of a new order as a request may name: all that has moved, the one behind it, and what stands before. Only a move
 * over more than that many stays longer.
 */
export function cutOrder(before: readonly string[], after: readonly string[], most: number): string[] {
  const first = after.findIndex((id, index) => id !== before[index]);
  if (first === -1) return [];
  const last = after.findLastIndex((id, index) => id !== before.at(index - after.length));
  const end = Math.min(last + 2, after.length);
  return after.slice(Math.min(first, Math.max(0, end - most)), end);
}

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

/** The same entries in their order, with some of them in front. */
export function putFirst<Entry>(entries: readonly Entry[], isFirst: (entry: Entry) => boolean): Entry[] {
  return [...new Set([...entries.filter(isFirst), ...entries])];
}
