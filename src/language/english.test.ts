import { expect, it } from "vitest";

// What the type checker cannot see of the English tables. Paths are relative to this folder.

const sources = import.meta.glob<string>(["../**/*.{ts,tsx}", "!../**/*.test.*", "!../ui/kit/**"], {
  query: "?raw",
  import: "default",
  eager: true,
});
const tables = import.meta.glob<Readonly<Record<string, string>>>("../**/english.ts", {
  import: "english",
  eager: true,
});

function getTable(path: string): Readonly<Record<string, string>> {
  return tables[path] ?? {};
}

function isTable(path: string): boolean {
  return path in tables;
}

function findTexts(source = ""): string[] {
  return [...source.matchAll(/"((?:[^"\\\n]|\\.)*)"/g)].map(([, text = ""]) => text);
}

function listTexts(path: string): string[] {
  return findTexts(sources[path]);
}

/** Without those that bring their English along. */
function listTextsOfTables(path: string): string[] {
  return findTexts(sources[path]?.replace(/"[^"\n]*[가-힣][^"\n]*",\s*"[^"\n가-힣]*"/g, ""));
}

function resolve(from: string, address: string): string {
  const path = new URL(address, new URL(from, "file:///src/language/")).pathname.replace("/src/", "../");
  return [path, `${path}.ts`, `${path}.tsx`].find((candidate) => candidate in sources) ?? path;
}

/** The files that come with these ones, by imports that are not for types alone. */
function collectImported(...paths: string[]): Set<string> {
  const found = new Set<string>();
  for (const path of paths) {
    if (found.has(path)) continue;
    found.add(path);
    const imports = (sources[path] ?? "").matchAll(/^(?:import|export)(?! type)[^;"]*"(\.[^"]+)";/gm);
    paths.push(...[...imports].map(([, address = ""]) => resolve(path, address)));
  }
  return found;
}

it("gives each text one English", () => {
  const known = new Map<string, string>();
  for (const [korean, english] of Object.values(tables).flatMap((table) => Object.entries(table))) {
    expect(known.get(korean) ?? english, korean).toBe(english);
    known.set(korean, english);
  }
});

it("keeps no English for texts that nobody uses", () => {
  const used = new Set(Object.keys(sources).flatMap((path) => (isTable(path) ? [] : listTexts(path))));
  const texts = Object.values(tables).flatMap((table) => Object.keys(table));
  expect(texts.filter((text) => !used.has(text))).toEqual([]);
});

it("brings the English of a screen along with the screen", () => {
  const known = new Set(Object.values(tables).flatMap((table) => Object.keys(table)));
  const firstTables = [
    "./english.ts",
    ...["workspace", "core", "conversation", "panels"].map((name) => `../${name}/english.ts`),
  ].map(getTable);
  const listLacking = (paths: string[], present: Readonly<Record<string, string>>[]) =>
    paths
      .flatMap(listTextsOfTables)
      .filter((text) => known.has(text) && !present.some((table) => Object.hasOwn(table, text)));

  const first = collectImported("../workspace/Workspace.tsx", "../conversation/markdown/MarkdownMessage.tsx");
  expect(listLacking([...first], firstTables), "the workspace").toEqual([]);
  for (const [opener, source] of Object.entries(sources)) {
    const lazyImports = source.matchAll(
      /import\("(\.[^"]+)"\)((?:,\s*(?:\(\) =>\s*import\("[^"]+english"\)|loadEnglish))*)/g,
    );
    for (const [, address = "", following = ""] of lazyImports) {
      const screen = resolve(opener, address);
      if (isTable(screen)) continue;
      const ownTables = [...following.matchAll(/"([^"]+)"|loadEnglish/g)].map(([, table = "./english"]) =>
        getTable(resolve(opener, table)),
      );
      // A page of the console comes when its frame is there.
      if (opener.startsWith("../console/")) ownTables.push(getTable("../console/english.ts"));
      // What comes instead of the workspace has nothing of what comes with it.
      const isAlone = opener.startsWith("../app/") && !first.has(screen);
      const paths = [...collectImported(screen)].filter((path) => isAlone || !first.has(path));
      const present = isAlone ? [getTable("./english.ts")] : firstTables;
      expect
        .soft(listLacking(paths, [...present, ...ownTables]), `${screen}, as ${opener} opens it`)
        .toEqual([]);
    }
  }
});
