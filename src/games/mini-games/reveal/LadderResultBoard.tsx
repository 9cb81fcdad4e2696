/*
 * Draws the ladder of a finished draw as an SVG, with a coloured way for each winner and the list
 * of winners below. LadderPlan gives the coordinates and traceWinners the ways, so rails, rungs
 * and ways share one geometry. A result that can't be drawn as a ladder falls back to a name.
 */
import "./LadderResultBoard.css";
import { useLayoutEffect, useRef } from "react";
import type { LadderResult, MiniGameResult } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { cssValues, getMiniGameColor } from "../../palette";
import { shortenName } from "../../short-name";
import { LadderPlan, traceWinners } from "./ladder";
import { WinnerList } from "./WinnerList";

/** Who won by climbing down a ladder. */
export function LadderResultBoard({ result }: { result: MiniGameResult }) {
  const { ladder, participants, winners } = result;
  // A plan needs at least two lanes, because it divides by the number of gaps between them.
  if (ladder && winners.length > 0 && participants.length >= 2) {
    return <LadderBoard result={result} ladder={ladder} />;
  }
  // Without a ladder the first winner's name has to do; with no winners the element stays empty.
  return <strong>{winners[0]?.displayName}</strong>;
}

/** A ladder with the ways of the winners, which draw themselves. */
function LadderBoard({ result, ladder }: { result: MiniGameResult; ladder: LadderResult }) {
  const t = useTranslate();
  const { participants, winners } = result;
  const plan = new LadderPlan(participants.length, ladder.rowCount);
  const names = winners.map(({ displayName }) => displayName).join(", ");
  const ways = traceWinners(plan, ladder, result);

  const board = useRef<HTMLDivElement>(null);
  const [firstWay] = ways;
  // Undefined when there are no ways. Lanes start at 54, so a real position is never zero and the
  // check in the effect can't mistake it for a missing one.
  const firstPrize = firstWay && plan.x(firstWay.goal);
  // A layout effect runs before the browser paints, so the board doesn't appear at its left end
  // first and then jump.
  useLayoutEffect(() => {
    // A wide ladder scrolls; what counts is where it ends.
    if (!board.current || !firstPrize) return;
    const { scrollWidth, clientWidth } = board.current;
    // Scales the prize from plan units to scroll pixels and puts it in the middle. Lane 3 of 7
    // stands at 318 of 636; with a scroll width of 540 and 400 visible, that is 270 - 200 = 70.
    // The browser clamps values beyond either end.
    board.current.scrollLeft = (firstPrize / plan.width) * scrollWidth - clientWidth / 2;
  }, [firstPrize, plan.width]);

  // The ways come after the rails and rungs because SVG paints later elements on top. Their
  // `pathLength` of 1 lets one dash pattern fit ways of any length, and their delays run 300, 480,
  // 660 ms. Goals serve as keys, so no two winners may share one.
  return (
    <div className="mini-game-ladder">
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it */}
      <div ref={board} className="mini-game-ladder-scroll" tabIndex={0}>
        <svg
          viewBox={`0 0 ${plan.width} 258`}
          // One person more than there is room for is no reason to scroll yet.
          style={{ minWidth: plan.width * 0.85 }}
          role="img"
          aria-label={t(`${names}님이 당첨된 사다리 추첨 결과`, `Ladder draw won by ${names}`)}
        >
          {participants.map(({ id, displayName }, lane) => (
            <g key={id}>
              <title>{displayName}</title>
              <text x={plan.x(lane)} y={22}>
                {shortenName(displayName, 6)}
              </text>
              <path className="mini-game-ladder-rail" d={`M${plan.x(lane)} ${plan.top}V${plan.bottom}`} />
            </g>
          ))}
          {ladder.rungs.map(({ row, lane }) => (
            <path
              key={`${row} ${lane}`}
              className="mini-game-ladder-rail"
              d={`M${plan.x(lane)} ${plan.y(row)}H${plan.x(lane + 1)}`}
            />
          ))}
          {ways.map(({ outline, goal }, index) => (
            <g key={goal}>
              <path
                className="mini-game-ladder-way"
                d={outline}
                pathLength={1}
                stroke={getMiniGameColor(index)}
                style={cssValues({ "--mini-game-delay": `${300 + index * 180}ms` })}
              />
              <rect x={plan.x(goal) - 28} y={228} width={56} height={25} rx={12.5} />
              <text className="mini-game-ladder-prize" x={plan.x(goal)} y={245}>
                {t("당첨")}
              </text>
            </g>
          ))}
        </svg>
      </div>
      <WinnerList compact winners={winners} />
    </div>
  );
}
