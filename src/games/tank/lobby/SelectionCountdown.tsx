import { useEffect } from "react";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { useBattle } from "../session/useBattle";
import { isStarting } from "./room-options";

/** How long everybody may still change tanks. */
export function SelectionCountdown() {
  const core = useCore();
  const t = useTranslate();
  const seconds = useBattle((battle) =>
    isStarting(battle)
      ? Math.max(0, Math.ceil(((battle.game?.gdd?.selectionUntil ?? 0) - battle.now) / 1000))
      : undefined,
  );
  const isShown = seconds !== undefined;
  const text =
    isShown && t(`최종 탱크 선택 · ${seconds}초 뒤 시작`, `Last choice of tanks · starts in ${seconds} s`);
  // biome-ignore lint/correctness/useExhaustiveDependencies: that it has begun is news, and no second of it
  useEffect(() => {
    if (text) core.speak(text);
  }, [core, isShown]);
  return (
    text && (
      <p className="tank-lobby-countdown" role="timer">
        {text}
      </p>
    )
  );
}
