/*
 * Shows the carried items as buttons and, under them, what the chosen one does. Choosing only
 * patches item in battleState, from where the delay line and the weapon details read it too;
 * nothing is sent by that. An item for which isInstant holds also gets a button that applies it
 * through applyChosenItem.
 */
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isCharging, tankControls } from "../controls/controls";
import { tankItems } from "../engine/tank-items";
import { applyChosenItem } from "../session/aiming";
import { findMe, isInstant, mayAct } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/**
 * Fixed positions, so that an empty slot still takes up its place and keeps its number.
 */
const slots = [0, 1, 2];

/** The items that the tank carries, and what the chosen one does. */
export function Inventory() {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  // Undefined for a viewer without a tank; all slots then show as empty and disabled.
  const inventory = useBattle((battle) => findMe(battle)?.inventory);
  const chosen = useBattle((battle) => battle.item);
  // Decides whether the use button is there at all, while isReady below decides whether it can be
  // pressed.
  const isUsable = useBattle(isInstant);
  const isReady = useBattle(mayAct);
  // Closes the slots during a charge, so that the item cannot be exchanged there between the start
  // of the charge and the shot.
  const charging = useFeatureState(tankControls, isCharging);
  return (
    <div className="tank-inventory">
      <fieldset className="tank-slots" aria-label={t("아이템 인벤토리")}>
        {slots.map((slot) => {
          const item = inventory?.[slot];
          const text = item ? tankItems[item] : { name: "빈 슬롯", description: "빈 슬롯" };
          return (
            <button
              key={slot}
              type="button"
              className="tank-choice tank-choice-slot"
              aria-pressed={item !== undefined && item === chosen}
              title={translateMessage(language, text.description)}
              disabled={!item || !isReady || charging}
              onClick={() => battleState.patch(core, { item })}
            >
              <small>{slot + 1}</small> {translateMessage(language, text.name)}
            </button>
          );
        })}
      </fieldset>
      {chosen && (
        <div className="tank-chosen-item">
          <p>{translateMessage(language, tankItems[chosen].description)}</p>
          {isUsable && (
            <Button small kind="primary" disabled={!isReady} onClick={() => void applyChosenItem(core)}>
              {t("사용 · E")}
            </Button>
          )}
          <Button small kind="quiet" onClick={() => battleState.patch(core, { item: null })}>
            {t("선택 해제")}
          </Button>
        </div>
      )}
    </div>
  );
}
