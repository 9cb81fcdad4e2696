/*
 * Writes one line of help that changes with the situation: how to mark a target or how far the
 * charge is from it, then the length of the turn or a hint to choose ahead, then the keys. Once a
 * target is marked, a button appears that takes it away again.
 */
import type { TankBattleState } from "../../../contracts/tank-battle";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { isCharging, tankControls } from "../controls/controls";
import { isMyTurn, turnLength } from "../session/situation";
import { battleState } from "../session/tank-battle";
import { useBattle } from "../session/useBattle";

/** The keys that matter now. */
export function KeyGuide({ game }: { game: TankBattleState }) {
  const core = useCore();
  const t = useTranslate();
  // Undefined means that no target is marked. A target of 0 is a real one, hence the comparisons
  // with undefined below and no test for truth.
  const target = useBattle((battle) => battle.powerTarget);
  const isMine = useBattle(isMyTurn);
  // This is the running charge from tankControls, not the power set in the battle session.
  const power = useFeatureState(tankControls, (controls) => controls.power);
  // The target cannot be cleared in the middle of a charge that is being measured against it.
  const charging = useFeatureState(tankControls, isCharging);
  const length = turnLength(game);
  return (
    <p className="tank-key-guide">
      <span>
        {target === undefined
          ? t("POWER 게이지 클릭: 목표점 · ")
          : t(`목표 ${target}% · 현재 ${power}% · `, `Target ${target}% · now ${power}% · `)}
        {isMine ? t(`${length}초 · `, `${length} s · `) : t("상대 턴: 각도·무기 미리 선택 · ")}
        <kbd>Space</kbd> {t("충전 / 떼면 발사 · 최대 파워 자동 발사 · ")}
        <kbd>Esc</kbd> {t("충전 취소")}
      </span>
      {target !== undefined && (
        <Button
          small
          kind="quiet"
          disabled={charging}
          onClick={() => battleState.patch(core, { powerTarget: undefined })}
        >
          {t("목표 지우기")}
        </Button>
      )}
    </p>
  );
}
