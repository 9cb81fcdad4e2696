/*
 * Draws a wheel with one slice for each participant and turns it so that the first winner lies
 * under the pointer. The landing angle is set in both phases, and the `turning` class marks the
 * reveal. Winners are listed once that is over.
 */
import "./WheelReveal.css";
import type { MiniGameResult } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { cssValues, getMiniGameColor } from "../../palette";
import { shortenName } from "../../short-name";
import { WinnerList } from "./WinnerList";
import { drawSlice, getWheelRotation } from "./wheel";

const radius = 140;
/**
 * Labels begin just inside the rim of the slices, whose radius is 140.
 */
const labelStart = 126;

/** A wheel of fortune that stops at the first winner. */
export function WheelReveal({ result, isRevealing }: { result: MiniGameResult; isRevealing: boolean }) {
  const t = useTranslate();
  const { participants, winners } = result;
  // The origin is the middle of the wheel, so rotations need no centre. Each label is moved up and
  // then turned to the middle of its slice: with 4 people the first stands at 45 degrees. Names
  // that begin with a Latin letter may have 13 characters, others 5.
  return (
    <div className="mini-game-wheel">
      <svg viewBox="-150 -158 300 308" aria-hidden="true">
        <circle className="mini-game-wheel-rim" r={148} />
        <g
          className={isRevealing ? "mini-game-wheel-disc turning" : "mini-game-wheel-disc"}
          style={cssValues({ "--mini-game-landing": `${getWheelRotation(result)}deg` })}
        >
          {participants.map(({ id, displayName }, index) => (
            <g key={id}>
              <path d={drawSlice(index, participants.length, radius)} fill={getMiniGameColor(index)} />
              <text
                transform={`rotate(${((index + 0.5) * 360) / participants.length}) translate(0 ${-labelStart})`}
              >
                {shortenName(displayName, /^[a-z]/i.test(displayName) ? 13 : 5)}
              </text>
            </g>
          ))}
        </g>
        <circle className="mini-game-wheel-hub" r={20} />
        <path className="mini-game-wheel-pointer" d="M-13 -156H13L0 -128Z" />
      </svg>
      {isRevealing ? (
        <p role="status">{t("돌림판이 돌아가는 중입니다")}</p>
      ) : (
        <WinnerList compact winners={winners} />
      )}
    </div>
  );
}
