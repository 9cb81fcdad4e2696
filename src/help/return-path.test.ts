/*
 * Runs leadBack against stubbed browser globals and reads the address that it gives the link. Each
 * call of open stands for one page load, and loads within a test share one storage, as pages in
 * the same tab do.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { leadBack } from "./return-path";

let stored: Map<string, string>;

beforeEach(() => {
  stored = new Map();
  vi.stubGlobal("sessionStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
  });
});
afterEach(() => vi.unstubAllGlobals());

/** Opens a page beside the client and says where its link leads. */
function open(address: string, referrer = ""): string {
  // The fake link carries only the attribute of its own kind of page, which decides the storage
  // key.
  const page = address.startsWith("/licenses") ? "data-license-return" : "data-manual-return";
  const element = { href: "", hasAttribute: (name: string) => name === page };
  vi.stubGlobal("document", { querySelector: () => element, referrer });
  vi.stubGlobal("location", new URL(address, "https://chat.test"));
  leadBack();
  return element.href;
}

// Paths are judged after resolving: /x/../licenses becomes /licenses and is refused, while
// /manualx merely begins like the manual and is kept.
it.each([
  ["/channels/a?thread=r1#x", "/channels/a?thread=r1#x"],
  ["/manualx", "/manualx"],
  ["channels/a", "/"],
  ["//evil.example/x", "/"],
  ["/\\evil.example/x", "/"],
  ["/.//evil.example/x", "/"],
  ["/a/..//evil.example/x", "/"],
  ["https://evil.example/x", "/"],
  ["/manual/all#topic-3", "/"],
  ["/x/../licenses", "/"],
])("leads back from ?return=%s to %s", (path, target) => {
  expect(open(`/licenses/?return=${encodeURIComponent(path)}`)).toBe(target);
});

// The calls build on each other. Only a requested path is stored, so the visit from /channels/2
// uses its referrer yet leaves /dm/1 for the last call.
it("keeps the way back from one page of the manual to the next, and for the licences their own", () => {
  expect(open("/manual/?return=/dm/1")).toBe("/dm/1");
  expect(open("/manual/all", "https://chat.test/manual/?return=/dm/1")).toBe("/dm/1");
  expect(open("/licenses/", "https://chat.test/manual/all")).toBe("/");
  expect(open("/manual/", "https://chat.test/channels/2")).toBe("/channels/2");
  expect(open("/manual/", "https://chat.test.evil.example/channels/2")).toBe("/dm/1");
});

// A requested path needs no storage, so it still works here.
it("leads to the client's start where the browser refuses to remember", () => {
  vi.stubGlobal("sessionStorage", undefined);
  expect(open("/manual/all")).toBe("/");
  expect(open("/manual/?return=/dm/1")).toBe("/dm/1");
});
