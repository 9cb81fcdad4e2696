/*
 * Draws a fanned hand of cards with initials as the suspense before teams or an order are shown.
 * The caller's label serves both as the caption and as the name of the status region.
 */
import "./ShuffleStage.css";
import type { MiniGameParticipant } from "../../../contracts/mini-games";
import { cssValues, getMiniGameColor } from "../../palette";
import { getInitial } from "../../short-name";
import { StageCaption } from "./StageCaption";

const maxCards = 8;

/** Shuffles the cards of those who take part. */
export function ShuffleStage({ people, label }: { people: readonly MiniGameParticipant[]; label: string }) {
  // Offsets are centred on the cards shown, so three stand at -11, 0 and 11 px.
  const cards = people.slice(0, maxCards);
  return (
    <div className="mini-game-stage" role="status" aria-label={label}>
      <div className="mini-game-shuffle" aria-hidden="true">
        {cards.map(({ id, displayName }, index) => {
          // Grows with each card and changes sides: -4, 5, -6, 7 degrees.
          const tilt = 4 + index;
          return (
            <span
              key={id}
              style={cssValues({
                "--mini-game-color": getMiniGameColor(index),
                "--mini-game-x": `${(index - (cards.length - 1) / 2) * 11}px`,
                "--mini-game-y": `${(index % 3) * 3}px`,
                "--mini-game-tilt": `${index % 2 === 0 ? -tilt : tilt}deg`,
              })}
            >
              {getInitial(displayName)}
            </span>
          );
        })}
      </div>
      <StageCaption text={label} />
    </div>
  );
}
