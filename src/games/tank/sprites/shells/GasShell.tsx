/*
 * Draws a banded canister with a rounded nose, or for the special shell a box with a cross on it
 * and three puffs that shrink towards the left. Shapes that set no `stroke`, such as the cross,
 * inherit it from the element around the shell.
 */
import type { ShellProps } from "./shell-props";

export function GasShell({ isSpecial }: ShellProps) {
  if (!isSpecial) {
    return (
      <>
        <path d="M-14 -7H4Q13 -6 17 0Q13 6 4 7H-14Z" fill="#8a9a55" />
        <path d="M-10 -6.2V6.2M0 -6.2V6.2" stroke="#e2ecb9" strokeWidth="2.4" />
        <path d="M4 -3.6Q9 -3.4 12 -1" fill="none" stroke="#f3f8da" strokeLinecap="round" />
      </>
    );
  }
  return (
    <>
      <g fill="#a5df58" stroke="none" opacity="0.6">
        <circle cx="-18" r="8" />
        <circle cx="-26" cy="-3" r="6" />
        <circle cx="-32" cy="1" r="4" />
      </g>
      <rect x="-11" y="-8" width="22" height="16" rx="5" fill="#7d8f45" />
      <path d="M-6.5 -7.2V7.2M6.5 -7.2V7.2" stroke="#dcebaa" strokeWidth="2.4" />
      <path d="M-2.6 -2.6L2.6 2.6M2.6 -2.6L-2.6 2.6" strokeWidth="2.4" strokeLinecap="round" />
    </>
  );
}
