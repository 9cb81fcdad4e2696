/*
 * Reads the sources as raw text and compares their string literals with the keys of every English
 * table. The tables themselves are left out of the sources, or each key would count as its own
 * use.
 */
import { expect, it } from "vitest";

// What the type checker cannot see of the English tables. Paths are relative to this folder.

const sources = Object.entries(
  import.meta.glob<string>(["../**/*.{ts,tsx}", "!../**/*.test.*", "!../**/english.ts", "!../ui/kit/**"], {
    query: "?raw",
    import: "default",
    eager: true,
  }),
);
const tables = Object.entries(
  import.meta.glob<Readonly<Record<string, string>>>("../**/english.ts", { import: "english", eager: true }),
);

/**
 * Finds only double-quoted literals on one line and leaves escapes as written; text in backticks
 * or bare JSX is not seen.
 */
function listTexts(source: string): string[] {
  return [...source.matchAll(/"((?:[^"\\\n]|\\.)*)"/g)].map(([, text = ""]) => text);
}

// Loaded tables share one map in which the later entry wins, so a text in two tables must read the
// same in both.
it("gives each text one English", () => {
  const known = new Map<string, string>();
  for (const [korean, english] of tables.flatMap(([, table]) => Object.entries(table))) {
    expect(known.get(korean) ?? english, korean).toBe(english);
    known.set(korean, english);
  }
});

it("keeps no English for texts that nobody uses", () => {
  const used = new Set(sources.flatMap(([, source]) => listTexts(source)));
  const texts = tables.flatMap(([, table]) => Object.keys(table));
  expect(texts.filter((text) => !used.has(text))).toEqual([]);
});

// Who opens the one has not fetched the English of the other.
it.each([
  ["sign-in", /^\.\/|^\.\.\/(api|app|contracts|conversation\/markdown|lib|ui)\//, /^\.\/|^\.\.\/app\//],
  ["chat", /^\.\.\/(?!app|console)/, /^(?!\.\.\/(app|console)\/)/],
])("the %s needs no other's English", (_, folders, ownTables) => {
  const own = new Set(tables.flatMap(([path, table]) => (ownTables.test(path) ? Object.keys(table) : [])));
  // A text that an own table repeats is no other's.
  const others = new Set(tables.flatMap(([, table]) => Object.keys(table)).filter((text) => !own.has(text)));
  const texts = sources.flatMap(([path, source]) => (folders.test(path) ? listTexts(source) : []));
  expect(texts.filter((text) => others.has(text))).toEqual([]);
});
