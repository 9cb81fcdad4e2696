/*
 * Fog is a handful of wide, flat ellipses sized as shares of the view, so it covers any view
 * alike.
 */
import type { ViewSize } from "./camera";

/**
 * The x values also serve as keys, so they must differ.
 */
const banks = [
  { x: 0.1, y: 0.5, size: 0.3 },
  { x: 0.5, y: 0.57, size: 0.36 },
  { x: 0.94, y: 0.51, size: 0.32 },
  { x: 0.26, y: 0.66, size: 0.34 },
  { x: 0.76, y: 0.67, size: 0.36 },
];

/** Banks of fog that drift to and fro; at time 0 they stand still. */
export function Fog({ clock, view }: { clock: number; view: ViewSize }) {
  // Each bank sways by 4% of the width: at width 1000 the first ranges from 60 to 140.
  return (
    <g fill="#ffffff" opacity="0.16">
      {banks.map(({ x, y, size }, bank) => (
        <ellipse
          key={x}
          cx={view.width * (x + 0.04 * Math.sin(clock / 3000 + 2 * bank))}
          cy={view.height * y}
          rx={view.width * size}
          ry={view.height * 0.06}
        />
      ))}
    </g>
  );
}
