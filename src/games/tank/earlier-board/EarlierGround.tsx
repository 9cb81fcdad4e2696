/*
 * Draws the ground from a row of surface heights. One string of points serves as the grass line
 * and, closed along the foot of the field, as the outline that is filled first with earth and then
 * with rock. The water comes last and so covers any ground below its level.
 */
import { legacyBoard } from "./geometry";

const { width, height, step, water } = legacyBoard;

/** The ground as a row of heights, and the water that stands at its foot. */
export function EarlierGround({ heights }: { heights: readonly number[] }) {
  // Heights are y values that grow downwards, so a smaller number means higher ground.
  const surface = heights.map((row, index) => `${index * step},${row}`).join(" ");
  // The last corner lies at the full width, so the right side is upright only if the last height
  // belongs to that x.
  const outline = `0,${height} ${surface} ${width},${height}`;
  return (
    <>
      <linearGradient id="tank-earlier-earth" x2="0" y2="1">
        <stop stopColor="#c39a63" />
        <stop offset="0.32" stopColor="#8c6844" />
        <stop offset="1" stopColor="#463d4a" />
      </linearGradient>
      <pattern id="tank-earlier-rock" width="58" height="38" patternUnits="userSpaceOnUse">
        <path
          d="M7 12L15 7L24 10L25 16L17 20L9 18ZM36 29L43 25L51 28L49 34L40 35Z"
          fill="#3a2f35"
          opacity="0.22"
        />
        <path d="M34 9L43 7M9 30L17 32" stroke="#f0d9ae" strokeWidth="1.5" opacity="0.2" />
      </pattern>
      <polygon points={outline} fill="url(#tank-earlier-earth)" />
      <polygon points={outline} fill="url(#tank-earlier-rock)" />
      <g fill="none" strokeLinejoin="round">
        <polyline points={surface} stroke="#3f6b35" strokeWidth="10" />
        <polyline points={surface} stroke="#a5cf6a" strokeWidth="3" />
      </g>
      <rect y={water} width={width} height={height - water} fill="#3f8fca" opacity="0.9" />
    </>
  );
}
