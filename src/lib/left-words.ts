import * as z from "zod/mini";
import { parseJson } from "./parse-json";
import { readStorageItem, type StorageKind, writeStorageItem } from "./storage";

// What people have written and left, by its place: this tab's own words, and those of tabs that may be closed by now.

const kinds = ["persistent", "tab"] as const satisfies StorageKind[];

const Entries = z.catch(z.record(z.string(), z.unknown()), {});

const readEntries = (kind: StorageKind, key: string) => Entries.parse(parseJson(readStorageItem(kind, key)));

/** What was left under the key; an entry that cannot be read keeps none of the others back. */
export function readLeft<Schema extends z.ZodMiniType>(
  key: string,
  schema: Schema,
): Record<string, z.output<Schema>> {
  const entries = Object.entries(Object.assign({}, ...kinds.map((kind) => readEntries(kind, key))));
  return Object.fromEntries(
    entries.flatMap(([place, entry]) => {
      const { success, data } = z.safeParse(schema, entry);
      return success ? [[place, data]] : [];
    }),
  );
}

/** Keeps what stands at one place, or nothing: other tabs may have written at others. */
export function storeLeft(key: string, place: string, entry: unknown): void {
  for (const kind of kinds) {
    const { [place]: _, ...others } = readEntries(kind, key);
    writeStorageItem(kind, key, JSON.stringify({ ...others, [place]: entry }));
  }
}
