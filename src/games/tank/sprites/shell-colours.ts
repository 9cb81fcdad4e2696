import type { TankAmmo, TankId, TankWeaponEffect } from "../../../contracts/tank-battle";

const shellColours: Readonly<Record<TankId, Readonly<Record<TankAmmo, string>>>> = {
  mortar: { basic: "#c5a67a", special: "#ffad42" },
  sniper: { basic: "#e5d8b4", special: "#a0e55c" },
  cannon: { basic: "#a7b6c8", special: "#ff634d" },
  scout: { basic: "#f4d481", special: "#ffbf5d" },
  bulwark: { basic: "#c2d19a", special: "#a5df58" },
  digger: { basic: "#a6b97a", special: "#d4b578" },
  missile: { basic: "#ffb276", special: "#ff706e" },
  twin: { basic: "#ffdb80", special: "#ff968c" },
  laser: { basic: "#78f0ff", special: "#c8acff" },
  ion: { basic: "#bd9cff", special: "#ffe58b" },
  poseidon: { basic: "#60d7ff", special: "#d394ff" },
  secwind: { basic: "#a9ff83", special: "#64f6d3" },
  super: { basic: "#ffe081", special: "#9acaff" },
};

/** Shells of tanks that nobody knows any more are told apart by what they do. */
const effectColours: Readonly<Partial<Record<TankWeaponEffect, string>>> = {
  water: "#60d7ff",
  poison: "#a5df58",
  gas: "#a5df58",
  root: "#a5df58",
  laser: "#bd9cff",
  ion: "#bd9cff",
};

/** The colour of a shell, of the trail behind it and of what it lights up. */
export function shellColour(
  tank: TankId | undefined,
  ammo: TankAmmo,
  effect: TankWeaponEffect | undefined,
  isTeleport = false,
): string {
  if (isTeleport) return "#91ffff";
  if (tank) return shellColours[tank][ammo];
  const plainColour = ammo === "special" ? "#ff634d" : "#f4d481";
  return (effect && effectColours[effect]) ?? plainColour;
}
