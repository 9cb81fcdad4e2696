import dictionary from "./english-dictionary.json";

// Each top folder of the source adds the texts of its own screens.
const additions = import.meta.glob<Record<string, string>>("./english/*.json", {
  eager: true,
  import: "default",
});

export const englishTable: ReadonlyMap<string, string> = new Map(
  [dictionary, ...Object.values(additions)].flatMap((entries) => Object.entries(entries)),
);
