/*
 * Paints the terrain in layers, from the rim and the filled outline up to ever thinner strips of
 * topsoil, and lays the water over it last. The outline comes ready from the caller, while the
 * topsoil is derived here from the bands. Later shapes cover earlier ones, so their order matters.
 */
import { memo, useId, useMemo } from "react";
import type { TankBands, TankMapId } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "../engine/constants";
import { GroundPattern } from "./GroundPattern";
import { mapPalettes } from "./palettes";
import { type bandsToPaths, drawTopsoil } from "./terrain-outline";

const { water, height } = tankBattleConstants.world;

interface GroundProps {
  map: TankMapId;
  bands: TankBands;
  outline: ReturnType<typeof bandsToPaths>;
  isSnowy: boolean;
}

/** The ground, cell for cell as the rules have it, and the water below. */
export const Ground = memo(({ map, bands, outline, isSnowy }: GroundProps) => {
  // Gradients and patterns are found by id across the whole page, so each instance needs ids of
  // its own.
  const id = useId();
  const [gradient, pattern, depths] = [`${id}-gradient`, `${id}-pattern`, `${id}-water`];
  const [, , , , groundTop, groundBottom, edge] = mapPalettes[map];
  // There is one band for each unit of width.
  const width = bands.length;
  const isBuilt = map === "factory";
  // Deepest first: 46, then 14, then 5, so that each thinner strip stays visible on the one
  // before. The factory gets no waves. The result is kept until bands is another array; changing
  // the array in place would leave old topsoil standing.
  const [earth, turf, light] = useMemo(
    () =>
      [
        [46, 7],
        [14, 2.5],
        [5, 0],
      ].map(([depth = 0, wave = 0]) => drawTopsoil(bands, depth, isBuilt ? 0 : wave)),
    [bands, isBuilt],
  );
  const cover = isSnowy ? "#e3ebf4" : edge;
  return (
    <>
      <linearGradient id={gradient} x2="0" y2="1">
        <stop stopColor={groundTop} />
        <stop offset="1" stopColor={groundBottom} />
      </linearGradient>
      <GroundPattern id={pattern} map={map} />
      {/* Only its outer half is seen. */}
      <path d={outline.edge} fill="none" stroke={groundBottom} strokeWidth="5" strokeLinecap="round" />
      <path d={outline.fill} fill={`url(#${gradient})`} />
      <path d={outline.fill} fill={`url(#${pattern})`} />
      {!isBuilt && <path d={earth} fill={groundBottom} opacity="0.35" />}
      <path d={turf} fill={`color-mix(in oklab, ${cover}, ${groundBottom} 25%)`} />
      <path d={light} fill={`color-mix(in oklab, ${cover}, #fffbe8 45%)`} />

      <linearGradient id={depths} x2="0" y2="1">
        <stop stopColor="#5fb4dc" />
        <stop offset="1" stopColor="#2b6fa8" />
      </linearGradient>
      <path d={`M0 ${water}H${width}V${height}H0Z`} fill={`url(#${depths})`} />
      <path d={`M0 ${water + 1}H${width}`} stroke="#d8f3ff" strokeWidth="2" strokeDasharray="34 9 12 21" />
    </>
  );
});
