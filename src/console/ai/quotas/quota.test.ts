/*
 * Checks how a quota draft changes its kind and how it is read into a quota, with texts as the
 * fields hold them.
 */
import { expect, test } from "vitest";
import { changeMode, type QuotaMode, readQuota } from "./quota";

const draft = (mode: QuotaMode, limit: string, priority = "0") => ({ mode, limit, priority });

// 2000 fits both kinds and is kept; 50 is too few tokens, 500000 too many requests, and an empty
// limit fits neither.
test.each([
  [draft("requests", "50"), "tokens", "100000"],
  [draft("tokens", "500000"), "requests", "100"],
  [draft("tokens", "2000"), "requests", "2000"],
  [draft("requests", ""), "tokens", "100000"],
] as const)("%o as %s is limited to %s", (before, mode, limit) => {
  expect(changeMode(before, mode)).toEqual({ ...before, mode, limit });
});

// Without a limited kind the typed limit is ignored, but the priority must still be a whole number
// up to 1000.
test.each([
  [draft("none", "", "1000"), { mode: "none", dailyLimit: null, priority: 1000 }],
  [draft("requests", "100000"), { mode: "requests", dailyLimit: 100_000, priority: 0 }],
  [draft("requests", ""), undefined],
  [draft("tokens", "999"), undefined],
  [draft("none", "1", ""), undefined],
  [draft("none", "1", "1001"), undefined],
  [draft("none", "1", "2.5"), undefined],
])("%o is the quota %o", (typed, quota) => {
  expect(readQuota(typed)).toEqual(quota);
});
