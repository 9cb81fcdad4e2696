import { loadChunkWithRetry } from "../lib/lazy";
import { initialLanguage } from "./initial-language";

type LoadTable = () => Promise<{ readonly english: Readonly<Record<string, string>> }>;

const english = new Map<string, string>();
/** The tables of all screens that have been opened and that nobody has read in English yet. */
const missing = new Set<LoadTable>([() => import("./english")]);
const listeners = new Set<() => void>();
let isReady = false;

export function findEnglish(korean: string): string | undefined {
  return english.get(korean);
}

/** Whether everything that was on the screen when somebody first wanted English can be read in it. */
export function isEnglishReady(): boolean {
  return isReady;
}

export function onEnglishReady(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Adds one table to the texts that can be read in English. */
export async function loadTable(load: LoadTable): Promise<void> {
  const table = await loadChunkWithRetry(load);
  for (const [korean, translation] of Object.entries(table.english)) english.set(korean, translation);
  missing.delete(load);
}

/** Fetches the English of every screen that has been opened. It never fails: what cannot be had stays Korean. */
export async function prepareEnglish(): Promise<void> {
  await Promise.allSettled([...missing].map(loadTable));
  if (isReady) return;
  isReady = true;
  for (const listener of listeners) listener();
}

/**
 * A screen with the English of its texts, which only those who read English fetch:
 * `lazyScreen(() => withEnglish(import("./Settings"), () => import("./english")), …)`
 */
export async function withEnglish<Screen>(screen: Promise<Screen>, ...tables: LoadTable[]): Promise<Screen> {
  for (const table of tables) missing.add(table);
  const readsEnglish = isReady || initialLanguage() === "en";
  const [loaded] = await Promise.all([screen, readsEnglish && prepareEnglish()]);
  return loaded;
}
