/*
 * Draws the still parts of the sky as SVG groups. Each group gets its own transform from `place`,
 * which multiplies its position by the two stretch factors separately but scales its shape by one
 * common size, so circles stay round.
 */
import type { TankPoint } from "../../../../contracts/tank-battle";

/** A sun and two clouds: their places stretch with the view, but they themselves keep their form. */
export function OpenSky({ stretch, sun }: { stretch: TankPoint; sun: string }) {
  // The larger factor counts, up to 1. A stretch of 0.5 by 0.8 puts the sun at (500, 120) and
  // draws it at 0.8 of its size.
  const size = Math.min(1, Math.max(stretch.x, stretch.y));
  // The translation comes first, so the scale does not shrink the distance as well.
  const place = (x: number, y: number) => `translate(${x * stretch.x} ${y * stretch.y}) scale(${size})`;
  return (
    <>
      <g transform={place(1000, 150)} fill={sun}>
        <circle r="150" opacity="0.1" />
        <circle r="92" opacity="0.18" />
        <circle r="52" opacity="0.8" />
      </g>
      <g fill="#ffffff" opacity="0.45">
        <g transform={place(194, 150)}>
          <path d="M-100 0C-100 -20 -80 -30 -62 -24C-56 -52 -20 -60 0 -40C18 -58 52 -50 56 -26C78 -32 100 -20 100 0Z" />
          <path d="M-70 0C-66 -14 -46 -18 -34 -12C-24 -28 2 -30 14 -16C30 -24 52 -16 56 0Z" />
        </g>
        <g transform={place(710, 90)}>
          <path d="M-85 0C-84 -16 -66 -24 -52 -18C-44 -40 -12 -44 2 -28C20 -40 46 -32 50 -16C68 -20 84 -12 85 0Z" />
          <path d="M-46 0C-42 -10 -26 -14 -16 -8C-6 -20 16 -20 24 -8C36 -12 50 -8 52 0Z" />
        </g>
      </g>
    </>
  );
}
