/*
 * Shows the token usage of the last 30 days: totals, a search by user, and a table that is turned
 * page by page. All data and the loading come from the usage prop; the card holds no state of its
 * own. Refreshing, searching and turning pages all go through the same load function, and the page
 * it last delivered stays on screen while the next is on its way.
 */
import "./UsageCard.css";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { localeOf } from "../../../lib/locale";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { useKeptFocus } from "../../../ui/useKeptFocus";
import { CardSearch } from "../../frame/CardSearch";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { UsageTotals } from "./UsageTotals";
import { type AiUsage, usagePageSize } from "./useAiUsage";

/** What the assistant is used for, by whom, and what that costs. */
export function UsageCard({ usage }: { usage: AiUsage }) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  // There is no page until the first answer. The search here is the text being typed, while
  // page.search is the one the shown rows were found with.
  const { page, isPending, search, setSearch, load } = usage;
  // The literal type true lets the shorthand isNumber mark each column of figures below without
  // widening to boolean.
  const isNumber = true as const;
  // A new search starts at offset 0, because an offset into the old results means nothing in the
  // new ones. The number found is left out while a request is pending, since it would still belong
  // to the previous search.
  return (
    <ConsoleCard
      title={t("최근 30일 토큰 사용량")}
      description={t("프롬프트나 대화 내용은 저장하지 않고 제공자가 보고한 토큰 수만 집계합니다.")}
      headerEnd={
        <ActionButton icon="refresh" small busy={isPending} busyLabel={t("조회 중…")} onClick={() => load(0)}>
          {t("새로고침")}
        </ActionButton>
      }
    >
      {!page && isPending && <p role="status">{t("사용량을 불러오는 중…")}</p>}
      {page && (
        <>
          <UsageTotals totals={page.report.totals} />
          <p>
            {t(
              "예상 비용은 공개 표준 요금 기준이며 캐시·배치 할인, 장문 입력, 도구 호출, 게이트웨이 가산금과 자체 호스팅 인프라 비용은 포함하지 않습니다.",
            )}
          </p>
          <CardSearch
            label={t("사용자 이름 또는 이메일 검색")}
            value={search}
            query={page.search}
            found={page.search && !isPending ? page.report.totalUsers : undefined}
            onChange={setSearch}
            onSearch={(query) => load(0, query)}
          />
          <ConsoleTable
            label={t("최근 30일 토큰 사용량")}
            columns={[
              t("사용자"),
              { label: t("요청"), isNumber },
              { label: t("호출"), isNumber },
              { label: t("입력"), isNumber },
              { label: t("출력"), isNumber },
              { label: t("캐시 입력"), isNumber },
              { label: t("전체 토큰"), isNumber },
              { label: t("실패"), isNumber },
            ]}
            empty={t("표시할 사용량이 없습니다.")}
          >
            {page.report.users.map((user) => (
              <tr key={user.accountId}>
                <td className="console-ai-user">
                  <strong>{user.displayName}</strong>
                  <small title={user.email}>{user.email}</small>
                </td>
                <td className="number">{user.requests.toLocaleString(locale)}</td>
                <td className="number">{user.providerCalls.toLocaleString(locale)}</td>
                <td className="number">{user.inputTokens.toLocaleString(locale)}</td>
                <td className="number">{user.outputTokens.toLocaleString(locale)}</td>
                <td className="number">{user.cachedInputTokens.toLocaleString(locale)}</td>
                <td className="number">{user.totalTokens.toLocaleString(locale)}</td>
                <td className="number">{user.failedCalls.toLocaleString(locale)}</td>
              </tr>
            ))}
          </ConsoleTable>
          <UsagePager
            offset={page.offset}
            shown={page.report.users.length}
            total={page.report.totalUsers}
            disabled={isPending}
            onTurn={load}
          />
        </>
      )}
    </ConsoleCard>
  );
}

interface UsagePagerProps {
  /**
   * Counts the rows before this page, so the first page has 0.
   */
  offset: number;
  /**
   * The rows actually on this page, which may be fewer than usagePageSize on the last one.
   */
  shown: number;
  /**
   * All users that match the search, not just those on this page.
   */
  total: number;
  disabled: boolean;
  /**
   * Takes the offset of the wanted page, not a page number.
   */
  onTurn: (offset: number) => void;
}

/**
 * With 120 users and pages of 50, offset 50 shows "51–100 / 120". Next asks for offset 100, where
 * 20 rows give "101–120 / 120" and Next is disabled because the last row reaches the total.
 * Without users it reads "0–0 / 0" and both buttons are disabled.
 */
function UsagePager({ offset, shown, total, disabled, onTurn }: UsagePagerProps) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  const last = Math.min(offset + shown, total);
  // Both buttons are disabled while a page loads, and a button that becomes disabled can lose the
  // keyboard focus.
  useKeptFocus(disabled);
  return (
    <div className="console-ai-pager">
      <Button
        small
        disabled={disabled || offset === 0}
        onClick={() => onTurn(Math.max(0, offset - usagePageSize))}
      >
        {t("이전")}
      </Button>
      <span>
        {total === 0 ? 0 : offset + 1}–{last} / {total.toLocaleString(locale)}
      </span>
      <Button small disabled={disabled || last >= total} onClick={() => onTurn(offset + usagePageSize)}>
        {t("다음")}
      </Button>
    </div>
  );
}
