/*
 * Lists the changes that match a search, a page at a time. The query and the filter determine
 * `found` anew at each render, and `limit` cuts from it the rows that are drawn. Changing either
 * search condition must also reset `limit`.
 */
import { useState } from "react";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { CheckRow } from "../../ui/CheckRow";
import { EmptyState } from "../../ui/EmptyState";
import { MoreButton } from "../../ui/MoreButton";
import { SearchField } from "../../ui/SearchField";
import { history, readInEnglish, searchChanges } from "./changes";

/**
 * Rows per page: 120 matches show 50, then 100, then all, and the button for more goes away.
 */
const step = 50;

/** Every change behind this client, to be searched. */
export function ChangeHistory() {
  const t = useTranslate();
  const language = useLanguage();
  const [query, setQuery] = useState("");
  const [onlyFixes, setOnlyFixes] = useState(false);
  const [limit, setLimit] = useState(step);
  const found = searchChanges(history.commits, query, onlyFixes);
  return (
    <>
      <SearchField
        label={t("변경 이력 검색")}
        placeholder={t("변경 내용·날짜·커밋 번호 검색")}
        value={query}
        onChange={(text) => {
          // Without the reset, a new search would keep the length to which the previous list had
          // been opened.
          setQuery(text);
          setLimit(step);
        }}
        found={found.length}
      />
      <CheckRow
        title={t("버그 수정만 보기")}
        checked={onlyFixes}
        onToggle={() => {
          setOnlyFixes(!onlyFixes);
          setLimit(step);
        }}
      />
      {found.length === 0 && <EmptyState icon="search" title={t("검색 결과가 없습니다.")} />}
      <ul className="core-history">
        {found.slice(0, limit).map((change) => {
          const { id, date } = change;
          // Translation comes after the search, which therefore matches the stored title and body
          // in either language. In English the body loses its first line, so a body of one line
          // leaves nothing to unfold.
          const { title, body } = language === "en" ? readInEnglish(change) : change;
          return (
            <li key={id}>
              {body ? (
                <details>
                  <summary>{title}</summary>
                  <pre>{body}</pre>
                </details>
              ) : (
                <strong>{title}</strong>
              )}
              <p className="core-history-meta">
                <time dateTime={date}>{date}</time> · <code>{id.slice(0, 7)}</code>
              </p>
            </li>
          );
        })}
      </ul>
      {found.length > limit && (
        <MoreButton className="core-history-more" loading={false} onMore={() => setLimit(limit + step)} />
      )}
      {!history.complete && (
        <p className="core-history-meta">{t("이 빌드에는 변경 이력의 일부만 들어 있습니다.")}</p>
      )}
    </>
  );
}
