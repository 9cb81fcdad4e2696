/*
 * Draws the result cards from searchState and, below them, either an error with a retry or the
 * button for more. Both call loadMoreResults, so a retry after a failed page asks for more in the
 * same way.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { MoreButton } from "../../ui/MoreButton";
import { SearchResultCard } from "./SearchResultCard";
import { searchState } from "./search";
import { loadMoreResults } from "./searching";

/** The conversations and messages that the search has found so far, and the way to more of them. */
export function FoundMessages() {
  const t = useTranslate();
  const core = useCore();
  const { results, activeResult, showsActive, nextCursor, loadingMore, error } = useFeatureState(
    searchState,
    (state) => state,
  );
  const loadMore = () => loadMoreResults(core);
  // A heading appears where the type differs from the result before: channel, channel, message
  // gives headings at 0 and 2, and index 0 has no predecessor, so it gets one too. This relies on
  // results of one type standing together. An error without results draws nothing here.
  return (
    <>
      {results.map((result, index) => (
        <SearchResultCard
          // biome-ignore lint/suspicious/noArrayIndexKey: pages only ever add results at the end
          key={index}
          result={result}
          index={index}
          isFirstOfType={results[index - 1]?.type !== result.type}
          isActive={showsActive && index === activeResult}
        />
      ))}
      {results.length > 0 && error ? (
        <Callout kind="danger" onRetry={loadMore}>
          {t(error)}
        </Callout>
      ) : (
        (nextCursor !== undefined || loadingMore) && (
          <MoreButton
            className="search-result-more"
            loading={loadingMore}
            label={t("메시지 더 보기")}
            onMore={loadMore}
          />
        )
      )}
    </>
  );
}
