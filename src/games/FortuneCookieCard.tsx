/*
 * Draws the fortune, the task for the day and the dish of a result that has already been parsed,
 * under a cookie picture that is hidden from screen readers. The variant goes into the class name,
 * where the styles can use it, and also picks the icon size: 17 when full, 15 in a message.
 */
import "./FortuneCookieCard.css";
import type { FortuneCookieResult } from "../contracts/mini-games";
import { useTranslate } from "../language/useTranslate";
import { Icon } from "../ui/Icon";

interface FortuneCookieCardProps {
  result: FortuneCookieResult;
  /** Compact in a message, large where it was just opened. */
  variant?: "message" | "full";
}

/** An opened fortune cookie. */
export function FortuneCookieCard({ result, variant = "message" }: FortuneCookieCardProps) {
  // Only the fixed labels are translated; the three texts of the result are shown just as they
  // came.
  const t = useTranslate();
  return (
    <section className={`fortune-cookie-card ${variant}`} aria-label={t("포춘 쿠키 결과")}>
      <div className="fortune-cookie-card-brand">
        <Icon name="sparkles" size={variant === "full" ? 17 : 15} />
        {t("미니게임")}
      </div>
      <svg className="fortune-cookie-card-cookie" viewBox="0 0 64 40" aria-hidden="true">
        <path className="fortune-cookie-card-slip" d="M25 17 57 8l3 9-32 9z" />
        <path
          className="fortune-cookie-card-shell"
          d="M5 24C4 11 16 3 29 5c11 2 18 10 17 21-1 6-6 10-10 9-4 0-5-5-8-8-2 4-5 9-11 9-6 1-11-5-12-12z"
        />
        <path className="fortune-cookie-card-fold" d="M28 27c-2-7-6-11-12-13" />
      </svg>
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
