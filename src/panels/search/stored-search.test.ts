/*
 * Checks what is written to localStorage for the search panel and how stored text is read back,
 * with a map standing in for the browser's storage. Damaged records have to give usable values
 * instead of errors.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { readStoredSearch, writeStoredSearch } from "./stored-search";

const key = "pellora-workspace-search:u1:t1";
const items = new Map<string, string>();

beforeEach(() => {
  items.clear();
  vi.stubGlobal("localStorage", {
    getItem: (name: string) => items.get(name) ?? null,
    setItem: (name: string, text: string) => items.set(name, text),
  });
});
afterEach(() => vi.unstubAllGlobals());

it("remembers an open panel, and of a closed one nothing", () => {
  writeStoredSearch("u1", "t1", { open: true, query: " 보고서", tab: "messages" });
  expect(readStoredSearch("u1", "t1")).toEqual({ open: true, query: " 보고서", tab: "messages" });
  expect(readStoredSearch("u1", "t2").open).toBe(false);
  writeStoredSearch("u1", "t1", { open: false, query: "보고서", tab: "files" });
  // Looks at the raw text, because reading it back gives an empty query for a closed panel whether
  // or not one was stored.
  expect(items.get(key)).toBe('{"open":false}');
});

// Unless open is exactly true, the whole record is dropped; a broken query or tab is replaced on
// its own.
it.each([
  ["not JSON", "{", { open: false, query: "", tab: "all" }],
  ["null", "null", { open: false, query: "", tab: "all" }],
  ["open in words", '{"open":"true","query":"x"}', { open: false, query: "", tab: "all" }],
  ["an older version", '{"open":true,"query":"x","tab":"messages"}', { open: true, query: "x", tab: "all" }],
  ["a broken query", '{"open":true,"query":1,"tab":"mail"}', { open: true, query: "", tab: "mail" }],
  [
    "a long query",
    JSON.stringify({ open: true, query: "x".repeat(250) }),
    { open: true, query: "x".repeat(200), tab: "all" },
  ],
])("reads %s", (_kind, stored, state) => {
  items.set(key, stored);
  expect(readStoredSearch("u1", "t1")).toEqual(state);
});
