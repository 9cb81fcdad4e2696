/*
 * Adds up the delay that the current choices would cost and shows it beside the wind, the turns
 * for which that wind lasts and any snow. The delay is the preview for tank, ammunition and item
 * plus a part for moving, which is counted differently in games with and without rules. Weather
 * follows the playback clock, so during a shot it is that of the shot.
 */
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { tankBattleConstants } from "../engine/constants";
import { isRulesGame } from "../engine/game";
import { tankKinds } from "../engine/tank-kinds";
import { previewDelay } from "../figures";
import { hudWindRound, isShotPlaying } from "../playback/timeline";
import { findMe, shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";

/** What the turn will cost so far, and the weather in which it is fired. */
export function DelayLine({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const delay = useBattle((battle) => {
    const tank = shownTank(battle);
    // Someone without a tank in this battle gets moved 0 and a full tank of fuel, so that both
    // ways of counting below come to 0.
    const { moved = 0, fuel = tankKinds[tank].move } = findMe(battle) ?? {};
    // With rules, a percentage of the way moved, rounded down: at 15 percent, 33 moved would give
    // 4.95 and so 4. Without rules, two for each unit of fuel burnt: 100 at the start and 70 left
    // gives 60.
    const forMoving = isRulesGame(game)
      ? Math.floor((moved * tankBattleConstants.moveDelayPercent) / 100)
      : (tankKinds[tank].move - fuel) * 2;
    return previewDelay(tank, battle.ammo, battle.item) + forMoving;
  });
  const wind = useBattle(({ now }) => hudWindRound(game, now).wind);
  const turns = useBattle(({ now }) => hudWindRound(game, now).turnsRemaining);
  // While the shot plays, game.snow may already belong to the next turn, so the value kept with
  // the shot is used. A missing value counts as no snow.
  const isSnowing = useBattle(({ now }) => (isShotPlaying(game, now) ? game.shot.snow : game.snow) ?? false);
  const direction = wind === 0 ? t("무풍") : wind < 0 ? t("왼쪽") : t("오른쪽");
  // Math.sign brings the wind down to -1, 0 or 1 to pick the key. A wind of -3 gives the left
  // arrow, the figure 3 and the word for left, so the sign is never printed.
  const arrow = { "-1": "←", 0: "=", 1: "→" }[String(Math.sign(wind))];
  return (
    <p className="tank-delay">
      <span>
        DELAY <strong>{delay}</strong>
      </span>
      <span>
        {isSnowing && t("눈 · 포세이돈 위력·파괴 +25% · ")}
        WIND <span aria-hidden="true">{arrow}</span> <strong>{Math.abs(wind)}</strong> {direction} ·{" "}
        {t(`${turns}턴 유지`, turns === 1 ? "this turn" : `for ${turns} turns`)}
      </span>
    </p>
  );
}
