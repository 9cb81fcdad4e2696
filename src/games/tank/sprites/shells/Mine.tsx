/*
 * Picks one of two drawings by `isSpecial` and turns it about the origin by `spin`. All parts of a
 * drawing share the one group, so it tumbles as a whole.
 */
import type { ShellProps } from "./shell-props";

/** A grenade, or the mine itself. */
export function Mine({ isSpecial, spin }: ShellProps) {
  // Later shapes cover earlier ones: the cap, for instance, hides the top of the oval body.
  return (
    <g transform={`rotate(${spin})`}>
      {isSpecial ? (
        <>
          <path d="M-15 3Q-15 -2 -9 -2H9Q15 -2 15 3Q15 7 9 7H-9Q-15 7 -15 3Z" fill="#8f6f43" />
          <path d="M-9 -1Q-8 -7 0 -7Q8 -7 9 -1Z" fill="#e3c78f" />
          <path d="M-5 1L-10 5M5 1L10 5M0 0V6" fill="none" />
          <circle cy="-5" r="2.6" fill="#ff5a4a" />
        </>
      ) : (
        <>
          <path d="M4 -15Q11 -16 10 -8" fill="none" strokeWidth="2.4" />
          <ellipse rx="10" ry="13" fill="#87974f" />
          <path d="M-9 -4H9M-9.6 3H9.6M-3.4 -12V12M3.4 -12V12" fill="none" stroke="#5c6a33" />
          <rect x="-5" y="-17" width="10" height="6" rx="1.5" fill="#d8b67c" />
        </>
      )}
    </g>
  );
}
