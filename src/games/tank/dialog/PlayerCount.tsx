/*
 * Shows how many of the six places are taken, or that the opponent is the computer; without a game
 * it counts 0.
 */
import { useTranslate } from "../../../language/useTranslate";
import { isAgainstComputer } from "../session/situation";
import { useBattle } from "../session/useBattle";

export function PlayerCount() {
  const t = useTranslate();
  const count = useBattle(({ game }) => game?.players.length ?? 0);
  const isSolo = useBattle(isAgainstComputer);
  return (
    <p className="tank-lab-count">
      {isSolo ? t("컴퓨터와 1:1") : t(`${count} / 6 명`, `${count} / 6 players`)}
    </p>
  );
}
