import type { TankMapId } from "../../../contracts/tank-battle";
import { mapPalettes } from "./palettes";

/** Panels in the factory, stones everywhere else. */
export function GroundPattern({ id, map }: { id: string; map: TankMapId }) {
  const [, , , , , groundBottom, edge] = mapPalettes[map];
  return (
    <pattern id={id} width="80" height="56" patternUnits="userSpaceOnUse">
      {map === "factory" ? (
        <g fill="none" stroke="#3a424d" strokeWidth="1.5" opacity="0.55">
          <path d="M0 0H80V56H0ZM0 28H80M40 0V28" />
          <circle cx="8" cy="8" r="2" fill="#dfe5ea" stroke="none" />
        </g>
      ) : (
        <>
          <path
            d="M9 14L18 8L31 10L34 18L24 23L12 21ZM50 39L59 34L70 38L68 47L55 48Z"
            fill={groundBottom}
            opacity="0.4"
          />
          <path
            d="M48 12L60 9M14 40L26 43"
            stroke={edge}
            strokeWidth="2"
            opacity="0.3"
            strokeLinecap="round"
          />
        </>
      )}
    </pattern>
  );
}
