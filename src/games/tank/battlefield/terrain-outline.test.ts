/*
 * Compares the path strings letter by letter, so the order of their pieces counts too: for each
 * run first the wall on its left, then its horizontal lines, and at the very end the last wall.
 */
import { expect, it } from "vitest";
import type { TankBands } from "../../../contracts/tank-battle";
import { bandsToPaths } from "./terrain-outline";

/**
 * Solid from row 850 to row 1200. The level case mixes this array with a copy of it, so columns
 * have to merge by content, not just by identity.
 */
const ground = [850, 1200];

it.each<[string, TankBands, ReturnType<typeof bandsToPaths>]>([
  ["nothing", [], { fill: "", edge: "" }],
  [
    "level ground",
    [ground, [...ground], ground],
    { fill: "M0 850H3V1200H0Z", edge: "M0 850V1200M0 850H3M0 1200H3M3 850V1200" },
  ],
  [
    "a chasm",
    [ground, [], ground],
    {
      fill: "M0 850H1V1200H0ZM2 850H3V1200H2Z",
      edge: "M0 850V1200M0 850H1M0 1200H1M1 850V1200M2 850V1200M2 850H3M2 1200H3M3 850V1200",
    },
  ],
  [
    "a cave, with walls only where ground meets air",
    [ground, [850, 900, 950, 1200]],
    {
      fill: "M0 850H1V1200H0ZM1 850H2V900H1ZM1 950H2V1200H1Z",
      edge:
        "M0 850V1200M0 850H1M0 1200H1M1 900V950" + "M1 850H2M1 900H2M1 950H2M1 1200H2M2 850V900M2 950V1200",
    },
  ],
])("draws %s", (_, bands, paths) => {
  expect(bandsToPaths(bands)).toEqual(paths);
});
