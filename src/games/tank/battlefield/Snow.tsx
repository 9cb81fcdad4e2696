/*
 * Scatters flakes by multiples of 71 and 83 and moves them with the clock; the remainder brings
 * each back at the opposite edge.
 */
import type { ViewSize } from "./camera";

export function Snow({ clock, view }: { clock: number; view: ViewSize }) {
  return (
    <g fill="#ffffff" opacity="0.65">
      {Array.from({ length: 40 }, (_, flake) => (
        <circle
          // biome-ignore lint/suspicious/noArrayIndexKey: a flake is its number
          key={flake}
          r="3"
          cx={(71 * flake + clock / 100) % view.width}
          cy={(83 * flake + clock / 30) % view.height}
        />
      ))}
    </g>
  );
}
