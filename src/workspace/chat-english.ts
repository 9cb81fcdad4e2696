const tables = import.meta.glob<Readonly<Record<string, string>>>(
  ["../**/english.ts", "!../{app,console,language}/**"],
  { import: "english", eager: true },
);

/** The English of all that an open team shows, whichever feature it belongs to. */
export const english: Readonly<Record<string, string>> = Object.assign({}, ...Object.values(tables));
