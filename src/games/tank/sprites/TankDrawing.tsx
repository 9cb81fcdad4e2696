import "./TankDrawing.css";
import { memo } from "react";
import type { TankDirection, TankId } from "../../../contracts/tank-battle";
import { useAnswer } from "../../../ui/useAnswer";
import { cutOutTank, pictureBox } from "./cut-out";

interface TankDrawingProps {
  kind: TankId;
  /** Of the barrel, in degrees above the tank's own horizontal. */
  angle?: number;
  direction?: TankDirection;
  /** Draws the long barrel with which one aims. */
  showAim?: boolean;
}

/** A tank about the point on which its barrel turns; the ground lies 12 below. */
export function TankDrawing({ kind, angle = 35, direction = 1, showAim = false }: TankDrawingProps) {
  return (
    <g
      className={`tank-machine tank-machine-${kind}`}
      data-tank-kind={kind}
      // The pictures look to the left.
      transform={`scale(${-direction} 1)`}
    >
      <TankPicture kind={kind} />
      <path
        d={showAim ? "M-23 0H-60M-55 -4L-60 0L-55 4" : "M-23 0H-35"}
        transform={`rotate(${angle})`}
        fill="none"
        stroke="#fff3b0"
        strokeWidth={showAim ? 3 : 2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </g>
  );
}

/** To draw a picture costs more than to move it, so nothing that moves is part of this. */
const TankPicture = memo(({ kind }: { kind: TankId }) => {
  const { answer } = useAnswer(kind, () => cutOutTank(kind));
  return <image {...pictureBox} href={answer} />;
});
