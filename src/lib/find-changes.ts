import { keysOf } from "./keys-of";

/** The fields that another copy of a record has changed. */
export function findChanges<Fields extends object>(before: Fields, now: Fields): Partial<Fields> {
  const changes: Partial<Fields> = {};
  for (const field of keysOf(now)) if (now[field] !== before[field]) changes[field] = now[field];
  return changes;
}
