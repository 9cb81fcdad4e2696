/*
 * Shows the wind as an arrow, a direction, a strength and its effect on shells. The sign of `wind`
 * picks one of three sides, which selects both the path in `arrows` and the texts.
 */
import { useTranslate } from "../../../language/useTranslate";
import "./WindBanner.css";

const arrows = {
  calm: "M18 10H82M18 20H82",
  left: "M92 15H10M24 5L10 15L24 25",
  right: "M8 15H90M76 5L90 15L76 25",
};

/** Where the turn's wind blows, and how strongly. */
export function WindBanner({ wind }: { wind: number }) {
  const t = useTranslate();
  const strength = Math.abs(wind);
  // Negative blows left: -3 gives "left" with strength 3. Exactly 0 is calm, whose arrow is two
  // plain lines and whose spoken label differs from its visible title.
  const side = wind === 0 ? "calm" : wind < 0 ? "left" : "right";
  const texts = {
    calm: { label: t("없음"), title: t("무풍"), effect: t("바람의 영향 없음") },
    left: { label: t("왼쪽으로"), title: t("왼쪽으로"), effect: t("포탄이 왼쪽으로 밀립니다") },
    right: { label: t("오른쪽으로"), title: t("오른쪽으로"), effect: t("포탄이 오른쪽으로 밀립니다") },
  }[side];
  return (
    <div
      className="tank-wind-banner"
      role="status"
      aria-label={t(`바람 ${texts.label} · 세기 ${strength}`, `Wind: ${texts.label} · strength ${strength}`)}
    >
      <svg viewBox="0 0 100 30" aria-hidden="true">
        <path d={arrows[side]} />
      </svg>
      <strong>
        {texts.title} <b>{strength}</b>
      </strong>
      <small>
        {texts.effect} · {t("현재 턴 고정 · 다음 턴 갱신")}
      </small>
    </div>
  );
}
