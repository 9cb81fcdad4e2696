/*
 * Draws a gem in a soft halo, or for the special shell a gold disc with a cross inside a ring.
 */
import type { ShellProps } from "./shell-props";

export function IonShell({ isSpecial, colour, spin }: ShellProps) {
  if (!isSpecial) {
    return (
      <>
        <ellipse rx="20" ry="13" fill={colour} stroke="none" opacity="0.4" />
        <path d="M14 0L0 -9L-14 0L0 9Z" fill="#7d5cc4" stroke="#eadfff" />
        <circle r="3" fill="#ffffff" stroke="none" />
      </>
    );
  }
  // The ring's turning by `spin` shows because its stroke is dashed; a solid circle would look the
  // same at every angle.
  return (
    <>
      <circle
        r="15"
        transform={`rotate(${spin})`}
        fill="none"
        stroke={colour}
        strokeWidth="2.5"
        strokeDasharray="5 4"
      />
      <circle r="9" fill="#f2b93b" />
      <path d="M-5 0H5M0 -5V5M0 -12V-18M0 12V18" stroke="#fff8dc" strokeWidth="2" strokeLinecap="round" />
    </>
  );
}
