/*
 * Repeats angle, charge and target in small beside the field. It is hidden from assistive
 * technology, since the gauge already names these values. In practice mode or on the plain map a
 * line is added that names the power for which the path is drawn.
 */
import "./PowerReadout.css";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { tankControls } from "../controls/controls";
import type { RulesGame } from "../engine/game";
import { useBattle } from "../session/useBattle";

/** The aim beside the field, for eyes that do not leave it. */
export function PowerReadout({ game }: { game: RulesGame }) {
  const t = useTranslate();
  const angle = useBattle((battle) => battle.angle);
  const target = useBattle(({ powerTarget }) => powerTarget);
  // The same choice that Battlefield makes for the board, so the figure matches the drawn path. It
  // does not follow the charge: with a target of 60 it says 60 while the charge climbs from 0.
  const guided = useBattle(({ powerTarget, power }) => powerTarget ?? power);
  const power = useFeatureState(tankControls, (controls) => controls.power);
  const { mode, map } = game.gdd.options;
  return (
    <div className="tank-readout" aria-hidden="true">
      {angle}° · POWER {power}%
      <span className="tank-readout-bar">
        <span style={{ width: `${power}%` }} />
        {target !== undefined && <i style={{ left: `${target}%` }} />}
      </span>
      {(mode === "practice" || map === "plain") && (
        <small>
          {t(`목표 궤적 ${guided}% · 충전 중 고정`, `Path drawn for ${guided}% · stays while you charge`)}
        </small>
      )}
    </div>
  );
}
