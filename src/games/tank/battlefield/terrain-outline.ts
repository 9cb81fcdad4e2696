/*
 * Turns columns of ground into SVG path strings. Each column is one unit wide and lists its edges
 * from the top down, in pairs of where ground starts and where it ends. Both exported functions
 * walk from left to right, join equal neighbours into one run from `x` to `end`, and draw one
 * piece for each pair.
 */
import type { TankBands } from "../../../contracts/tank-battle";

type Column = readonly number[];

function isEqual(one: Column, other: Column): boolean {
  return one === other || (one.length === other.length && one.every((edge, index) => edge === other[index]));
}

/**
 * An odd number of edges at or above the row means ground. In [850, 900, 950, 1200], row 850 has
 * passed one edge and is solid, while row 900 has passed two and is air.
 */
function isSolidAt(column: Column, row: number): boolean {
  return column.filter((edge) => edge <= row).length % 2 === 1;
}

/** The borders between ground and air where two columns meet. */
function drawWalls(x: number, left: Column, right: Column): string {
  // Between two neighbouring edges of either column nothing changes on either side, so testing the
  // top of each stretch is enough.
  const rows = [...new Set([...left, ...right])].sort((one, other) => one - other);
  return rows
    .slice(1)
    .map((bottom, index) => {
      const top = rows[index] ?? bottom;
      return isSolidAt(left, top) === isSolidAt(right, top) ? "" : `M${x} ${top}V${bottom}`;
    })
    .join("");
}

/** The ground as two vector paths: what is solid, and the line between that and the air. */
export function bandsToPaths(bands: TankBands): { fill: string; edge: string } {
  let fill = "";
  let edge = "";
  // An empty column stands for the air beyond the field, which gives the first run its left wall;
  // the last line does the same on the right.
  let left: Column = [];
  for (let x = 0; x < bands.length; ) {
    const column = bands[x] ?? [];
    edge += drawWalls(x, left, column);
    let end = x + 1;
    while (end < bands.length && isEqual(column, bands[end] ?? [])) end++;
    column.forEach((bottom, index) => {
      if (index % 2 === 0) return;
      const top = column[index - 1] ?? bottom;
      fill += `M${x} ${top}H${end}V${bottom}H${x}Z`;
      edge += `M${x} ${top}H${end}M${x} ${bottom}H${end}`;
    });
    left = column;
    x = end;
  }
  return { fill, edge: edge + drawWalls(bands.length, left, []) };
}

/** The uppermost rows of every run, down to a border in soft waves. */
export function drawTopsoil(bands: TankBands, depth: number, wave: number): string {
  // Depends on x alone, so neighbouring strips meet at the same depth below their tops.
  const reach = (x: number) => depth + wave * (Math.sin(x / 11) + 0.7 * Math.sin(x / 29 + depth));
  let path = "";
  for (let x = 0; x < bands.length; ) {
    const column = bands[x] ?? [];
    let end = x + 1;
    // Strips also end at multiples of 8, since the wave is only sampled at their ends and level
    // ground would otherwise get one straight border.
    while (end % 8 !== 0 && end < bands.length && isEqual(column, bands[end] ?? [])) end++;
    column.forEach((bottom, index) => {
      if (index % 2 === 0) return;
      const top = column[index - 1] ?? bottom;
      // Held at the bottom of the run, so thin ground is not overdrawn into the air below it.
      const [left, right] = [x, end].map((edge) => Math.min(bottom, top + reach(edge)).toFixed(1));
      path += `M${x} ${top}H${end}V${right}L${x} ${left}Z`;
    });
    x = end;
  }
  return path;
}
