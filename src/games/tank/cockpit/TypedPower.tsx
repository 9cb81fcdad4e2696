/*
 * Lets a power be typed and fired without holding a key. Each change goes through setPower into
 * the battle session, and fireTyped sends the shot from there. Enter and the button share one
 * function, but only Enter has to move the focus itself; after a click, the cockpit's handler in
 * BattleView does that.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isCharging, tankControls } from "../controls/controls";
import { fireTyped, mayFireTyped, setPower } from "../session/aiming";
import { isHeld } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { focusField, showField } from "./focus-field";

/** Fires with a power that is written, and not held. */
export function TypedPower() {
  const core = useCore();
  const t = useTranslate();
  const power = useBattle((battle) => battle.power);
  // Here lockPower alone closes the input; whether the viewer may fire is asked separately through
  // mayFireTyped.
  const isFixed = useBattle((battle) => isHeld(battle, "lockPower"));
  const isReady = useBattle(mayFireTyped);
  const charging = useFeatureState(tankControls, isCharging);
  const fire = () => {
    // Not awaited: the field is brought into view at once, without waiting for the shot to be
    // settled.
    void fireTyped(core);
    showField();
  };
  return (
    <div className="tank-typed">
      <label>
        {t("파워 직접 입력")}
        <input
          type="number"
          inputMode="numeric"
          min="0"
          max="100"
          // As text: a number would leave "075" standing.
          value={String(power)}
          disabled={charging || isFixed}
          onFocus={(event) => event.target.select()}
          onChange={(event) => setPower(core, event.target.valueAsNumber)}
          onKeyDown={(event) => {
            // An Enter that ends a composition, as when Korean is typed, belongs to the input
            // method and must not fire.
            if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
            event.preventDefault();
            // Keeps this Enter from handlers further up, so it is dealt with once.
            event.stopPropagation();
            // Stands after the two calls above, so an Enter that comes too early is still used up
            // here and does nothing else.
            if (!isReady) return;
            fire();
            // The input would otherwise keep the focus, and the next key would be typed into it.
            focusField();
          }}
        />
      </label>
      <Button small disabled={!isReady || charging} onClick={fire}>
        {t("입력값 발사 · Enter")}
      </Button>
    </div>
  );
}
