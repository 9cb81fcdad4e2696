import { useTranslate } from "../../../language/useTranslate";
import { useBattle } from "../session/useBattle";
import { isStarting } from "./room-options";

/** How long everybody may still change tanks. */
export function SelectionCountdown() {
  const t = useTranslate();
  const seconds = useBattle((battle) =>
    isStarting(battle)
      ? Math.max(0, Math.ceil(((battle.game?.gdd?.selectionUntil ?? 0) - battle.now) / 1000))
      : undefined,
  );
  if (seconds === undefined) return null;
  return (
    <p className="tank-lobby-countdown" role="status">
      {t(`최종 탱크 선택 · ${seconds}초 뒤 시작`, `Last choice of tanks · starts in ${seconds} s`)}
    </p>
  );
}
