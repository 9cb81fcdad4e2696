/*
 * Checks which links count as the site's downloads page, and how the manual and licence addresses
 * carry the way back.
 */
import { expect, it } from "vitest";
import { buildLicensesUrl, buildManualUrl, isDownloadsPageUrl } from "./public-pages";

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

it("lets the user guide and the licence notices lead back", () => {
  // The place has its own `?` and `#`. Encoded as `%3F` and `%23` they stay inside `return`, and
  // the anchor `#project` follows it.
  const address = new URL("https://chat.test/channels/c1?thread=r1#x");
  expect(buildLicensesUrl(address, "project")).toBe(
    "/licenses/index.html?return=%2Fchannels%2Fc1%3Fthread%3Dr1%23x#project",
  );
  expect(buildManualUrl(address)).toBe("/manual/?return=%2Fchannels%2Fc1%3Fthread%3Dr1%23x");
});
