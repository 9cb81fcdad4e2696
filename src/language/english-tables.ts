import { loadChunkWithRetry } from "../lib/lazy";
import { initialLanguage } from "./initial-language";

type LoadTable = () => Promise<{ readonly english: Readonly<Record<string, string>> }>;

const english = new Map<string, string>();
/** The tables of all that has been opened and that nobody has read in English yet. */
const missing = new Set<LoadTable>([() => import("./english")]);
const listeners = new Set<() => void>();
let edition = 0;

export function findEnglish(korean: string): string | undefined {
  return english.get(korean);
}

/** Grows whenever more texts have got their English; 0 until all that was there at first has. */
export function getEnglishEdition(): number {
  return edition;
}

export function onEnglishEdition(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Adds one table to the texts that can be read in English. */
export async function loadTable(load: LoadTable): Promise<void> {
  const table = await loadChunkWithRetry(load);
  for (const [korean, translation] of Object.entries(table.english)) english.set(korean, translation);
  missing.delete(load);
}

/** Fetches the English of all that has been opened. It never fails: what cannot be had stays Korean. */
export async function prepareEnglish(): Promise<void> {
  if (missing.size === 0) return;
  await Promise.allSettled([...missing].map(loadTable));
  edition += 1;
  for (const listener of listeners) listener();
}

/**
 * One of the few screens that everything else opens from, with the English of all that can be opened there:
 * those who read English wait for it, and the others fetch it once they choose English.
 */
export async function withEnglish<Screen>(screen: Promise<Screen>, table: LoadTable): Promise<Screen> {
  missing.add(table);
  const readsEnglish = edition > 0 || initialLanguage() === "en";
  const [loaded] = await Promise.all([screen, readsEnglish && prepareEnglish()]);
  return loaded;
}
