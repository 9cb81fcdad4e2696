/*
 * Checks that only exactly equal display names are told apart.
 */
import { expect, test } from "vitest";
import { aChannel } from "../test-core";
import { tellChannelsApart } from "./tell-apart";

// 기획 occurs twice, so both get their `name` in brackets; 기획실 merely begins alike and stays
// unchanged.
test("channels that are called the same show their ids, and no others do", () => {
  const channels = [
    aChannel("1", { displayName: "기획", name: "planning" }),
    aChannel("2", { displayName: "기획", name: "planning-app" }),
    aChannel("3", { displayName: "기획실", name: "office" }),
  ];
  expect(tellChannelsApart(channels).map(({ displayName }) => displayName)).toEqual([
    "기획 (planning)",
    "기획 (planning-app)",
    "기획실",
  ]);
});
