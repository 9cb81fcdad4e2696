/*
 * Tells the marked power and the charge reached so far, and lets the mark be removed. The mark
 * belongs to the battle session and the charge to tankControls, so clearing the one leaves the
 * other as it is.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isCharging, tankControls } from "../controls/controls";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** How far the charge is from where it is to end, once that has been marked. */
export function PowerTarget() {
  const core = useCore();
  const t = useTranslate();
  const target = useBattle((battle) => battle.powerTarget);
  const power = useFeatureState(tankControls, (controls) => controls.power);
  const charging = useFeatureState(tankControls, isCharging);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on each render. A target of 0 passes it and is shown.
  if (target === undefined) return null;
  return (
    <p className="tank-power-target">
      {t(`목표 ${target}% · 현재 ${power}%`, `Target ${target}% · now ${power}%`)}
      <Button
        small
        kind="quiet"
        disabled={charging}
        onClick={() => battleState.patch(core, { powerTarget: undefined })}
      >
        {t("목표 지우기")}
      </Button>
    </p>
  );
}
