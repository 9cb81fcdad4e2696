/*
 * Lays out the three texts of a fortune cookie result, the fortune as a paragraph and the task and
 * the food as a list of terms. Labels go through the translator, while the texts of the result are
 * shown as they come. `variant` ends up as a class name for the stylesheet and also sets the
 * icon's size, 17 for "full" and 15 otherwise.
 */
import "./FortuneCookieCard.css";
import type { FortuneCookieResult } from "../../contracts/mini-games";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { FortuneCookie } from "./FortuneCookie";

interface FortuneCookieCardProps {
  result: FortuneCookieResult;
  /** Compact in a message, large where it was just opened. */
  variant?: "message" | "full";
}

/** An opened fortune cookie. */
export function FortuneCookieCard({ result, variant = "message" }: FortuneCookieCardProps) {
  const t = useTranslate();
  return (
    <section className={`fortune-cookie-card ${variant}`} aria-label={t("포춘 쿠키 결과")}>
      <div className="fortune-cookie-card-brand">
        <Icon name="sparkles" size={variant === "full" ? 17 : 15} />
        {t("미니게임")}
      </div>
      <FortuneCookie />
      <p className="fortune-cookie-card-fortune">{result.fortune}</p>
      <dl>
        <div>
          <dt>{t("오늘 할 일")}</dt>
          <dd>{result.todayTask}</dd>
        </div>
        <div>
          <dt>{t("오늘의 메뉴")}</dt>
          <dd>{result.food}</dd>
        </div>
      </dl>
    </section>
  );
}
