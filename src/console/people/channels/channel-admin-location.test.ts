/*
 * Checks that the address and the view of the channel page turn into each other, and that the
 * filters decide which channels stay listed. The second test runs once per search string, with the
 * expected result for an open public channel and for the same one archived.
 */
import { expect, it } from "vitest";
import {
  isWithinFilters,
  parseChannelAdminLocation,
  serializeChannelAdminLocation,
} from "./channel-admin-location";

it("keeps the view in the address, and what it does not know out of the view", () => {
  // "secret" is no known visibility, so parsing drops it and it does not come back in the address.
  const search = "?team=t1&channel=c9&q=ops&visibility=secret&archived=archived";
  const view = parseChannelAdminLocation(search);
  expect(view).toEqual({
    teamId: "t1",
    channelId: "c9",
    query: "ops",
    visibility: "",
    archiveFilter: "archived",
  });
  expect(serializeChannelAdminLocation(view)).toBe("?team=t1&channel=c9&q=ops&archived=archived");
  // A view without filters takes its own `q` out of the given search but leaves the foreign `foo`;
  // with no parameter left there is no "?" either.
  const all = parseChannelAdminLocation("");
  expect(serializeChannelAdminLocation(all, "?foo=1&q=x")).toBe("?foo=1");
  expect(serializeChannelAdminLocation(all, "?q=x")).toBe("");
});

it.each([
  ["", true, true],
  ["?archived=active", true, false],
  ["?archived=archived", false, true],
  ["?visibility=private&archived=archived", false, false],
])(
  "lists under %j an open channel: %s, and the same one archived: %s",
  (search, isListed, isListedArchived) => {
    const view = parseChannelAdminLocation(search);
    const channel = { visibility: "public", archivedAt: null } as const;
    expect(isWithinFilters(channel, view)).toBe(isListed);
    expect(isWithinFilters({ ...channel, archivedAt: "2026-03-02T09:00:00Z" }, view)).toBe(isListedArchived);
  },
);
