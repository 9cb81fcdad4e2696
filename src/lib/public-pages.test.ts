import { afterEach, expect, it, vi } from "vitest";
import returnScript from "../../public/return-path.js?raw";
import { buildLicensesUrl, isDownloadsPageUrl } from "./public-pages";

afterEach(() => vi.unstubAllGlobals());

it.each([
  ["/downloads", true],
  ["https://chat.test/downloads///", true],
  ["/downloads/x", false],
  ["https://other.test/downloads", false],
  ["http://[", false],
  ["", false],
])("knows whether %s is this site's downloads page", (link, own) => {
  expect(isDownloadsPageUrl(link, "https://chat.test")).toBe(own);
});

it("lets the licence notices lead back", () => {
  const address = new URL("https://chat.test/channels/c1?thread=r1#x");
  expect(buildLicensesUrl(address, "project")).toBe(
    "/licenses/index.html?return=%2Fchannels%2Fc1%3Fthread%3Dr1%23x#project",
  );
});

it.each([
  ["/channels/a?thread=r1#x", "/channels/a?thread=r1#x"],
  ["//evil.example/x", "/"],
  ["/.//evil.example/x", "/"],
  ["/a/..//evil.example/x", "/"],
  ["https://evil.example/x", "/"],
  ["/licenses/index.html", "/"],
])("the pages beside the client lead back from ?return=%s to %s", (path, target) => {
  const link = { href: "", hasAttribute: () => true };
  vi.stubGlobal("document", { querySelector: () => link, referrer: "" });
  vi.stubGlobal("location", new URL(`/licenses/?return=${encodeURIComponent(path)}`, "https://chat.test"));
  vi.stubGlobal("sessionStorage", { getItem: () => null, setItem: () => {} });
  new Function(returnScript)();
  expect(link.href).toBe(target);
});
