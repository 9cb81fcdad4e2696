/*
 * Draws the barrel's angle as a quarter dial with the number in its middle. Positive SVG rotations
 * run clockwise, so the angles are negated to point upwards. For a tank facing left, the scale of
 * -1 mirrors ticks and barrel together, while the number stands outside that group and stays
 * readable.
 */
import type { TankDirection } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";

const ticks = [0, 15, 30, 45, 60, 75, 90];

/**
 * `angle` is what is written and read aloud; `actual` only turns the drawn barrel.
 */
interface AngleDialProps {
  /** As it was chosen. */
  angle: number;
  /** As the ground makes it. */
  actual: number;
  direction: TankDirection;
}

export function AngleDial({ angle, actual, direction }: AngleDialProps) {
  const t = useTranslate();
  return (
    <svg
      className="tank-dial"
      viewBox="-50 -50 100 100"
      role="img"
      aria-label={t(`포신 각도 ${angle}도`, `Barrel at ${angle} degrees`)}
    >
      <circle r="46" className="tank-dial-ring" />
      <g transform={`scale(${direction} 1)`}>
        {ticks.map((tick) => (
          <path key={tick} className="tank-dial-tick" d="M40 0H44" transform={`rotate(${-tick})`} />
        ))}
        <path className="tank-dial-barrel" d="M22 0H37" transform={`rotate(${-actual})`} />
      </g>
      <text textAnchor="middle" dominantBaseline="central">
        {angle}°
      </text>
    </svg>
  );
}
