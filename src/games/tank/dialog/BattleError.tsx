/*
 * Shows the battle's current failure with a button that fetches the battle again, and nothing
 * while there is no failure.
 */
import { useCore } from "../../../core/context";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { refreshTankBattle } from "../session/actions";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** What the server has refused, or that it could not be reached. */
export function BattleError() {
  const core = useCore();
  const t = useTranslate();
  // The message is translated as it is drawn, so one that is already showing follows a change of
  // language.
  const language = useLanguage();
  const failure = useBattle((battle) => battle.failure);
  if (!failure) return null;
  const reconnect = () => {
    // Clearing the failure first takes the message away at once, without waiting for the refresh
    // to come back.
    battleState.patch(core, { failure: undefined });
    void refreshTankBattle(core);
  };
  return (
    <Callout
      kind="danger"
      className="tank-lab-error"
      action={
        <Button small kind="quiet" onClick={reconnect}>
          {t("다시 연결")}
        </Button>
      }
    >
      {translateMessage(language, failure.text)}
    </Callout>
  );
}
