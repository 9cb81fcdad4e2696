/*
 * Draws one tank as a button with its role, weapons, resistance and figures, taken from the same
 * tables that the engine plays by. A press hands the tank to chooseTank, and the card then shows
 * as chosen through the battle state, not through any state of its own. Texts from the tables are
 * translated with read, fixed labels with t.
 */
import type { CSSProperties } from "react";
import type { TankId } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { resistanceLabels, tankKinds, weaponStats } from "../engine/tank-kinds";
import { displayTenths } from "../figures";
import { shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { TankDrawing } from "../sprites/TankDrawing";
import { chooseTank, isRandomChosen, mayChooseTank } from "./choose-tank";

/**
 * The angles are asked for by ammunition, because the main and the second weapon of a tank can
 * have different limits.
 */
function describeAngles(tank: TankId, ammo: "basic" | "special"): string {
  const { minAngle, maxAngle } = weaponStats(tank, ammo);
  return `${minAngle}–${maxAngle}°`;
}

/** A tank to choose, with all that sets it apart. */
export function TankGarageCard({ tank }: { tank: TankId }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  // A tank can be shown while the choice is left to chance. The second test keeps its card from
  // looking chosen then, since the random button is the one pressed.
  const isChosen = useBattle((battle) => shownTank(battle) === tank && !isRandomChosen(battle));
  const mayChoose = useBattle(mayChooseTank);
  const kind = tankKinds[tank];
  const { primary, secondary, resistance } = kind;
  // Short form for texts out of the tables, bound to the current language.
  const read = (text: string) => translateMessage(language, text);
  // The resistance is optional; without one the card says so in words and does not leave the line
  // empty.
  const defence = resistance ? read(resistanceLabels[resistance]) : t("없음");
  // The tables hold damage and health in tenths of what people read: a value of 12.5 appears as
  // 125. Armour and movement are shown as they stand.
  const [damage, health] = [displayTenths(primary.damage), displayTenths(kind.hp)];
  return (
    <button
      type="button"
      className={`tank-card${isChosen ? " selected" : ""}`}
      style={{ "--tank-color": kind.color } as CSSProperties}
      aria-pressed={isChosen}
      disabled={!mayChoose}
      onClick={() => chooseTank(core, tank)}
    >
      <span className="tank-card-role">
        {read(kind.role)} · {read(kind.nickname)}
      </span>
      <svg viewBox="-62 -66 124 96" aria-hidden="true">
        <ellipse cy="18" rx="54" ry="8" fill={kind.color} opacity="0.45" />
        <g transform="scale(1.4)">
          <TankDrawing kind={tank} />
        </g>
      </svg>
      <strong>{read(kind.name)}</strong>
      <span className="tank-card-lines">
        <span>
          {t("주무기")}: {read(primary.name)}
        </span>
        <span>
          {t("보조무기")}: {read(secondary.name)}
        </span>
        <span>
          {t("내성")}: {defence}
          {kind.hover && ` · ${t("호버")}`}
        </span>
        <span>
          {t(
            `사각: 주 ${describeAngles(tank, "basic")} / 보조 ${describeAngles(tank, "special")}`,
            `Angles: ${describeAngles(tank, "basic")} / ${describeAngles(tank, "special")}`,
          )}
        </span>
      </span>
      <span className="tank-card-figures">
        <span>{t(`체력 ${health} · 방어 ${kind.armor}`, `Health ${health} · Armour ${kind.armor}`)}</span>
        <span>{t(`이동 ${kind.move}`, `Move ${kind.move}`)}</span>
        <span>{t(`공격 ${damage}×${primary.pellets}`, `Attack ${damage}×${primary.pellets}`)}</span>
      </span>
    </button>
  );
}
