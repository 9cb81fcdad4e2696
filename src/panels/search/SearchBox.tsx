import "./SearchBox.css";
import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { SearchField } from "../../ui/SearchField";
import {
  closeSearch,
  isSearchable,
  isSearchShown,
  moveActiveResult,
  openSearch,
  searchState,
  setQuery,
} from "./search";

interface SearchBoxProps {
  id: string;
  autoFocus?: boolean;
  /** Escape has closed the search. */
  onLeave: (field: HTMLInputElement) => void;
  children?: ReactNode;
}

/** The field of the team's search: two letters open the results, arrows and Enter one of them, Escape closes them. */
export function SearchBox({ onLeave, ...input }: SearchBoxProps) {
  const box = useRef<HTMLInputElement>(null);
  const t = useTranslate();
  const core = useCore();
  const query = useFeatureState(searchState, (state) => state.query);
  const isShown = useSlice(({ view }) => isSearchShown(view));
  const marked = useFeatureState(searchState, ({ showsActive, activeResult }) =>
    isShown && showsActive ? `search-result-${activeResult}` : undefined,
  );

  const { autoFocus } = input;
  useLayoutEffect(() => {
    // The words of the last search give way to new ones.
    if (autoFocus) box.current?.select();
  }, [autoFocus]);

  function enter(text: string) {
    setQuery(core, text);
    if (isSearchable({ query: text })) openSearch(core);
    else if (!searchState.get(core).filtersOpen) closeSearch(core);
  }

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    // While an input method composes, the keys are its own.
    if (event.nativeEvent.isComposing) return;
    if (event.key === "ArrowDown") {
      if (searchState.get(core).results.length > 0) openSearch(core);
      moveActiveResult(core, 1);
    } else if (event.key === "ArrowUp") moveActiveResult(core, -1);
    else if (event.key === "Escape") {
      const field = event.currentTarget;
      // A panel that went after the field had lost the focus would give it back.
      flushSync(() => closeSearch(core));
      onLeave(field);
    } else return;
    event.preventDefault();
  }

  return (
    <search className="search-box">
      <form
        onSubmit={(event) => {
          event.preventDefault();
          if (marked) document.getElementById(marked)?.click();
          else if (isSearchable({ query })) openSearch(core);
        }}
      >
        <SearchField
          {...input}
          ref={box}
          label={t("채널과 메시지 검색")}
          placeholder={t("검색")}
          aria-controls={isShown ? "search-results-panel" : undefined}
          aria-activedescendant={marked}
          value={query}
          onChange={enter}
          onKeyDown={handleKey}
        />
      </form>
    </search>
  );
}
