/*
 * Sums up the keys for charging and cancelling, with a hint in between that depends on whose turn
 * it is.
 */
import { useTranslate } from "../../../language/useTranslate";
import { isMyTurn, turnLength } from "../session/situation";
import { useBattle } from "../session/useBattle";

/** The keys that matter now. */
export function KeyGuide() {
  const t = useTranslate();
  // False unless a battle is being played, and then the hint is left out.
  const length = useBattle(({ game }) => game?.status === "playing" && turnLength(game));
  const isMine = useBattle(isMyTurn);
  return (
    <p>
      {t("POWER 게이지 클릭: 목표점 · ")}
      {length && (isMine ? t(`${length}초 · `, `${length} s · `) : t("상대 턴: 각도·무기 미리 선택 · "))}
      <kbd>Space</kbd> {t("충전 / 떼면 발사 · 최대 파워 자동 발사 · ")}
      <kbd>Esc</kbd> {t("충전 취소")}
    </p>
  );
}
