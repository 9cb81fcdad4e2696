import { isSame } from "../../lib/is-same";
import { pause } from "../../lib/pause";
import { isEntryList, isPlainList, isRecord, rebaseRecord, saveOnNewest } from "../../lib/rebase-record";

/** Whoever had read a record before it was saved here has saved theirs by then, on slow lines, too. */
const othersSaveMs = 4000;

/** Whether something that was changed stands as it was before. */
function isUndone(before: unknown, mine: unknown, now: unknown): boolean {
  if (isSame(mine, before)) return false;
  if (isSame(now, before)) return true;
  if (isEntryList(before) && isEntryList(mine) && isEntryList(now)) {
    const byId = (list: readonly { id: string }[]) =>
      Object.fromEntries(list.map((entry) => [entry.id, entry]));
    return isUndone(byId(before), byId(mine), byId(now));
  }
  if (isPlainList(before) && isPlainList(mine) && isPlainList(now)) {
    const changed = [...before, ...mine].filter((entry) => before.includes(entry) !== mine.includes(entry));
    return changed.some((entry) => now.includes(entry) === before.includes(entry));
  }
  if (!isRecord(before) || !isRecord(mine) || !isRecord(now)) return false;
  return Object.keys({ ...before, ...mine }).some((name) => isUndone(before[name], mine[name], now[name]));
}

let latest: object | undefined;

type Saving<Fields extends object, Saved> = Parameters<typeof saveOnNewest<Fields, Saved>>[0];

async function keepSaved<Fields extends object, Saved>(
  before: Fields,
  mine: Fields,
  { read, save }: Pick<Saving<Fields, Saved>, "read" | "save">,
): Promise<void> {
  const change = {};
  latest = change;
  await pause(othersSaveMs);
  // Whoever has saved again here may have taken it back.
  if (latest !== change) return;
  const now = await read();
  // What stands exactly as it was before has been brought back on purpose.
  if (latest !== change || isSame(now, before) || !isUndone(before, mine, now)) return;
  const both = rebaseRecord(before, mine, now);
  await save(both);
  await keepSaved(now, both, { read, save });
}

/**
 * Saves what was changed here in a record that every save replaces as a whole. Who saves another change in the same moment
 * undoes this one without knowing: it is then made once more, on top of theirs. Not for secrets, which cannot be read again.
 */
export function saveShared<Fields extends object, Saved>(saving: Saving<Fields, Saved>): Promise<Saved> {
  return saveOnNewest({
    ...saving,
    onSaved(before, mine) {
      // Nobody waits for it any more: what fails here stays as the other has left it.
      keepSaved(before, mine, saving).catch(() => undefined);
    },
  });
}
