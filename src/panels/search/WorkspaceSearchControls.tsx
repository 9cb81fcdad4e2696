import "./WorkspaceSearchControls.css";
import { useState } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { useNarrowScreen } from "../../lib/screen";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { Tabs } from "../../ui/Tabs";
import { FileSummaryToggle } from "../file-summaries/FileSummaryToggle";
import { SearchFilters } from "./SearchFilters";
import { changeSearch, isFiltered, isSearchable, ownTabs, type SearchState, searchState } from "./search";
import { renewSearch } from "./searching";

/** Tabs and filters of the search, and what there is to say in place of messages. */
export function WorkspaceSearchControls() {
  const t = useTranslate();
  const core = useCore();
  const state = useFeatureState(searchState, (whole) => whole);
  const isNarrow = useNarrowScreen();
  const [areInUse, setInUse] = useState(false);
  if (isFiltered(state) && !areInUse) setInUse(true);
  // Phones have no button for the filters, and a search that is narrowed in secret seems to find too little. Whoever takes one
  // of them back may be about to set another.
  const showsFilters = state.filtersOpen || (isNarrow && areInUse);
  const otherTabs = core.features.flatMap(({ searchTabs = [] }) => searchTabs);
  const hasMail = otherTabs.some(({ id }) => id === "mail");

  return (
    <div className="search-controls">
      <Tabs
        label={t("검색 결과 종류")}
        tabs={[
          { id: "all", label: t("전체") },
          { id: "messages", label: t("메시지"), count: countResults(state) },
          { id: "files", label: t("파일") },
          ...otherTabs.map(({ id, label }) => ({ id, label: t(label) })),
        ]}
        selected={state.tab}
        onSelect={(tab) => changeSearch(core, { tab })}
      >
        {isSearchable(state) && state.tab !== "mail" && <FileSummaryToggle />}
      </Tabs>
      {showsFilters && <SearchFilters onReset={() => setInUse(false)} />}
      {hasMail && state.tab === "all" && state.conversationId !== "" && (
        <p className="search-controls-note">
          {t("대화 필터는 메시지와 파일에 적용됩니다. 메일은 내 메일함에서 검색합니다.")}
        </p>
      )}
      <SearchProgress hasMail={hasMail} />
    </div>
  );
}

/** How many conversations and messages are there, as far as an answer has told. */
function countResults(state: SearchState): number | `${number}+` | undefined {
  const { tab, results, nextCursor, searching, loadingMore, error } = state;
  if (nextCursor !== undefined || loadingMore) return `${results.length}+`;
  const isAnswered = ownTabs.includes(tab) && isSearchable(state) && !searching && error === undefined;
  return isAnswered ? results.length : undefined;
}

/** Says why there are no messages to show. */
function SearchProgress({ hasMail }: { hasMail: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const { query, tab, searching, error, results } = useFeatureState(searchState, (state) => state);
  if (!isSearchable({ query })) {
    const text = hasMail ? t("메시지, 파일, 내 메일을 검색합니다.") : "";
    return <EmptyState icon="search" title={t("두 글자 이상 입력해 주세요.")} text={text} />;
  }
  if ((tab !== "all" && tab !== "messages") || results.length > 0) return null;
  if (searching) return <Loading text={t("검색 중…")} shape="people" />;
  if (error) {
    return (
      <Callout kind="danger" onRetry={() => void renewSearch(core)}>
        {t(error)}
      </Callout>
    );
  }
  const title = t("일치하는 메시지가 없습니다.");
  return tab === "all" ? (
    <p className="search-controls-note">{title}</p>
  ) : (
    <EmptyState icon="search" title={title} text={t("다른 검색어나 필터를 사용해 보세요.")} />
  );
}
