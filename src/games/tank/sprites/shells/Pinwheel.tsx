/*
 * Draws a two-bladed wheel that turns by `spin` over a still halo.
 */
import type { ShellProps } from "./shell-props";

export function Pinwheel({ isSpecial, colour, spin, index }: ShellProps) {
  // The inner ellipse is wider than high, so its extra quarter turn for odd `index` shows. It adds
  // to the wheel's: spin 30 gives 120 degrees.
  const [rx, ry] = isSpecial ? [8, 5] : [6, 5];
  return (
    <>
      <circle r="14" fill={colour} stroke="none" opacity="0.35" />
      <g transform={`rotate(${spin})`}>
        <path
          d="M0 0Q2 -15 15 -12Q14 -3 0 0Q-2 15 -15 12Q-14 3 0 0Z"
          fill={isSpecial ? "#2f9d94" : "#58b84e"}
          stroke={colour}
          strokeWidth="2"
        />
        <ellipse
          rx={rx}
          ry={ry}
          transform={index % 2 === 1 ? "rotate(90)" : undefined}
          fill="#f4ffe6"
          stroke="none"
        />
      </g>
    </>
  );
}
