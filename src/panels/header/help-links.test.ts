/*
 * Checks which help links come out for given branding, and in what order.
 */
import { expect, test } from "vitest";
import { defaultBranding } from "../../lib/site";
import { buildHelpLinks } from "./help-links";

const place = { pathname: "/channels/a", search: "?thread=1", hash: "" };
const here = encodeURIComponent("/channels/a?thread=1");

test("the site's own pages lead back, and only links that are set and switched on show", () => {
  const links = (change: Partial<typeof defaultBranding>) =>
    buildHelpLinks({ ...defaultBranding, ...change }, place).map(({ href }) => href);
  const licenses = `/licenses/index.html?return=${here}`;
  // A community link alone is not enough: its switch is still off, so just the licenses page
  // remains.
  expect(links({ communityLink: "https://a.example/" })).toEqual([licenses]);
  // Order matters in this comparison: community, licenses, then about.
  expect(
    links({ communityLink: "https://a.example/", askCommunityEnabled: true, aboutLink: "/about" }),
  ).toEqual(["https://a.example/", licenses, "/about"]);
});
