/*
 * Two radio buttons that write the mode straight into the battle state without asking the server.
 * LobbyActions reads it from there, for the label of its button and for the create action.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** Against colleagues or the computer. */
export function ModePicker() {
  const core = useCore();
  const t = useTranslate();
  const chosen = useBattle(({ mode }) => mode);
  const isBusy = useBattle((battle) => battle.isBusy);
  // The constant type keeps each mode a literal, as the patch below needs, instead of widening it
  // to any string.
  const modes = [
    { mode: "pvp", name: t("동료와 대전 · 2~6명") },
    { mode: "solo", name: t("컴퓨터와 1:1 · 보통") },
  ] as const;
  return (
    <fieldset className="tank-lobby-group" disabled={isBusy}>
      <legend>{t("대전 방식")}</legend>
      {modes.map(({ mode, name }) => (
        <label key={mode} className="tank-lobby-check">
          <input
            type="radio"
            name="tank-mode"
            checked={mode === chosen}
            onChange={() => battleState.patch(core, { mode })}
          />
          {name}
        </label>
      ))}
    </fieldset>
  );
}
