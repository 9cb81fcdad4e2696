/*
 * Checks that words left at a place survive in two stores at once. Each tab gets a fresh
 * `sessionStorage` while `localStorage` stays the same, so a test can switch tabs by swapping one
 * stub. Reading merges both, and the tab's own entry wins over the shared one.
 */
import { afterEach, expect, it, vi } from "vitest";
import * as z from "zod/mini";
import { readLeft, storeLeft } from "./left-words";

afterEach(() => vi.unstubAllGlobals());

const aStorage = () => {
  const stored = new Map<string, string>();
  return {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => void stored.set(key, text),
  };
};
const openTab = (storage = aStorage()) => {
  vi.stubGlobal("sessionStorage", storage);
  return storage;
};

it("keeps the words of closed tabs, and each open tab's own", () => {
  const first = openTab();
  vi.stubGlobal("localStorage", aStorage());
  storeLeft("key", "both", "written in the first");
  storeLeft("key", "one", "written in the first alone");
  openTab();
  storeLeft("key", "both", "written in the second");
  const left = { both: "written in the second", one: "written in the first alone" };
  openTab();
  expect(readLeft("key", z.string())).toEqual(left);
  // Bringing back the first tab's storage restores its own "both", although the second tab has
  // since overwritten the shared copy.
  openTab(first);
  expect(readLeft("key", z.string())).toEqual({ ...left, both: "written in the first" });

  // `JSON.stringify` drops an undefined property, so this removes "one" from both stores.
  storeLeft("key", "one", undefined);
  openTab();
  expect(readLeft("key", z.string())).toEqual({ both: "written in the second" });
});

it("reads what there is beside an entry that it does not understand, and leaves that to whoever does", () => {
  openTab();
  vi.stubGlobal("localStorage", aStorage());
  // Reading skips an entry that fails the schema, but storing "ours" carries it over unchecked, so
  // the second schema still finds it.
  storeLeft("key", "newer", { text: "words" });
  storeLeft("key", "ours", "words");
  expect(readLeft("key", z.string())).toEqual({ ours: "words" });
  expect(readLeft("key", z.object({ text: z.string() }))).toEqual({ newer: { text: "words" } });
});
