/*
 * Draws the fire pillar as a rounded glowing column with two flames inside it and a label above.
 * Position and size come from the pillar, while isStill only adds a class name for the stylesheet.
 */
import type { TankFirePillar } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";

/** A column of fire that strengthens the shells that fly through it. */
export function EarlierFirePillar({ pillar, isStill }: { pillar: TankFirePillar; isStill: boolean }) {
  const t = useTranslate();
  const { x, width, top, bottom } = pillar;
  // The pillar's x is its middle: at x 300 with a width of 48, the column starts at 276.
  const left = x - width / 2;
  // The flames are drawn in a box of 48 by 400 and stretched without keeping their shape, so they
  // fill a pillar of any size. The 30% in the title and the label is fixed text and does not
  // follow the pillar's data.
  return (
    <g className={isStill ? "tank-fire-pillar reduced" : "tank-fire-pillar"}>
      <title>{t("불기둥 · 통과한 포탄의 피해 30% 증가")}</title>
      <linearGradient id="tank-earlier-flame" x2="0" y2="1">
        <stop stopColor="#ff5a2a" stopOpacity="0.35" />
        <stop offset="0.5" stopColor="#ffb02e" stopOpacity="0.75" />
        <stop offset="1" stopColor="#f2521f" />
      </linearGradient>
      <rect
        x={left}
        y={top}
        width={width}
        height={bottom - top}
        rx={width / 2}
        fill="url(#tank-earlier-flame)"
        stroke="#ffe0a3"
        strokeWidth="2"
      />
      <svg
        x={left}
        y={top}
        width={width}
        height={bottom - top}
        viewBox="0 0 48 400"
        preserveAspectRatio="none"
        aria-hidden="true"
      >
        <path
          className="tank-fire-core"
          d="M10 400C2 300 22 250 14 160C12 110 24 70 24 30C32 90 38 120 34 180C28 260 46 310 38 400Z"
          fill="#fff0a8"
          opacity="0.8"
        />
        <path
          className="tank-fire-core second"
          d="M17 400C12 330 26 290 21 220C20 190 25 160 25 130C30 180 32 210 29 250C26 310 36 340 31 400Z"
          fill="#fffdf2"
        />
      </svg>
      <text className="tank-earlier-text strong" x={x} y={top - 12} fontSize="17">
        {t("피해 +30%")}
      </text>
    </g>
  );
}
