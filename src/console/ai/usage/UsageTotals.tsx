/*
 * Lays out the totals of a usage report as a row of figures, with the estimated cost among them.
 * The cost covers priced tokens only, and a note beneath it says how many tokens have no price.
 */
import type { AiUsageTotals } from "../../../contracts/console/ai";
import { countOf } from "../../../language/count-of";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { formatMicroDollars } from "./format-micro-dollars";

export function UsageTotals({ totals }: { totals: AiUsageTotals }) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  // The amount is shown only if some tokens were priced. Otherwise a 0 would read as free of
  // charge, so the figure says that no estimate is possible.
  const { microusd, pricedTokens, unpricedTokens } = totals.costEstimate;
  // Goes into the Korean wording; the English one gets its number and plural from countOf.
  const unpriced = unpricedTokens.toLocaleString(locale);
  return (
    <ConsoleFigures
      figures={[
        [t("사용자 요청"), totals.requests.toLocaleString(locale)],
        [t("제공자 호출"), totals.providerCalls.toLocaleString(locale)],
        [t("입력 토큰"), totals.inputTokens.toLocaleString(locale)],
        [t("출력 토큰"), totals.outputTokens.toLocaleString(locale)],
        [t("캐시 입력"), totals.cachedInputTokens.toLocaleString(locale)],
        [t("전체 토큰"), totals.totalTokens.toLocaleString(locale)],
        [
          t("예상 표준 비용"),
          <>
            {pricedTokens > 0 ? formatMicroDollars(microusd) : t("산정 불가")}
            <small>
              {unpricedTokens > 0
                ? t(`${unpriced} 토큰 미산정`, `${countOf(unpricedTokens, "token")} unpriced`)
                : t("공개 표준 API 요금 기준")}
            </small>
          </>,
        ],
        [t("실패 호출"), totals.failedCalls.toLocaleString(locale)],
      ]}
    />
  );
}
