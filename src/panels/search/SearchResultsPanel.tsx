import "./SearchResultsPanel.css";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { SidePanel } from "../../ui/SidePanel";
import { FoundMessages } from "./FoundMessages";
import { closeSearch, isSearchable, searchState } from "./search";
import { WorkspaceFileSearchResults } from "./WorkspaceFileSearchResults";
import { WorkspaceSearchControls } from "./WorkspaceSearchControls";

/** What the search has found, beside the conversation. */
export function SearchResultsPanel() {
  const t = useTranslate();
  const core = useCore();
  const { query, tab, author, after, searching } = useFeatureState(searchState, (state) => state);
  const searchable = isSearchable({ query });
  const shows = (id: string) => tab === id || tab === "all";
  const otherTabs = core.features.flatMap(({ searchTabs = [] }) => searchTabs);

  return (
    <SidePanel
      id="search-results-panel"
      className="info-panel search-results-panel"
      title={t("검색 결과")}
      subtitle={query.trim() || t("검색어를 입력해 주세요.")}
      closeLabel={t("검색 결과 닫기")}
      onClose={() => closeSearch(core)}
    >
      <WorkspaceSearchControls />
      <div className="search-result-list" aria-busy={searching}>
        {shows("messages") && <FoundMessages />}
        {searchable &&
          otherTabs
            .filter(({ id }) => shows(id))
            .map(({ id, label, Results }) => (
              <section key={id} className="search-kind">
                {tab === "all" && <h3 className="search-results-heading">{t(label)}</h3>}
                <Results query={query} author={author} after={after} />
              </section>
            ))}
        {searchable && shows("files") && (
          <section className="search-kind">
            {tab === "all" && <h3 className="search-results-heading">{t("파일")}</h3>}
            <WorkspaceFileSearchResults />
          </section>
        )}
      </div>
    </SidePanel>
  );
}
