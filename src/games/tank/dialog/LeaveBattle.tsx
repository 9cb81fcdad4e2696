/*
 * Offers a way out of the battle in two steps, a button and then a question with its own
 * confirmation. Which of the two is drawn depends on isLeaving in the shared battle state, not on
 * state of this component, so that Escape in the key listener can take the question back.
 */
import { useCore } from "../../../core/context";
import { useDialogClose } from "../../../core/navigation/DialogLayer";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { sendTankAction } from "../session/actions";
import { canCreate, findMe } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** Gives the battle up, after a question. */
export function LeaveBattle() {
  const core = useCore();
  const t = useTranslate();
  const close = useDialogClose();
  const isAsking = useBattle((battle) => battle.isLeaving);
  const isBusy = useBattle((battle) => battle.isBusy);
  // Those who only watch have nothing to give up, nor has a player who could already create a new
  // battle.
  const takesPart = useBattle((battle) => findMe(battle) !== undefined && !canCreate(battle));
  if (!takesPart) return null;
  const ask = (isLeaving: boolean) => battleState.patch(core, { isLeaving });
  if (!isAsking) {
    return (
      <Button small kind="quiet" className="tank-lab-leave" onClick={() => ask(true)}>
        {t("대전 나가기")}
      </Button>
    );
  }
  const leave = async () => {
    // The dialog closes only when the server has accepted; after a refusal it stays open.
    if (await sendTankAction(core, { type: "leave" })) close();
  };
  const question = t("대전에서 나갈까요? 진행 중이면 탈락합니다.");
  return (
    <fieldset className="tank-lab-leave" aria-label={question}>
      <p>{question}</p>
      <Button small onClick={() => ask(false)}>
        {t("취소")}
      </Button>
      <Button small kind="danger" disabled={isBusy} onClick={() => void leave()}>
        {t("나가기 확인")}
      </Button>
    </fieldset>
  );
}
