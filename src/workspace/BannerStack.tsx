import "./BannerStack.css";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";

/** What concerns the person outside of all conversations, a line each above everything else. */
export function BannerStack() {
  const t = useTranslate();
  return (
    <section className="banner-stack" aria-label={t("서비스 알림")}>
      <Place name="banner" />
    </section>
  );
}
