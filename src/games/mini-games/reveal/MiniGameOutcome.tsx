import "./MiniGameOutcome.css";
import type { MiniGameResult } from "../../../contracts/mini-games";
import { useTranslate } from "../../../language/useTranslate";
import { LiveRegion } from "../../../ui/LiveRegion";
import { MiniGameReveal } from "./MiniGameReveal";

interface MiniGameOutcomeProps {
  /** The game's. */
  title: string;
  result: MiniGameResult;
  isRevealing: boolean;
}

/** What a game came to, after a moment of suspense. */
export function MiniGameOutcome({ title, result, isRevealing }: MiniGameOutcomeProps) {
  const t = useTranslate();
  const isFortune = result.kind === "fortune_cookie";
  return (
    <>
      <LiveRegion
        text={
          isRevealing
            ? t(`${title} 결과를 섞는 중`, `Shuffling the result of ${title}`)
            : t(`${title} 결과 공개 완료`, `The result of ${title} is shown`)
        }
      />
      <div className="mini-game-outcome-heading">
        {!isFortune && <h3>{isRevealing ? title : t(`${title} 결과`, `${title} result`)}</h3>}
        <p>
          {isRevealing
            ? t("결과를 공개하기 전에 마지막으로 섞고 있습니다.")
            : isFortune
              ? t("포춘 쿠키 메시지가 대화창에 공유되었습니다.")
              : t("결과가 대화창에 공유되었습니다. 10초 후 닫힙니다.")}
        </p>
      </div>
      <MiniGameReveal result={result} isRevealing={isRevealing} />
    </>
  );
}
