import { HttpError } from "../api/request";
import { isUnanswered, noteDoubt } from "../api/unanswered";
import { isSame } from "./is-same";

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

export const isPlainList = (value: unknown): value is readonly unknown[] =>
  Array.isArray(value) && value.every((entry) => typeof entry !== "object");

/** What was added to a list and taken from it, done to its newest state as well. */
function rebaseList(
  before: readonly unknown[],
  mine: readonly unknown[],
  newest: readonly unknown[],
): unknown[] {
  const kept = newest.filter((entry) => mine.includes(entry) || !before.includes(entry));
  return [...kept, ...mine.filter((entry) => !before.includes(entry) && !kept.includes(entry))];
}

interface Entry {
  readonly id: string;
}

export const isEntryList = (value: unknown): value is readonly Entry[] =>
  Array.isArray(value) && value.every((entry) => isRecord(entry) && typeof entry.id === "string");

/** The same for a list of records, which are known by their ids. One that was changed here outlives its deletion elsewhere. */
function rebaseEntries(
  before: readonly Entry[],
  mine: readonly Entry[],
  newest: readonly Entry[],
): readonly Entry[] {
  const find = (list: readonly Entry[], { id }: Entry) => list.find((entry) => entry.id === id);
  const kept = newest.flatMap((entry) => {
    const [known, wanted] = [find(before, entry), find(mine, entry)];
    if (wanted) return rebaseRecord(known, wanted, entry) ?? [];
    return known ? [] : entry;
  });
  return [...kept, ...mine.filter((entry) => !find(newest, entry) && !isSame(entry, find(before, entry)))];
}

/**
 * What was changed here, on top of the newest record: `mine` was made from `before`, and somebody else, or the same
 * person on another device, may have saved other changes meanwhile. Within a field that both have changed, mine counts;
 * of a list of names, ids or records each keeps what was added and taken away.
 */
export function rebaseRecord<Fields>(before: Fields, mine: Fields, newest: Fields): Fields;
export function rebaseRecord(before: unknown, mine: unknown, newest: unknown): unknown {
  if (isSame(mine, before)) return newest;
  if (isSame(newest, before)) return mine;
  if (isRecord(mine) && isRecord(before) && isRecord(newest)) {
    const fields = new Set([...Object.keys(newest), ...Object.keys(mine)]);
    return Object.fromEntries(
      [...fields].map((field) => [field, rebaseRecord(before[field], mine[field], newest[field])]),
    );
  }
  if (isPlainList(mine) && isPlainList(before) && isPlainList(newest))
    return rebaseList(before, mine, newest);
  if (isEntryList(mine) && isEntryList(before) && isEntryList(newest))
    return rebaseEntries(before, mine, newest);
  return mine;
}

/** Whether somebody else has put something different where this change was made. */
export function isOverruling(before: unknown, mine: unknown, newest: unknown): boolean {
  if (isSame(mine, before) || isSame(newest, before) || isSame(mine, newest)) return false;
  if (isRecord(mine) && isRecord(before) && isRecord(newest)) {
    return Object.keys(mine).some(
      (field) => field !== "revision" && isOverruling(before[field], mine[field], newest[field]),
    );
  }
  return !(isPlainList(mine) && isPlainList(before) && isPlainList(newest));
}

/** The revision to name with a change: an old one, which the server refuses, if the change would overrule another. */
function pickRevision(before: unknown, mine: unknown, newest: unknown): object {
  if (!isRecord(newest) || !isRecord(before) || !("revision" in newest)) return {};
  return { revision: (isOverruling(before, mine, newest) ? before : newest).revision };
}

/**
 * Saves what was changed here and nothing else: the newest record is read first. Where it changes once more in that very
 * moment, which a server that counts revisions refuses, the change is made anew on top of that. So it is when the answer was
 * lost: saving the same once more does no harm, and tells what the server holds now.
 */
export async function saveOnNewest<Fields extends object, Saved>({
  before,
  mine,
  read,
  check,
  save,
  onSaved,
}: {
  before: Fields;
  mine: Fields;
  read: () => Promise<Fields>;
  /** May refuse, by throwing, to save on top of what others have saved. */
  check?: (newest: Fields) => void;
  save: (record: Fields) => Promise<Saved>;
  /** Hears what was saved, and on top of what. */
  onSaved?: (newest: Fields, sent: Fields) => void;
}): Promise<Saved> {
  let isSent = false;
  const saveNow = async (mayBeSaved = false) => {
    isSent = mayBeSaved;
    const newest = await read();
    if (!mayBeSaved) check?.(newest);
    isSent = true;
    // What stands in the changed fields after a lost answer is this very change, as the server spells it, and nobody else's.
    const known = mayBeSaved ? mine : before;
    const record = { ...rebaseRecord(before, mine, newest), ...pickRevision(known, mine, newest) };
    const saved = await save(record);
    onSaved?.(newest, record);
    return saved;
  };
  try {
    return await saveNow();
  } catch (error) {
    const isOvertaken = error instanceof HttpError && error.status === 409;
    if (!isUnanswered(error) && !isOvertaken) throw error;
    return saveNow(isSent && !isOvertaken).catch((failure: unknown) => {
      if (isSent && isUnanswered(failure)) noteDoubt(failure);
      throw failure;
    });
  }
}
