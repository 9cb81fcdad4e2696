/*
 * Draws an arrow that points right along the x axis: feathers, shaft, then head. The special one
 * swaps the three fills and adds two green drops that hang below the shaft.
 */
import type { ShellProps } from "./shell-props";

export function Bolt({ isSpecial }: ShellProps) {
  const [shaft, head, feathers] = isSpecial
    ? ["#8b8f4e", "#6fbf4a", "#9a6fd0"]
    : ["#c99a63", "#e9eef4", "#fbeecb"];
  return (
    <>
      <path d="M-29 -7H-19L-13 0L-19 7H-29L-24 0Z" fill={feathers} />
      <path d="M-24 -2H12V2H-24Z" fill={shaft} />
      <path d="M21 0L7 -6.5L10 0L7 6.5Z" fill={head} />
      {isSpecial && (
        <g fill="#c6f25c" strokeWidth="1">
          <path d="M-6 1Q-9 6 -6 8Q-3 6 -6 1Z" />
          <path d="M3 1Q0 7 3 9Q6 7 3 1Z" />
        </g>
      )}
    </>
  );
}
