import "./SearchResultsPanel.css";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { SearchResult } from "../../contracts/search";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { MoreButton } from "../../ui/MoreButton";
import { SidePanel } from "../../ui/SidePanel";
import { FileSummaryToggle } from "../info/FileSummaryToggle";
import { closeSearch } from "./open-results";
import { SearchResultCard } from "./SearchResultCard";
import { useWorkspaceSearch } from "./useWorkspaceSearch";
import WorkspaceFileSearchResults from "./WorkspaceFileSearchResults";
import WorkspaceSearchControls from "./WorkspaceSearchControls";
import { isSearchable, type SearchState, type WorkspaceSearch } from "./workspace-search";

interface SearchResultsPanelProps {
  search: WorkspaceSearch;
  workspaceData: Pick<Bootstrap, "channels" | "directMessages">;
  onOpenResult: (result: SearchResult) => void;
}

/** What the search has found, beside the conversation. */
export function SearchResultsPanel({ search, workspaceData, onOpenResult }: SearchResultsPanelProps) {
  const t = useTranslate();
  const core = useCore();
  const MailResults = core.features.find(({ mailSearch }) => mailSearch)?.mailSearch;
  const state = useWorkspaceSearch(search, (whole) => whole);
  const { query, tab, results, author, after, showFileSummaries } = state;
  const searchable = isSearchable(state);
  const shows = (part: SearchState["tab"]) => tab === part || tab === "all";

  return (
    <SidePanel
      id="search-results-panel"
      className="info-panel search-results-panel"
      title={t("검색 결과")}
      subtitle={query.trim() || t("검색어를 입력해 주세요.")}
      closeLabel={t("검색 결과 닫기")}
      onClose={() => closeSearch(core)}
    >
      <WorkspaceSearchControls
        search={search}
        state={state}
        workspaceData={workspaceData}
        hasMail={MailResults !== undefined}
      >
        {searchable && tab !== "mail" && (
          <FileSummaryToggle checked={showFileSummaries} onChange={search.setShowFileSummaries} />
        )}
      </WorkspaceSearchControls>

      <div className="search-result-list" aria-busy={state.searching}>
        {shows("messages") &&
          results.map((result, index) => (
            <SearchResultCard
              // biome-ignore lint/suspicious/noArrayIndexKey: pages only ever add results at the end
              key={index}
              result={result}
              index={index}
              isFirstOfType={results[index - 1]?.type !== result.type}
              isActive={index === state.activeResult}
              query={query}
              showSummaries={showFileSummaries}
              onPoint={search.setActiveResult}
              onOpen={onOpenResult}
            />
          ))}
        {shows("messages") && (state.nextCursor !== undefined || state.loadingMore) && (
          <MoreButton
            className="search-result-more"
            loading={state.loadingMore}
            label={t("메시지 더 보기")}
            onMore={search.loadMore}
          />
        )}
        {MailResults && shows("mail") && searchable && (
          <>
            {tab === "all" && <h3 className="search-results-heading">{t("메일")}</h3>}
            <MailResults query={query} author={author} after={after} />
          </>
        )}
        {shows("files") && searchable && (
          <>
            {tab === "all" && <h3 className="search-results-heading">{t("파일")}</h3>}
            <WorkspaceFileSearchResults
              query={query}
              conversationId={state.conversationId}
              author={author}
              after={after}
              messageResults={results}
              showSummaries={showFileSummaries}
              onOpen={onOpenResult}
            />
          </>
        )}
      </div>
    </SidePanel>
  );
}
