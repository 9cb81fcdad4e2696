/*
 * Shows the rules of the next battle and sends each change on by itself through changeOptions. The
 * values come from shownOptions, so the fields follow the state and keep no copy of their own. One
 * fieldset disables them all together when the person may not change them; the others in the lobby
 * can still read them.
 */
import { TankMapId, type TankRoomOptions } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { tankMaps } from "../engine/tank-maps";
import { canCreate } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { OptionSelect } from "./OptionSelect";
import { changeOptions, isStarting, shownOptions } from "./room-options";

/** Where and by which rules the next battle is fought; only the host sets them once there is a lobby. */
export function RoomOptions() {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const options = useBattle(shownOptions);
  // While a battle can still be created, only being busy locks the fields. Later they are open to
  // the host alone, and for the host too they close once the countdown to the start has begun.
  const isFixed = useBattle((battle) => {
    const isHost = battle.game?.hostId === battle.accountId;
    return battle.isBusy || (!canCreate(battle) && (!isHost || isStarting(battle)));
  });
  // This return has to stay below all the hooks, which must run in the same order at every render.
  if (!options) return null;
  // Takes only the options that differ, such as a new map, so each field needs to know nothing of
  // the rest.
  const change = (changes: Partial<TankRoomOptions>) => changeOptions(core, changes);
  // The first entry of each pair is both the option's key and the React key. The constant type
  // lets it index the options as a yes or no value.
  const checks = [
    ["teams", t("팀전 · 1:1 / 2:2 / 3:3")],
    ["homingFriends", t("유도탄 아군 잠금")],
    ["homingCorpses", t("유도탄 탈락 탱크 잠금")],
  ] as const;
  return (
    <fieldset className="tank-lobby-group" disabled={isFixed}>
      <legend>{t("전장 설정")}</legend>
      <OptionSelect
        label={t("맵")}
        name={t("대전 맵")}
        value={options.map}
        options={TankMapId.options.map((map) => {
          // Names and descriptions are data from the map table, so they go through
          // translateMessage with the language and not through t.
          const { name, description } = tankMaps[map];
          return [map, `${translateMessage(language, name)} · ${translateMessage(language, description)}`];
        })}
        onChange={(map) => change({ map })}
      />
      <OptionSelect
        label={t("규칙")}
        name={t("대전 규칙")}
        value={options.mode}
        options={[
          ["normal", t("일반전 · 모든 아이템")],
          ["firepower", t("화력전 · 공격 아이템")],
          ["practice", t("연습전 · 궤적 표시")],
        ]}
        onChange={(mode) => change({ mode })}
      />
      <OptionSelect
        label={t("턴 제한")}
        value={options.turnSeconds}
        options={([15, 20, 30] as const).map((seconds) => [seconds, t(`${seconds}초`, `${seconds} seconds`)])}
        onChange={(turnSeconds) => change({ turnSeconds })}
      />
      <OptionSelect
        label={t("아군 피해")}
        value={options.friendlyFire}
        options={([100, 25] as const).map((percent) => [percent, `${percent}%`])}
        onChange={(friendlyFire) => change({ friendlyFire })}
      />
      {checks.map(([option, label]) => (
        <label key={option} className="tank-lobby-check">
          <input
            type="checkbox"
            checked={options[option]}
            onChange={(event) => change({ [option]: event.target.checked })}
          />
          {label}
        </label>
      ))}
    </fieldset>
  );
}
