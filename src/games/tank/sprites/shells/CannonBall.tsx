/*
 * Draws a round ball with a light arc at its upper left. The special one is smaller, radius 9
 * against 13, and has a second, darker arc at its lower right.
 */
import type { ShellProps } from "./shell-props";

export function CannonBall({ isSpecial }: ShellProps) {
  if (!isSpecial) {
    return (
      <>
        <circle r="13" fill="#4a5162" />
        <path
          d="M-8.5 -3A9 9 0 0 1 1 -9"
          fill="none"
          stroke="#b4bfce"
          strokeWidth="3"
          strokeLinecap="round"
        />
      </>
    );
  }
  return (
    <>
      <circle r="9" fill="#e5493a" />
      <g fill="none" strokeWidth="2.4" strokeLinecap="round">
        <path d="M-5.6 -2A6 6 0 0 1 0 -6" stroke="#ffd0b0" />
        <path d="M5.6 2A6 6 0 0 1 0 6" stroke="#a3271f" />
      </g>
    </>
  );
}
