/*
 * Paints the sky, sun, clouds and two ranges of hills behind the earlier field. The shapes are
 * fixed in field units, and only the sky depends on the height of the view. Because of memo, the
 * frames of a running shot do not draw it again while that height stays the same.
 */
import { memo } from "react";
import { legacyBoard } from "./geometry";

const { width, height } = legacyBoard;
/** So much is drawn beyond every edge: a shake must not bare what is behind. */
const margin = 32;

/**
 * The view ends at the foot of the field. For a view 600 high the sky starts at height − 632 and
 * is 664 high, so it reaches 32 past both the top and the bottom.
 */
export const EarlierBackdrop = memo(({ viewHeight }: { viewHeight: number }) => (
  <>
    <linearGradient id="tank-earlier-sky" x2="0" y2="1">
      <stop stopColor="#8fc9e4" />
      <stop offset="1" stopColor="#dfe8d8" />
    </linearGradient>
    <rect
      x={-margin}
      y={height - margin - viewHeight}
      width={width + 2 * margin}
      height={viewHeight + 2 * margin}
      fill="url(#tank-earlier-sky)"
    />
    <circle cx="854" cy="87" r="42" fill="#fff3b8" />
    <path
      d="M94 89C94 70 112 64 124 68C130 48 164 44 174 62C190 54 208 62 208 74C222 72 231 80 231 89ZM625 62C625 46 640 40 652 44C658 26 690 22 700 38C716 32 734 38 736 50C750 48 760 54 760 62Z"
      fill="#ffffff"
      opacity="0.42"
    />
    <path
      d="M-32 300L70 214L128 252L236 160L342 268L420 226L530 324L640 238L742 196L836 274L930 206L1020 262L1112 224V512H-32Z"
      fill="#5d7a9c"
      opacity="0.32"
    />
    <path
      d="M-32 356C60 320 130 282 220 306C310 330 370 374 470 352C590 326 640 242 740 258C850 276 900 348 1000 330C1050 320 1090 300 1112 290V512H-32Z"
      fill="#2f6f73"
      opacity="0.25"
    />
  </>
));
