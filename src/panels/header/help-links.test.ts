import { expect, test } from "vitest";
import { defaultBranding } from "../../lib/site";
import { buildHelpLinks } from "./help-links";

const place = { pathname: "/channels/a", search: "?thread=1", hash: "" };
const here = encodeURIComponent("/channels/a?thread=1");

test("the site's own pages lead back, and only links that are set and switched on show", () => {
  const links = (change: Partial<typeof defaultBranding>) =>
    buildHelpLinks({ ...defaultBranding, ...change }, place, true).map(({ href }) => href);
  const own = [`/manual/?return=${here}`, `/licenses/index.html?return=${here}`];
  expect(links({ communityLink: "https://a.example/" })).toEqual(own);
  expect(
    links({ communityLink: "https://a.example/", askCommunityEnabled: true, aboutLink: "/about" }),
  ).toEqual([own[0], "https://a.example/", own[1], "/about"]);
});
