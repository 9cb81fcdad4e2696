import { loadChunkWithRetry } from "../lib/lazy";
import { initialLanguage } from "./initial-language";

type LoadTable = () => Promise<{ readonly english: Readonly<Record<string, string>> }>;

const english = new Map<string, string>();
/** The tables of all that has been opened and that nobody has read in English yet. */
const missing = new Set<LoadTable>([() => import("./english")]);
/** What was asked for in vain; it is drawn anew when its table comes. */
const lacking = new Set<string>();
const listeners = new Set<() => void>();
let edition = 0;

export function findEnglish(korean: string): string | undefined {
  const translation = english.get(korean);
  if (translation === undefined) lacking.add(korean);
  return translation;
}

/** Grows whenever texts on the screen have got their English; 0 until all that was there at first has. */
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
  await Promise.allSettled([...missing].map(loadTable));
  const found = [...lacking].filter((korean) => english.has(korean));
  for (const korean of found) lacking.delete(korean);
  if (edition > 0 && found.length === 0) return;
  edition += 1;
  for (const listener of listeners) listener();
}

/** Fetches tables for those who read English, and for the others once they choose it. */
export async function addEnglish(...tables: LoadTable[]): Promise<void> {
  for (const table of tables) missing.add(table);
  if (edition > 0 || initialLanguage() === "en") await prepareEnglish();
}

/**
 * A screen with the English of its texts:
 * `lazyScreen(() => withEnglish(import("./Settings"), () => import("./english")), …)`
 */
export async function withEnglish<Screen>(screen: Promise<Screen>, ...tables: LoadTable[]): Promise<Screen> {
  const [loaded] = await Promise.all([screen, addEnglish(...tables)]);
  return loaded;
}
