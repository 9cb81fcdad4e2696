/*
 * Offers four ready-made greetings, each of which is sent as a ping action at a click. The whole
 * set is disabled while the battle is busy or when the viewer has no tank in it; whose turn it is
 * plays no part here.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { sendTankAction } from "../session/actions";
import { findMe } from "../session/situation";
import { useBattle } from "../session/useBattle";

/** Words that show above the own tank. */
export function Greetings() {
  const core = useCore();
  const t = useTranslate();
  const isSilent = useBattle((battle) => battle.isBusy || findMe(battle) === undefined);
  // Pairs of the word that is sent and the text that is shown. Only the text is translated. The
  // const assertion keeps the first words as literal types, which a plain array would widen to
  // string.
  const greetings = [
    ["ready", t("준비됐어요")],
    ["nice", t("좋은 한 발!")],
    ["sorry", t("미안해요")],
    ["help", t("도와주세요")],
  ] as const;
  return (
    <fieldset className="tank-greetings" disabled={isSilent} aria-label={t("간단한 인사")}>
      {greetings.map(([ping, text]) => (
        <Button
          key={ping}
          small
          kind="quiet"
          onClick={() => void sendTankAction(core, { type: "ping", ping })}
        >
          {text}
        </Button>
      ))}
    </fieldset>
  );
}
