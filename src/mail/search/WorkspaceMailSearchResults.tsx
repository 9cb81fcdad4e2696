/*
 * Searches mail for the query and shows the hits as a list that grows page by page.
 * useRemoteSearch holds the rows, the cursor and the loading state, and calls the function given
 * here for each page; this component turns that state into cards, a loading sign, an error, an
 * empty state or a button for more.
 */
import "./WorkspaceMailSearchResults.css";
import { searchMail } from "../../api/mail-search";
import { useTranslate } from "../../language/useTranslate";
import { uniqueBy } from "../../lib/unique-by";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";
import { MoreButton } from "../../ui/MoreButton";
import { useRemoteSearch } from "../../ui/useRemoteSearch";
import { FoundMail } from "./FoundMail";

interface WorkspaceMailSearchResultsProps {
  query: string;
  author: string;
  after: Date | undefined;
}

/** The person's own mails in which the search has found its words. */
export function WorkspaceMailSearchResults({ query, author, after }: WorkspaceMailSearchResultsProps) {
  const t = useTranslate();
  // An author made of spaces only becomes undefined and so counts as no filter. JSON.stringify
  // drops undefined keys, so without author and date the scope below is "{}".
  const filters = { author: author.trim() || undefined, after };
  const { rows, nextCursor, loading, failure, hasMoreFailed, loadMore, reload } = useRemoteSearch(
    query,
    async (q, cursor, signal) => {
      // Renames results to rows, the shape that is returned to the hook. This nextCursor belongs
      // to one answer and shadows the outer one.
      const { results, nextCursor } = await searchMail({ q, ...filters, cursor }, signal);
      return { rows: results, nextCursor };
    },
    { scope: JSON.stringify(filters) },
  );
  // A failure of either kind hides the empty state and the button for more, which leaves the
  // callout's reload as the way on.
  const hasFailed = failure !== undefined || hasMoreFailed;
  // The ids serve as React keys below, so a mail that comes in two pages must appear once.
  const mails = uniqueBy(rows, ({ id }) => id);

  return (
    <div className="mail-search-results" aria-busy={loading !== undefined}>
      <p className="mail-search-scope">
        <Icon name="lock" size={14} />
        {t("내 메일만 검색 · 최근 365일 · 스팸·휴지통 제외")}
      </p>
      {mails.map((mail) => (
        <FoundMail key={mail.id} mail={mail} query={query} />
      ))}
      {loading === "first" && <Loading text={t("메일 검색 중…")} shape="cards" />}
      {hasFailed && (
        <Callout kind="danger" onRetry={reload}>
          {t("메일을 검색하지 못했습니다.")}
        </Callout>
      )}
      {rows?.length === 0 && !hasFailed && (
        <EmptyState
          icon="mail"
          title={t("일치하는 메일이 없습니다.")}
          text={t("저장된 메일의 제목·발신자·본문을 검색합니다.")}
        />
      )}
      {nextCursor !== undefined && !hasFailed && (
        <MoreButton
          loading={loading === "more"}
          label={t("메일 결과 더 보기")}
          busyLabel={t("메일 검색 중…")}
          onMore={loadMore}
        />
      )}
    </div>
  );
}
