/*
 * Draws the suspense before winners are shown: initials spread round a drum, above a caption. The
 * drum is hidden from screen readers, which get the label of the status region instead.
 */
import "./DrawDrumStage.css";
import type { MiniGameParticipant } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { cssValues, getMiniGameColor } from "../../palette";
import { getInitial } from "../../short-name";
import { StageCaption } from "./StageCaption";

/**
 * Further people still take part in the draw; they just get no ball.
 */
const maxBalls = 10;

/** A drum in which the lots go round. */
export function DrawDrumStage({ people }: { people: readonly MiniGameParticipant[] }) {
  const t = useTranslate();
  // The angles divide the circle by the balls shown, not by the people: 4 balls stand at 0, 90,
  // 180 and 270 degrees, and 30 people give 10 balls, 36 degrees apart.
  const balls = people.slice(0, maxBalls);
  return (
    <div className="mini-game-stage" role="status" aria-label={t("당첨자를 추첨하는 중")}>
      <div className="mini-game-drum" aria-hidden="true">
        {balls.map(({ id, displayName }, index) => (
          <span
            key={id}
            style={cssValues({
              "--mini-game-color": getMiniGameColor(index),
              "--mini-game-turn": `${(index * 360) / balls.length}deg`,
            })}
          >
            {getInitial(displayName)}
          </span>
        ))}
        <strong>?</strong>
      </div>
      <StageCaption text={t("두구두구, 당첨자를 뽑고 있습니다")} />
    </div>
  );
}
