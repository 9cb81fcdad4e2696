/*
 * Lets a seated player of a team battle switch sides while the battle is in its lobby. The select
 * keeps no copy of the choice: a change goes out through sendTankAction, and the value shown is
 * read from the battle state.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { sendTankAction } from "../session/actions";
import { findMe } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { OptionSelect } from "./OptionSelect";
import { isStarting } from "./room-options";

export function TeamPicker() {
  const core = useCore();
  const t = useTranslate();
  // Undefined hides the picker: there is no lobby, no teams or no seat. A seated player without a
  // team counts as 0.
  const team = useBattle((battle) => {
    const hasTeams = battle.game?.status === "lobby" && battle.game.gdd?.options.teams;
    const me = findMe(battle);
    return hasTeams && me ? (me.team ?? 0) : undefined;
  });
  const isFixed = useBattle((battle) => battle.isBusy || isStarting(battle));
  if (team === undefined) return null;
  return (
    <fieldset className="tank-lobby-group" disabled={isFixed}>
      <OptionSelect
        label={t("내 팀")}
        value={team === 0 ? 0 : 1}
        options={[
          [0, t("A 팀")],
          [1, t("B 팀")],
        ]}
        onChange={(chosen) => void sendTankAction(core, { type: "team", team: chosen })}
      />
    </fieldset>
  );
}
