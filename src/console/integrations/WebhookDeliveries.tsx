/*
 * Lists what became of a webhook's deliveries, one line each with time, state, HTTP status and
 * error, where parts without a value are dropped before joining.
 */
import type { WebhookDelivery } from "../../contracts/console/webhooks";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";

const states: Record<WebhookDelivery["status"], KnownText> = {
  pending: "대기 중",
  delivered: "전달됨",
  failed: "실패",
  dead_letter: "재시도 종료",
  cancelled: "취소됨",
};

/**
 * Counted from the start of the list in the order given; nothing is sorted here, so the caller's
 * order decides which 20 are seen.
 */
const mostShown = 20;

/** What became of the latest messages that a webhook passed on. */
export function WebhookDeliveries({ deliveries }: { deliveries: readonly WebhookDelivery[] }) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  // One pairing of state and code gets a readable text. Any other error is shown just as it came.
  const explain = ({ status, error }: WebhookDelivery) =>
    status === "cancelled" && error === "DISABLED_BY_ADMIN" ? t("관리자가 아웃고잉 웹훅을 중지함") : error;
  return (
    <ul>
      {deliveries.length === 0 && <li>{t("전달 이력 없음")}</li>}
      {deliveries.slice(0, mostShown).map((delivery) => (
        <li key={delivery.id}>
          {[
            new Date(delivery.createdAt).toLocaleString(locale),
            t(states[delivery.status]),
            delivery.responseStatus && `HTTP ${delivery.responseStatus}`,
            explain(delivery),
          ]
            .filter(Boolean)
            .join(" · ")}
        </li>
      ))}
    </ul>
  );
}
