/*
 * Defines the pattern that the ground is filled with, under an id that the caller chooses and
 * refers to. The colours come from the map's palette, so one drawing of soil serves many maps.
 * Tiles are measured in the user space of the shape that uses them, so the texture stays put when
 * the outline of the ground changes.
 */
import type { TankMapId } from "../../../contracts/tank-battle";
import { mapPalettes } from "./palettes";

/** So large that nobody sees it repeat, with stones that lie where they fell. */
const soil = { width: 860, height: 430 };

/** Where each stone lies, how large it is and how it is turned. */
const stones: readonly (readonly [x: number, y: number, size: number, turn: number])[] = [
  [52, 96, 1.1, 8],
  [150, 62, 0.6, 140],
  [214, 128, 1.5, 200],
  [338, 84, 0.8, 40],
  [402, 150, 0.5, 95],
  [497, 74, 1.3, 170],
  [590, 132, 0.7, 15],
  [684, 98, 1, 250],
  [786, 66, 0.5, 60],
  [806, 148, 1.4, 310],
  [96, 190, 0.6, 20],
  [300, 214, 1.2, 110],
  [470, 238, 1.7, 5],
  [640, 206, 0.9, 75],
  [742, 262, 1.6, 190],
  [64, 300, 1.8, 230],
  [196, 276, 0.8, 50],
  [372, 330, 1.4, 280],
  [560, 320, 1.1, 130],
  [812, 352, 0.9, 10],
  [160, 386, 1.3, 160],
  [470, 396, 0.7, 30],
  [676, 384, 1.5, 100],
];

/** Panels in the factory, layers with stones everywhere else. */
export function GroundPattern({ id, map }: { id: string; map: TankMapId }) {
  const [, , , , groundTop, groundBottom, edge] = mapPalettes[map];
  // The tile holds two rows of panels, each 56 high. Their upright joints stand at 64 above and at
  // 112 below, so that they do not line up.
  if (map === "factory") {
    return (
      <pattern id={id} width="160" height="112" patternUnits="userSpaceOnUse">
        <g fill="none" stroke="#3a424d" strokeWidth="2" opacity="0.4">
          <path d="M0 0H160V112H0ZM0 56H160M64 0V56M112 56V112" />
        </g>
        <path d="M0 2H160M0 58H160" stroke={edge} strokeWidth="1.5" opacity="0.25" />
        <path d="M8 9h4M52 9h4M72 9h4M148 9h4M8 65h4M100 65h4M120 65h4" stroke="#dfe5ea" strokeWidth="3" />
      </pattern>
    );
  }
  // Each layer meets both sides of the tile at the same heights, such as 172 and 262 for the upper
  // one, or a seam would show at every repeat. Stones are keyed by x and y together because x
  // alone repeats: two lie at 470.
  return (
    <pattern id={id} width={soil.width} height={soil.height} patternUnits="userSpaceOnUse">
      <g fill={groundBottom} opacity="0.3">
        <path d="M0 172C120 146 210 206 330 186S560 150 660 178 800 190 860 172V262C780 284 700 240 600 256S420 300 300 268 90 240 0 262Z" />
        <path d="M0 342C140 320 240 372 380 352S640 330 860 342V398C720 386 620 420 480 404S200 384 0 398Z" />
      </g>
      {stones.map(([x, y, size, turn]) => (
        <g key={`${x} ${y}`} transform={`translate(${x} ${y}) rotate(${turn}) scale(${size})`}>
          <path d="M-13 3L-8 -7L4 -9L13 -2L10 7L-3 10Z" fill={groundBottom} opacity="0.55" />
          <path d="M-13 3L-8 -7L4 -9L6 -3L-5 1Z" fill={groundTop} opacity="0.45" />
        </g>
      ))}
    </pattern>
  );
}
