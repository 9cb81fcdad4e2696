/*
 * Draws the charge as a bar and lays a slider over it with which a target can be set. Two sources
 * meet here: tankControls holds the running charge and the power of the last shot, and the battle
 * session holds the target and the set power. The slider does not fire; after the pointer lets go
 * of it, the focus returns to the field and its keys.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { isCharging, tankControls } from "../controls/controls";
import { setPower } from "../session/aiming";
import { canAim, isHeld } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { focusField } from "./focus-field";
import { Gauge } from "./Gauge";

/** So close to the mark, a charge is on target. */
const closeEnough = 3;

/** The charge of the shot. A press on it marks the power to aim for. */
export function PowerGauge() {
  const core = useCore();
  const t = useTranslate();
  const power = useFeatureState(tankControls, (controls) => controls.power);
  // Undefined until there has been a shot to compare with, and the mark for it is then left out.
  const lastPower = useFeatureState(tankControls, (controls) => controls.lastPower);
  const charging = useFeatureState(tankControls, isCharging);
  const target = useBattle(({ powerTarget }) => powerTarget);
  // The place of the slider, not of the bar: the target if there is one, else the set power. With
  // a target of 70 and a charge of 40, the slider stands at 70 and the bar at 40.
  const shown = useBattle((battle) => battle.powerTarget ?? battle.power);
  // Either reason is enough: the viewer may not aim now, or the power is held by lockPower. A
  // running charge disables the slider as well.
  const isFixed = useBattle((battle) => !canAim(battle) || isHeld(battle, "lockPower"));
  // Counts only during a charge and on both sides of the mark. For a target of 70, a charge from
  // 67 to 73 is on target, and 66 or 74 is not.
  const isOnTarget = charging && target !== undefined && Math.abs(power - target) <= closeEnough;
  return (
    <Gauge
      className="tank-gauge-power"
      label="POWER"
      name={t("발사 강도")}
      value={power}
      max={100}
      figure={`${power}%`}
    >
      <input
        type="range"
        aria-label={t("목표 파워")}
        title={t("클릭해 목표 파워를 표시하세요. 발사는 Space로 직접 조절합니다.")}
        min="0"
        max="100"
        value={shown}
        disabled={isFixed || charging}
        onChange={(event) => setPower(core, event.target.valueAsNumber)}
        onPointerUp={focusField}
      />
      {lastPower !== undefined && (
        <span
          className="tank-gauge-last"
          style={{ left: `${lastPower}%` }}
          title={t(`이전 발사 ${lastPower}%`, `Last shot ${lastPower}%`)}
        />
      )}
      {target !== undefined && (
        <span
          className={`tank-gauge-target${isOnTarget ? " on-target" : ""}${target > 85 ? " at-end" : ""}`}
          style={{ left: `${target}%` }}
          title={t(`목표 ${target}%`, `Target ${target}%`)}
        >
          {target}
        </span>
      )}
    </Gauge>
  );
}
