/*
 * Describes the next shot: damage, number of shells, reach, armour and angles, all from
 * weaponStats for the tank shown and the ammunition that would be fired. The chosen item alters
 * the text: a teleport replaces it with a note that it does no damage, and a double changes the
 * count of shells.
 */
import type { TankBattleState } from "../../../contracts/tank-battle";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { weaponStats } from "../engine/tank-kinds";
import { displayTenths } from "../figures";
import { findMe, firedAmmo, shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";

/** How hard the next shot hits. */
export function WeaponDetails({ game }: { game: TankBattleState }) {
  const t = useTranslate();
  const language = useLanguage();
  const item = useBattle((battle) => battle.item);
  const tank = useBattle(shownTank);
  const ammo = useBattle(firedAmmo);
  const health = useBattle((battle) => findMe(battle)?.hp);
  // Games without gdd count as version 0 and so take the older branch for double shots.
  const version = game.gdd?.version ?? 0;
  // Health and snow go in as well, so the figures can change during a battle with the same weapon.
  // For a viewer without a tank, health is undefined.
  const { name, damage, pellets, radius, armor, minAngle, maxAngle, description } = weaponStats(
    tank,
    ammo,
    health,
    game.snow,
  );
  // Damage is converted for display in the same way as health, so that the two can be compared;
  // the radius is shown as it is.
  const [power, reach] = [displayTenths(damage), radius];
  const read = (text: string) => translateMessage(language, text);
  const shells = () => {
    // From version 6 on, a double is a second salvo after the first has landed, so the count is
    // not doubled: 3 pellets read as 3, then once more.
    if (item === "double" && version >= 6) {
      return t(`${pellets}발 착탄 후 한 번 더 발사`, `${pellets}, then once more after they land`);
    }
    // Before that, both salvos are counted as one: 3 pellets become 6.
    const count = item === "double" ? 2 * pellets : pellets;
    return t(`${count}발`, String(count));
  };
  return (
    <div className="tank-details" aria-live="polite">
      {item === "teleport" ? (
        <p>{t("이동탄 · 도착 지점으로 이동 · 공격 피해 없음")}</p>
      ) : (
        <>
          <p>
            <strong>{read(name)}</strong> · {t(`기본 위력 ${power}`, `Damage ${power}`)} ×{shells()}
          </p>
          <p>
            {t(
              `공격 반경 ${reach} · 방어 ${armor} · 사각 ${minAngle}–${maxAngle}°`,
              `Reach ${reach} · Armour ${armor} · Angles ${minAngle}–${maxAngle}°`,
            )}{" "}
            · {read(description)}
          </p>
        </>
      )}
    </div>
  );
}
