import { memo, useId, useMemo } from "react";
import type { TankBands, TankMapId } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "../engine/constants";
import { GroundPattern } from "./GroundPattern";
import { mapPalettes } from "./palettes";
import { bandsToPaths } from "./terrain-outline";

const { water, height } = tankBattleConstants.world;

/** The uppermost rows of every run: what the light from above falls on. */
function cutTopsoil(bands: TankBands, depth: number): TankBands {
  return bands.map((column) =>
    column.map((edge, index) => (index % 2 === 0 ? edge : Math.min(edge, (column[index - 1] ?? 0) + depth))),
  );
}

interface GroundProps {
  map: TankMapId;
  bands: TankBands;
  outline: ReturnType<typeof bandsToPaths>;
  isSnowy: boolean;
}

/** The ground, cell for cell as the rules have it, and the water below. */
export const Ground = memo(({ map, bands, outline, isSnowy }: GroundProps) => {
  const id = useId();
  const [gradient, pattern, depths] = [`${id}-gradient`, `${id}-pattern`, `${id}-water`];
  const [, , , , groundTop, groundBottom, edge] = mapPalettes[map];
  const width = bands.length;
  const topsoil = useMemo(() => [16, 7].map((depth) => bandsToPaths(cutTopsoil(bands, depth)).fill), [bands]);
  return (
    <>
      <linearGradient id={gradient} x2="0" y2="1">
        <stop stopColor={groundTop} />
        <stop offset="1" stopColor={groundBottom} />
      </linearGradient>
      <GroundPattern id={pattern} map={map} />
      <path d={outline.fill} fill={`url(#${gradient})`} />
      <path d={outline.fill} fill={`url(#${pattern})`} />
      <g fill={isSnowy ? "#ffffff" : edge} opacity={isSnowy ? 0.7 : 0.4}>
        {topsoil.map((path) => (
          <path key={path} d={path} />
        ))}
      </g>
      <g fill="none" strokeLinecap="round">
        <path d={outline.edge} stroke={groundBottom} strokeWidth="6" />
        <path d={outline.edge} stroke={edge} strokeWidth="2" />
      </g>

      <linearGradient id={depths} x2="0" y2="1">
        <stop stopColor="#5fb4dc" />
        <stop offset="1" stopColor="#2b6fa8" />
      </linearGradient>
      <path d={`M0 ${water}H${width}V${height}H0Z`} fill={`url(#${depths})`} />
      <path d={`M0 ${water + 1}H${width}`} stroke="#d8f3ff" strokeWidth="2" strokeDasharray="34 9 12 21" />
    </>
  );
});
