/*
 * Pins the numbers that weaponStats works out for rage, snow and delay, and the size of each
 * mode's item pool.
 */
import { expect, test } from "vitest";
import type { TankAmmo, TankId } from "../../../contracts/tank-battle";
import { itemPool } from "./tank-items";
import { weaponStats } from "./tank-kinds";

// Half of 98.5 is 49.25, so 49.3 and 49.2 fall on either side of the rage limit. Snow turns 19
// into 23.75 and 0.55 into 0.6875.
test.each<[string, TankId, TankAmmo, number | undefined, boolean, object]>([
  ["secwind just above half its health", "secwind", "basic", 49.3, false, { damage: 22, radius: 65 }],
  ["secwind in rage", "secwind", "basic", 49.2, false, { damage: 33, radius: 85, terrain: 0.9 }],
  ["poseidon in snow", "poseidon", "special", undefined, true, { damage: 23.75, terrain: 0.6875 }],
  ["a weapon's own delay, not the tank's", "mortar", "special", undefined, false, { delay: 40, minAngle: 0 }],
])("%s", (_, tank, ammo, hp, snow, stats) => {
  expect(weaponStats(tank, ammo, hp, snow)).toMatchObject(stats);
});

test("each mode has its own items", () => {
  expect(itemPool("normal")).toHaveLength(23);
  expect(itemPool("practice")).toHaveLength(22);
  expect(itemPool("practice")).not.toContain("fog");
  expect(itemPool("firepower")).toHaveLength(5);
});
