import { useEffect } from "react";
import { HttpError } from "../../api/request";
import { searchWorkspaceFiles } from "../../api/search";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { useRemoteSearch } from "../../ui/useRemoteSearch";
import { FoundFileCard } from "./FoundFileCard";
import { mergeFoundFiles } from "./found-files";
import { searchState, tellCount } from "./search";

/** The files whose names or contents match. */
export function WorkspaceFileSearchResults() {
  const t = useTranslate();
  const core = useCore();
  const { query, tab, conversationId, author, after, results, deletedIds, renewals } = useFeatureState(
    searchState,
    (state) => state,
  );
  const filters = { conversationId, author: author.trim(), after };
  const { rows, loading, failure, reload, refresh } = useRemoteSearch(
    query,
    async (text, _cursor, signal) => {
      const found = await searchWorkspaceFiles(text, { ...filters, signal });
      // Among the results of all tabs the messages have told already.
      if (tab === "files") tellCount(core, found.results.length);
      return { rows: [found] };
    },
    { scope: JSON.stringify(filters) },
  );
  useEffect(() => {
    if (renewals > 0) refresh();
  }, [renewals, refresh]);
  const answer = rows?.[0];
  // What the answer brings comes before what is known, and would push that away under somebody's hand.
  const hits = answer?.results.filter(({ message }) => !deletedIds.includes(message.id)) ?? [];
  const files = answer || failure ? mergeFoundFiles(hits, results) : [];

  return (
    <>
      {loading && <Loading text={t("첨부파일 검색 중…")} shape="cards" />}
      {failure && (
        <Callout kind="danger" onRetry={reload}>
          {t(describeFailure(failure.error))}
        </Callout>
      )}
      {answer && files.length === 0 && (
        <EmptyState
          icon="file"
          title={t("일치하는 첨부파일이 없습니다.")}
          text={t("파일 이름과 PDF, 문서, 스프레드시트 등의 본문을 검색합니다.")}
        />
      )}
      {files.map((file) => (
        <FoundFileCard key={file.attachment.id} file={file} query={query} />
      ))}
      {answer?.truncated && (
        <p className="search-controls-note">
          {t("관련도가 높은 첨부파일 50개를 표시했습니다. 검색어나 필터를 좁혀 보세요.")}
        </p>
      )}
    </>
  );
}

function describeFailure(error: unknown): KnownText {
  return error instanceof HttpError && error.status === 429
    ? "파일 검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요."
    : "첨부파일 내용을 검색하지 못했습니다.";
}
