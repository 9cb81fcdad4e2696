/*
 * Draws a large drop with a highlight and two small ones behind it. `isSpecial` changes just the
 * fill of the large drop; its outline and the small drops follow `colour`.
 */
import type { ShellProps } from "./shell-props";

export function WaterDrop({ isSpecial, colour }: ShellProps) {
  return (
    <>
      <g fill={colour} stroke="none">
        <circle cx="-27" cy="5" r="3.4" />
        <circle cx="-33" cy="-4" r="2.2" />
      </g>
      <path
        d="M-22 2Q-12 -13 3 -12Q17 -11 17 1Q16 11 5 11Q-3 10 -3 4Q-10 8 -22 2Z"
        fill={isSpecial ? "#7a4fb0" : "#2f86d0"}
        stroke={colour}
        strokeWidth="2"
      />
      <path
        d="M-5 -6Q4 -10 10 -4Q12 2 6 4"
        fill="none"
        stroke="#f0fbff"
        strokeWidth="2.4"
        strokeLinecap="round"
      />
    </>
  );
}
