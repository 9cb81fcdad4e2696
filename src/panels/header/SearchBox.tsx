/*
 * Joins a text field to a workspace search: typing sets the query and opens or closes the results,
 * and the arrow keys move the active result. The query and the open state live in the search's
 * store, not here, so the field shows whatever the store holds.
 */
import "./SearchBox.css";
import type { KeyboardEvent, ReactNode } from "react";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { SearchField } from "../../ui/SearchField";
import { closeSearch, openSearch } from "../search/open-results";
import { useWorkspaceSearch } from "../search/useWorkspaceSearch";
import { isSearchable, type WorkspaceSearch } from "../search/workspace-search";

interface SearchBoxProps {
  /**
   * This, autoFocus and children are passed on to the field untouched.
   */
  id: string;
  search: WorkspaceSearch;
  autoFocus?: boolean;
  /** Escape has closed the search. */
  onLeave: (field: HTMLInputElement) => void;
  children?: ReactNode;
}

/** The field of the team's search: two letters open the results, Escape closes them. */
export function SearchBox({ search, onLeave, ...field }: SearchBoxProps) {
  const t = useTranslate();
  const core = useCore();
  const query = useWorkspaceSearch(search, (state) => state.query);
  const isOpen = useWorkspaceSearch(search, (state) => state.open);

  function enter(text: string) {
    search.setQuery(text);
    // Judges the new text itself, as query still holds the value of the last drawing. Text too
    // short to search closes the results, unless the filters are open.
    if (isSearchable({ query: text })) openSearch(core);
    else if (!search.store.getState().filtersOpen) closeSearch(core);
  }

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    // While an input method composes, the keys are its own.
    if (event.nativeEvent.isComposing) return;
    if (event.key === "ArrowDown") {
      // With an empty result list the arrow does not open the panel.
      if (search.store.getState().results.length > 0) openSearch(core);
      search.moveActiveResult(1);
    } else if (event.key === "ArrowUp") search.moveActiveResult(-1);
    else if (event.key === "Escape") {
      closeSearch(core);
      onLeave(event.currentTarget);
    } else return;
    // Reached just by the keys handled above; it keeps the arrows from moving the caret. Other
    // keys returned earlier and type as usual.
    event.preventDefault();
  }

  return (
    <search className="search-box">
      <form
        onSubmit={(event) => {
          // Without this the browser would submit the form and load a page.
          event.preventDefault();
          if (isSearchable({ query })) openSearch(core);
        }}
      >
        <SearchField
          {...field}
          label={t("채널과 메시지 검색")}
          placeholder={t("검색")}
          aria-controls={isOpen ? "search-results-panel" : undefined}
          value={query}
          onChange={enter}
          onKeyDown={handleKey}
        />
      </form>
    </search>
  );
}
