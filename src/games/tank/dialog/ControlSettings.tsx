/*
 * Lets the person choose a key for each control and raise the contrast of colours. A click on a
 * control only marks it as waiting; the key listener of the battle then takes the next key and
 * binds it. The contrast and the reset go through changeControls, which also stores them in the
 * browser.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import type { Control } from "../controls/control-settings";
import { changeControls, controlPreferences } from "../controls/preferences";

export function ControlSettings() {
  const core = useCore();
  const t = useTranslate();
  const { colourSafe, bindings, rebinding } = useFeatureState(
    controlPreferences,
    (preferences) => preferences,
  );
  const names: readonly [Control, string][] = [
    ["ArrowLeft", t("왼쪽 이동")],
    ["ArrowRight", t("오른쪽 이동")],
    ["ArrowUp", t("각도 높이기")],
    ["ArrowDown", t("각도 낮추기")],
    ["Space", t("충전")],
  ];
  // Shows the code of the key that was bound, or else the control's own name, which is also the
  // code of a key. With { KeyJ: "ArrowLeft" } the left control shows KeyJ, and with no bindings
  // ArrowLeft.
  const findKey = (control: Control) =>
    Object.entries(bindings).find(([, bound]) => bound === control)?.[0] ?? control;
  return (
    <div className="tank-lab-keys">
      <label>
        <input
          type="checkbox"
          checked={colourSafe}
          onChange={(event) => changeControls(core, { colourSafe: event.target.checked })}
        />{" "}
        {t("색약 대비 높이기")}
      </label>
      {names.map(([control, name]) => (
        <Button
          key={control}
          small
          aria-pressed={rebinding === control}
          onClick={() => controlPreferences.patch(core, { rebinding: control })}
        >
          {name}: {findKey(control)}
        </Button>
      ))}
      <Button small kind="quiet" onClick={() => changeControls(core, { bindings: {} })}>
        {t("기본 키로 초기화")}
      </Button>
      {rebinding && (
        <p role="status">{t("알파벳(Q/E 제외)·방향키·Space를 누르세요. Escape로 취소합니다.")}</p>
      )}
    </div>
  );
}
