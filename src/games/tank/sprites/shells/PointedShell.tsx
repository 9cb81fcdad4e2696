/*
 * Draws a banded shell with a pointed nose. The special one has other fills and is scaled about
 * the origin, so its tip comes at about 13 instead of 16.
 */
import type { ShellProps } from "./shell-props";

export function PointedShell({ isSpecial }: ShellProps) {
  const [body, nose] = isSpecial ? ["#ff9a3d", "#e5493a"] : ["#f4cf55", "#fff3d2"];
  return (
    <g transform={isSpecial ? "scale(0.82)" : undefined}>
      <path d="M-13 -6H5Q13 -5 16 0Q13 5 5 6H-13Z" fill={body} />
      <path d="M6 -5.2Q12 -4.4 15 0Q12 4.4 6 5.2Z" fill={nose} stroke="none" />
      <path d="M-9 -5.2V5.2M-5 -5.2V5.2" stroke="#7a5433" strokeWidth="2" />
      <path d="M-1 -2.8H10" stroke="#fffbe8" strokeLinecap="round" />
    </g>
  );
}
