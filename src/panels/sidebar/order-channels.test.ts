/*
 * Checks both sort modes of orderChannels on one list with a favourite, a channel without activity
 * and a tie.
 */
import { expect, test } from "vitest";
import type { Channel } from "../../contracts/conversations";
import { orderChannels } from "./order-channels";

const channel = (displayName: string, change: Partial<Channel> = {}) =>
  ({ id: displayName, displayName, favorite: false, lastActivityAt: null, ...change }) as Channel;

test("favourites come first, then the latest activity or the name", () => {
  const channels = [
    channel("나무"),
    channel("가방", { lastActivityAt: "2026-03-02T09:00:00Z" }),
    channel("라면", { lastActivityAt: "2026-03-02T18:00:00+09:00" }),
    channel("바다", { favorite: true }),
    channel("다리", { lastActivityAt: "2026-03-03T00:00:00Z" }),
  ];
  const names = (sort: "default" | "alphabetical") =>
    orderChannels(channels, sort, "ko").map(({ displayName }) => displayName);
  // 09:00Z and 18:00+09:00 are the same instant, so the name puts "가방" before "라면"; "나무" has no
  // activity, counts as time 0 and comes last.
  expect(names("default")).toEqual(["바다", "다리", "가방", "라면", "나무"]);
  expect(names("alphabetical")).toEqual(["바다", "가방", "나무", "다리", "라면"]);
});
