/** The keys of a closed table, typed as such. */
export function keysOf<Table extends object>(table: Table): Extract<keyof Table, string>[] {
  const keys: Extract<keyof Table, string>[] = [];
  for (const key in table) keys.push(key);
  return keys;
}

/** The fields that another copy of a record has changed. */
export function findChanges<Fields extends object>(before: Fields, now: Fields): Partial<Fields> {
  const changes: Partial<Fields> = {};
  for (const field of keysOf(now)) if (now[field] !== before[field]) changes[field] = now[field];
  return changes;
}
