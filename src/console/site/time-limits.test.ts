/*
 * Checks the conversion of time limits from seconds to the form's state and back, including what
 * rounding to whole minutes does to a saved value.
 */
import { expect, it } from "vitest";
import { toTimeLimitSeconds, toTimeLimitState } from "./time-limits";

// The last column is what a save would store. 29 seconds round to 0 minutes, are raised to 1 and
// come back as 60; 90 seconds are 1.5 minutes, round to 2 and come back as 120. For -1 and 0 the 5
// minutes are just a starting value, which the way back ignores.
it.each([
  [-1, "unlimited", 5, -1],
  [0, "disabled", 5, 0],
  [29, "limited", 1, 60],
  [90, "limited", 2, 120],
  [604_800, "limited", 10_080, 604_800],
])("shows %i seconds as %s, %i minutes", (seconds, mode, minutes, saved) => {
  const state = toTimeLimitState(seconds);
  expect(state).toEqual({ mode, minutes });
  expect(toTimeLimitSeconds(state)).toBe(saved);
});
