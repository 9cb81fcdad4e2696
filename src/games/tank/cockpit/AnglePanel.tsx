/*
 * Lets the player drive the tank and set its barrel, and shows the chosen angle beside the one
 * that the slope makes of it. Angle, direction and permissions are read from the battle's shared
 * state, and the slider and buttons change it through the aiming functions, so the dial, the
 * slider and the figures follow the same values. The four hold buttons are also tied to the arrow
 * keys by their `control`.
 */
import "./AnglePanel.css";
import type { TankBattleState, TankDirection } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Icon } from "../../../ui/Icon";
import { isCharging, tankControls } from "../controls/controls";
import { tankKinds } from "../engine/tank-kinds";
import { driveTank, setAngle, turnBarrel } from "../session/aiming";
import { canAim, isHeld, isMyTurn, shownTank } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";
import { AngleDial } from "./AngleDial";
import { HoldButton } from "./HoldButton";
import { useTilt } from "./useTilt";

/** Where the tank stands and where its barrel points. */
export function AnglePanel({ game }: { game: TankBattleState }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const angle = useBattle((battle) => battle.angle);
  const direction = useBattle((battle) => battle.direction);
  // Driving needs the player's turn as well as leave to aim. The buttons for the barrel do not ask
  // for the turn, so an angle can be prepared before it comes.
  const mayDrive = useBattle((battle) => canAim(battle) && isMyTurn(battle));
  const isFixed = useBattle((battle) => isHeld(battle, "lockAngle"));
  const charging = useFeatureState(tankControls, isCharging);
  // The hook sits inside the index but still runs on every render in the same order, as React
  // requires. The limits belong to the tank that is shown.
  const { name, minAngle, maxAngle } = tankKinds[useBattle(shownTank)];

  // Rounded before it is used, so that the three figures on the panel add up for a whole angle.
  const tilt = Math.round(useTilt(game));
  // Ground that rises to the right lifts a barrel facing right and lowers one facing left: an
  // angle of 40 on a tilt of 10 becomes 50 with direction 1 and 30 with direction -1. The result
  // may lie outside the tank's own limits, which count from its body.
  const actual = Math.round(angle + direction * tilt);
  // Only a rise needs a sign added, as a negative number brings its own and level ground reads 0.
  const lean = tilt > 0 ? `+${tilt}` : `${tilt}`;
  // The direction is set first and without waiting for the drive, so the barrel turns at once,
  // whatever comes of the move. The promise is dropped on purpose, as nothing here uses its
  // result.
  const drive = (towards: TankDirection) => {
    battleState.patch(core, { direction: towards });
    void driveTank(core, towards);
  };
  return (
    <div className="tank-panel tank-angle-panel">
      <AngleDial angle={angle} actual={actual} direction={direction} />
      <div className="tank-angle-figures">
        <input
          type="range"
          id="tank-angle"
          aria-label={t("각도")}
          min={minAngle}
          max={maxAngle}
          value={angle}
          disabled={charging || isFixed}
          onChange={(event) => setAngle(core, event.target.valueAsNumber)}
        />
        <p>
          <span>{translateMessage(language, name)}</span>
          <span>{t(`차체 기준 ${minAngle}–${maxAngle}°`, `${minAngle}–${maxAngle}° from its body`)}</span>
        </p>
        <p>{t(`지형 ${lean}° · 실제 ${actual}°`, `Ground ${lean}° · actual ${actual}°`)}</p>
      </div>
      <div className="tank-angle-buttons">
        <HoldButton
          className="button"
          control="ArrowLeft"
          aria-label={t("탱크 왼쪽 이동")}
          disabled={!mayDrive || charging}
          onKeyPress={() => drive(-1)}
        >
          <Icon name="back" size={18} />
        </HoldButton>
        <HoldButton
          className="button tank-mirrored"
          control="ArrowRight"
          aria-label={t("탱크 오른쪽 이동")}
          disabled={!mayDrive || charging}
          onKeyPress={() => drive(1)}
        >
          <Icon name="back" size={18} />
        </HoldButton>
        <HoldButton
          className="button"
          control="ArrowDown"
          aria-label={t("각도 낮추기")}
          disabled={charging}
          onKeyPress={() => turnBarrel(core, -1)}
        >
          {t("각도 −")}
        </HoldButton>
        <HoldButton
          className="button"
          control="ArrowUp"
          aria-label={t("각도 높이기")}
          disabled={charging}
          onKeyPress={() => turnBarrel(core, 1)}
        >
          {t("각도 +")}
        </HoldButton>
      </div>
    </div>
  );
}
