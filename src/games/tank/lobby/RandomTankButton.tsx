/*
 * A toggle-style button for leaving the tank to chance. It calls chooseTank without a tank, where
 * the garage cards pass one, and isRandomChosen keeps it and the cards from looking chosen
 * together.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { useBattle } from "../session/useBattle";
import { chooseTank, isRandomChosen, mayChooseTank } from "./choose-tank";

export function RandomTankButton() {
  const core = useCore();
  const t = useTranslate();
  const isChosen = useBattle(isRandomChosen);
  const mayChoose = useBattle(mayChooseTank);
  return (
    <Button
      className="tank-lobby-random"
      icon="sparkles"
      aria-pressed={isChosen}
      disabled={!mayChoose}
      onClick={() => chooseTank(core)}
    >
      {t("랜덤 선택 · 슈퍼탱크 등장 확률 5%")}
    </Button>
  );
}
