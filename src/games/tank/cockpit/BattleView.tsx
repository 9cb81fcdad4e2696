/*
 * Lays out one battle: the turn banner and the field on top, and below them a cockpit with gauges,
 * greetings and the aiming panels. The battle comes in as a prop and goes down to the children,
 * while the viewer's own aim and the clock are read through useBattle. Clicks inside the cockpit
 * bubble to one handler here that hands the focus back to the field, so single buttons need not do
 * it themselves.
 */
import "./BattleView.css";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useTranslate } from "../../../language/useTranslate";
import { isRulesGame } from "../engine/game";
import { canAim } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { turnStatus } from "../turn-status";
import { AnglePanel } from "./AnglePanel";
import { Battlefield } from "./Battlefield";
import { FirePanel } from "./FirePanel";
import { focusField } from "./focus-field";
import { Gauges } from "./Gauges";
import { Greetings } from "./Greetings";
import { TurnBanner } from "./TurnBanner";
import { useShotOutcome } from "./useShotOutcome";
import { WeaponPanel } from "./WeaponPanel";

/** A battle with all that one plays it by. */
export function BattleView({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const mode = useBattle(({ accountId, now }) => turnStatus(game, accountId, now, t).mode);
  // Disables the whole fieldset at once, and with it the native controls of the three panels.
  // Gauges and Greetings stand outside it and decide for themselves when they are disabled.
  const mayAim = useBattle(canAim);
  useShotOutcome(game);
  return (
    <div className="tank-battle" data-turn={mode}>
      <TurnBanner game={game} />
      <Battlefield game={game} />
      {/* Whatever was pressed, the next key plays on. Only a charge that a key has begun ends where it began. */}
      <div
        className="tank-cockpit"
        role="none"
        onClick={({ target, detail }) => {
          // The click may land on a child such as the label inside a button, so the nearest button
          // around it is looked up. Clicks on inputs or bare space find none and leave the focus
          // alone.
          const button = target instanceof Element && target.closest("button");
          // A click made by a keyboard has detail 0. On the fire button such a click must keep the
          // focus there, because the first one starts the charge and the second one ends it; a
          // mouse click has detail 1 or more and always moves on.
          if (button && (detail > 0 || !button.matches("[data-tank-fire]"))) focusField();
        }}
      >
        <div className="tank-gauge-row">
          <Gauges game={game} />
          {isRulesGame(game) && <Greetings />}
        </div>
        <fieldset className="tank-panels" disabled={!mayAim}>
          <legend className="visually-hidden">{t("내 탱크 조작")}</legend>
          <AnglePanel game={game} />
          <WeaponPanel game={game} />
          <FirePanel game={game} />
        </fieldset>
      </div>
    </div>
  );
}
