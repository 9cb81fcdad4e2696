/*
 * A fixed cave scene in the frame of 1280 × 720 that Backdrop stretches to the view. It is painted
 * from back to front: far rocks, shafts of light, crystals, then the ceiling with its lit edges.
 * The lit faces reuse corners of the rock outlines, so both must be changed together.
 */
import { mapPalettes } from "../palettes";

/**
 * The middle of each cluster, whose foot stands at 550 and whose tip reaches 434.
 */
const crystals = [150, 450, 790, 1090];

export function CavernBackdrop() {
  const [, , farRocks, nearRocks, , , light] = mapPalettes.cavern;
  return (
    <>
      <path
        d="M0 500L70 430L130 470L230 330L300 420L380 380L470 500L560 430L640 470L740 280L830 430L900 390L1010 520L1090 400L1170 460L1280 350V720H0Z"
        fill={farRocks}
        opacity="0.5"
      />
      <path
        d="M230 330L300 420L270 500L235 430ZM740 280L830 430L790 540L745 400ZM1090 400L1170 460L1130 540L1094 470Z"
        fill={light}
        opacity="0.07"
      />
      <path d="M330 100L430 96L640 720H330ZM960 130L1030 100L1120 720H930Z" fill={light} opacity="0.06" />
      {crystals.map((x) => (
        <g key={x} transform={`translate(${x} 550)`} fill={light} opacity="0.22">
          <path d="M-26 0L-12 -70L0 -116L14 -66L24 0Z" />
          <path d="M0 -116L14 -66L24 0H4Z" />
          <path d="M-44 0L-36 -44L-24 0ZM26 0L40 -56L50 0Z" />
        </g>
      ))}
      <path
        d="M0 0H1280V120L1215 190L1170 110L1100 245L1030 90L960 130L905 62L820 205L760 96L690 150L620 58L540 175L480 84L395 230L330 100L265 140L200 70L120 210L60 120L0 170Z"
        fill={nearRocks}
      />
      <path
        d="M1100 245L1030 90L1064 92ZM820 205L760 96L792 92ZM395 230L330 100L362 92ZM120 210L60 120L92 96Z"
        fill={light}
        opacity="0.14"
      />
    </>
  );
}
