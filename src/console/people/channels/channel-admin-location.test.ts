import { expect, it } from "vitest";
import { parseChannelAdminLocation, serializeChannelAdminLocation } from "./channel-admin-location";

it("keeps the view in the address, and what it does not know out of the view", () => {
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
  const all = parseChannelAdminLocation("");
  expect(serializeChannelAdminLocation(all, "?foo=1&q=x")).toBe("?foo=1");
  expect(serializeChannelAdminLocation(all, "?q=x")).toBe("");
});
