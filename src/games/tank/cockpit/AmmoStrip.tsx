/*
 * Shows the tank with its weapons and items as buttons that display the battle's current choice.
 * The choice is not kept here: a click goes to `chooseWeapon` or `toggleItem`, and the pressed
 * state is read back through `useBattle`. Charging a shot locks all the buttons, so the ammunition
 * cannot be changed here halfway through.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { isCharging, tankControls } from "../controls/controls";
import { tankKinds } from "../engine/tank-kinds";
import { chooseWeapon, toggleItem } from "../session/aiming";
import { findMe, mayAct, shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { TankDrawing } from "../sprites/TankDrawing";

/** The two weapons, and the two items that every tank starts with. */
export function AmmoStrip() {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const tank = useBattle(shownTank);
  const ammo = useBattle((battle) => battle.ammo);
  const item = useBattle((battle) => battle.item);
  const me = useBattle(findMe);
  // Only the items depend on this. The weapon buttons stay enabled without it, as long as no shot
  // is being charged.
  const isReady = useBattle(mayAct);
  const charging = useFeatureState(tankControls, isCharging);
  const { primary, secondary } = tankKinds[tank];
  // The ids are the values that `battle.ammo` is compared with and that `chooseWeapon` receives;
  // `as const` keeps them as literal types.
  const weapons = [
    { id: "basic", weapon: primary, title: t("주무기 · F3"), label: t("주무기 선택") },
    { id: "special", weapon: secondary, title: t("보조무기 · F4"), label: t("보조무기 선택") },
  ] as const;
  // Without a tank of one's own both counts are 0, and a count of 0 disables its button.
  const items = [
    { id: "teleport", name: t("이동탄"), count: me?.teleport ?? 0 },
    { id: "double", name: t("더블샷"), count: me?.double ?? 0 },
  ] as const;
  return (
    <div className="tank-ammo">
      <svg viewBox="-46 -50 92 74" aria-hidden="true">
        <TankDrawing kind={tank} />
      </svg>
      {weapons.map(({ id, weapon, title, label }) => {
        // The teleport item takes the place of a weapon, so neither weapon appears chosen while it
        // is selected. The double item leaves the weapon marked: with "basic" and "double", both
        // buttons are pressed.
        const isChosen = ammo === id && item !== "teleport";
        return (
          <button
            key={id}
            type="button"
            className="tank-choice"
            aria-label={label}
            aria-pressed={isChosen}
            title={translateMessage(language, weapon.description)}
            disabled={charging}
            onClick={() => chooseWeapon(core, id)}
          >
            <small>
              {title} · {isChosen ? t("선택됨") : t("선택")}
            </small>
            <strong>{translateMessage(language, weapon.name)}</strong>
          </button>
        );
      })}
      {items.map(({ id, name, count }) => (
        <button
          key={id}
          type="button"
          className="tank-choice tank-choice-item"
          aria-pressed={item === id}
          disabled={!isReady || charging || count === 0}
          onClick={() => toggleItem(core, id)}
        >
          <small>{name}</small> <strong>{count}</strong>
        </button>
      ))}
    </div>
  );
}
