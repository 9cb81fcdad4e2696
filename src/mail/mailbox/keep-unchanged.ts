import { isSame } from "../../lib/is-same";

/**
 * The rows of a new answer, each once. What is as it was stays the same object, and so does the whole list when
 * nothing has changed: only what is new is drawn again.
 */
export function keepUnchanged<Row>(
  before: readonly Row[] | undefined,
  rows: readonly Row[],
  keyOf: (row: Row) => string,
): readonly Row[] {
  const known = new Map(before?.map((row) => [keyOf(row), row]));
  const kept = new Map<string, Row>();
  for (const row of rows) {
    const key = keyOf(row);
    if (kept.has(key)) continue;
    const old = known.get(key);
    kept.set(key, old !== undefined && isSame(old, row) ? old : row);
  }
  const next = [...kept.values()];
  const isUnchanged = next.length === before?.length && next.every((row, index) => row === before[index]);
  return isUnchanged ? before : next;
}
