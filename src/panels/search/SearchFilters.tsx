import "./SearchFilters.css";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Field } from "../../ui/Field";
import { SelectField } from "../../ui/SelectField";
import { isFiltered, type SearchDateRange, type SearchState, type WorkspaceSearch } from "./workspace-search";

interface SearchFiltersProps {
  search: WorkspaceSearch;
  state: SearchState;
  workspaceData: Pick<Bootstrap, "channels" | "directMessages">;
}

const ranges: { value: SearchDateRange; label: KnownText }[] = [
  { value: "all", label: "전체 기간" },
  { value: "day", label: "최근 24시간" },
  { value: "week", label: "최근 7일" },
  { value: "month", label: "최근 30일" },
];

/** Narrows the search to a conversation, an author and a time. */
export function SearchFilters({ search, state, workspaceData }: SearchFiltersProps) {
  const t = useTranslate();
  const listConversations = (conversations: { id: string; displayName: string }[]) =>
    conversations.map(({ id, displayName }) => (
      <option key={id} value={id}>
        {displayName}
      </option>
    ));
  return (
    <div className="search-filters">
      <Field label={t("대화")}>
        {(control) => (
          <select
            {...control}
            value={state.conversationId}
            disabled={state.tab === "mail"}
            onChange={(event) => search.setConversationId(event.target.value)}
          >
            <option value="">{t("모든 대화")}</option>
            <optgroup label={t("채널")}>{listConversations(workspaceData.channels)}</optgroup>
            <optgroup label={t("다이렉트 메시지")}>
              {listConversations(workspaceData.directMessages)}
            </optgroup>
          </select>
        )}
      </Field>
      <Field label={t("작성자")}>
        {(control) => (
          <input
            {...control}
            type="search"
            autoComplete="off"
            placeholder={t("이름으로 필터")}
            value={state.author}
            onChange={(event) => search.setAuthor(event.target.value)}
          />
        )}
      </Field>
      <SelectField
        label={t("기간")}
        options={ranges.map(({ value, label }) => ({ value, label: t(label) }))}
        value={state.dateRange}
        onChange={search.setDateRange}
      />
      <Button disabled={!isFiltered(state)} onClick={search.resetFilters}>
        {t("필터 초기화")}
      </Button>
    </div>
  );
}
