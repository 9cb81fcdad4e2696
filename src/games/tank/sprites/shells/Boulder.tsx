/*
 * Draws a rock that turns about the origin by `spin`, its facet and cracks with it. The special
 * one has a flame behind it, painted first and outside the turning group, so the flame keeps
 * pointing left.
 */
import type { ShellProps } from "./shell-props";

export function Boulder({ isSpecial, spin }: ShellProps) {
  const [rock, facet, crack] = isSpecial
    ? ["#5f4538", "#ffb44c", "#ff8a3a"]
    : ["#8f8478", "#d3c7b3", "#4e463f"];
  return (
    <>
      {isSpecial && (
        <path
          d="M-4 -11Q-16 -12 -25 -7Q-22 -4 -34 0Q-23 3 -27 8Q-16 12 -4 11Z"
          fill="#ff8a3a"
          stroke="#ffe07a"
        />
      )}
      <g transform={`rotate(${spin})`}>
        <path d="M13 -3L7 -12L-4 -13L-13 -6L-12 6L-2 13L10 10Z" fill={rock} />
        <path d="M6 -10.5L-3.4 -11.4L-10 -6L-3 -2L6 -4Z" fill={facet} stroke="none" />
        <path d="M6 -4L3 3L8 8M3 3L-4 6M-10 1L-6 4" fill="none" stroke={crack} />
      </g>
    </>
  );
}
