/*
 * Draws a white lens over a halo. Between them lies either an ellipse turned by `spin` or two
 * short streaks behind; the lens comes last and covers the ellipse's middle.
 */
import type { ShellProps } from "./shell-props";

export function LaserShell({ isSpecial, colour, spin }: ShellProps) {
  return (
    <>
      <path d="M-27 0Q-4 -15 21 0Q-4 15 -27 0Z" fill={colour} stroke="none" opacity="0.4" />
      {isSpecial ? (
        <ellipse rx="13" ry="7" transform={`rotate(${spin})`} fill="none" stroke={colour} strokeWidth="2.5" />
      ) : (
        <path d="M-17 -7H-28M-17 7H-28" stroke={colour} strokeWidth="2.5" strokeLinecap="round" />
      )}
      <path d="M-16 0Q0 -8.5 16 0Q0 8.5 -16 0Z" fill="#ffffff" stroke={colour} strokeWidth="2" />
    </>
  );
}
