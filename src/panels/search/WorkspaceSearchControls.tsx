import "./WorkspaceSearchControls.css";
import type { ReactNode } from "react";
import type { Bootstrap } from "../../contracts/bootstrap";
import { useTranslate } from "../../language/useTranslate";
import { useNarrowScreen } from "../../lib/screen";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { Notice } from "../../ui/Notice";
import { Tabs } from "../../ui/Tabs";
import { SearchFilters } from "./SearchFilters";
import type { SearchTab } from "./stored-search";
import { isFiltered, isSearchable, type SearchState, type WorkspaceSearch } from "./workspace-search";

interface WorkspaceSearchControlsProps {
  search: WorkspaceSearch;
  state: SearchState;
  workspaceData: Pick<Bootstrap, "channels" | "directMessages">;
  hasMail: boolean;
  /** Stands at the end of the tabs. */
  children: ReactNode;
}

/** Tabs and filters of the search, and what there is to say in place of messages. */
export default function WorkspaceSearchControls({
  search,
  state,
  workspaceData,
  hasMail,
  children,
}: WorkspaceSearchControlsProps) {
  const t = useTranslate();
  const isNarrow = useNarrowScreen();
  // Phones have no button for the filters, and a search that is narrowed in secret seems to find too little.
  const showsFilters = state.filtersOpen || (isNarrow && isFiltered(state));
  const tabs: { id: SearchTab; label: string; count?: number }[] = [
    { id: "all", label: t("전체") },
    { id: "messages", label: t("메시지"), count: state.results.length },
    { id: "files", label: t("파일") },
  ];
  if (hasMail) tabs.push({ id: "mail", label: t("메일") });

  return (
    <div className="search-controls">
      <Tabs label={t("검색 결과 종류")} tabs={tabs} selected={state.tab} onSelect={search.setTab}>
        {children}
      </Tabs>
      {showsFilters && <SearchFilters search={search} state={state} workspaceData={workspaceData} />}
      {hasMail && state.tab === "all" && state.conversationId !== "" && (
        <p className="search-controls-note">
          {t("대화 필터는 메시지와 파일에 적용됩니다. 메일은 내 메일함에서 검색합니다.")}
        </p>
      )}
      <SearchProgress state={state} hasMail={hasMail} />
    </div>
  );
}

/** Says why there are no messages to show. */
function SearchProgress({ state, hasMail }: { state: SearchState; hasMail: boolean }) {
  const t = useTranslate();
  const { tab, searching, error, results } = state;
  if (!isSearchable(state)) {
    const text = hasMail ? t("메시지, 파일, 내 메일을 검색합니다.") : "";
    return <EmptyState icon="search" title={t("두 글자 이상 입력해 주세요.")} text={text} />;
  }
  if (tab === "files" || tab === "mail") return null;
  if (searching) return <Loading text={t("검색 중…")} shape="people" />;
  if (error) return <Notice kind="danger">{t(error)}</Notice>;
  if (results.length > 0) return null;
  const title = t("일치하는 메시지가 없습니다.");
  return tab === "all" ? (
    <p className="search-controls-note">{title}</p>
  ) : (
    <EmptyState icon="search" title={title} text={t("다른 검색어나 필터를 사용해 보세요.")} />
  );
}
