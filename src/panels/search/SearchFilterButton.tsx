import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { isFiltered, openSearch, searchState } from "./search";

/** Shows the filters of the search or hides them; it stays marked while they narrow it. */
export function SearchFilterButton() {
  const t = useTranslate();
  const core = useCore();
  const isOn = useFeatureState(searchState, (state) => state.filtersOpen || isFiltered(state));
  return (
    <IconButton
      icon="filter"
      label={t("검색 필터")}
      aria-pressed={isOn}
      onClick={() => {
        searchState.patch(core, ({ filtersOpen }) => ({ filtersOpen: !filtersOpen }));
        openSearch(core);
      }}
    />
  );
}
