/*
 * Draws the suspense before a fortune is shown: a slip, two halves and three loose pieces above a
 * caption. Each half holds a cookie of its own, so the two can be styled apart. Screen readers get
 * the label alone.
 */
import "./FortuneBreakStage.css";
import { useTranslate } from "../../../language/useTranslate";
import { FortuneCookie } from "../../results/FortuneCookie";
import { StageCaption } from "./StageCaption";

/** A cookie that breaks and lets its slip go. */
export function FortuneBreakStage() {
  const t = useTranslate();
  return (
    <div className="mini-game-stage" role="status" aria-label={t("포춘 쿠키를 여는 중")}>
      <div className="mini-game-break" aria-hidden="true">
        <span className="mini-game-break-slip" />
        <span className="mini-game-break-half">
          <FortuneCookie />
        </span>
        <span className="mini-game-break-half right">
          <FortuneCookie />
        </span>
        <i />
        <i />
        <i />
      </div>
      <StageCaption text={t("쿠키 속 메시지를 꺼내고 있습니다")} />
    </div>
  );
}
