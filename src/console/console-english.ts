const tables = import.meta.glob<Readonly<Record<string, string>>>("./**/english.ts", {
  import: "english",
  eager: true,
});

/** The English of the frame and of all pages. */
export const english: Readonly<Record<string, string>> = Object.assign({}, ...Object.values(tables));
