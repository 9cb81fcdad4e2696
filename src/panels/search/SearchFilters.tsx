/*
 * Draws the controls that narrow a search by conversation, author and time, with a button that
 * clears them. The component keeps no state of its own: each control shows its value from
 * searchState and writes changes back through changeSearch or setDateRange. The conversations on
 * offer come from the team data, so the choice follows what the person has there.
 */
import "./SearchFilters.css";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { tellChannelsApart } from "../../core/team/tell-apart";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Field } from "../../ui/Field";
import { SelectField } from "../../ui/SelectField";
import {
  changeSearch,
  isFiltered,
  resetFilters,
  type SearchDateRange,
  searchState,
  setDateRange,
} from "./search";

/**
 * The labels are Korean keys, not finished texts, because this constant is built once, outside any
 * component, and the translation is known only while drawing. The KnownText type makes a label
 * without an entry in Texts a type error.
 */
const ranges: { value: SearchDateRange; label: KnownText }[] = [
  { value: "all", label: "전체 기간" },
  { value: "day", label: "최근 24시간" },
  { value: "week", label: "최근 7일" },
  { value: "month", label: "최근 30일" },
];

/** Narrows the search to a conversation, an author and a time. */
export function SearchFilters({ onReset }: { onReset: () => void }) {
  const t = useTranslate();
  const core = useCore();
  const state = useFeatureState(searchState, (whole) => whole);
  const { channels, directMessages } = useSlice(({ team }) => team.bootstrap);
  // The id is the option's value, so two conversations with the same display name remain separate
  // choices.
  const listConversations = (conversations: { id: string; displayName: string }[]) =>
    conversations.map(({ id, displayName }) => (
      <option key={id} value={id}>
        {displayName}
      </option>
    ));
  // On the mail tab the conversation field is disabled but still shows its stored choice. The
  // reset button works only while isFiltered finds something to clear.
  return (
    <div className="search-filters">
      <Field label={t("대화")}>
        {(control) => (
          <select
            {...control}
            value={state.conversationId}
            disabled={state.tab === "mail"}
            onChange={(event) => changeSearch(core, { conversationId: event.target.value })}
          >
            <option value="">{t("모든 대화")}</option>
            <optgroup label={t("채널")}>{listConversations(tellChannelsApart(channels))}</optgroup>
            <optgroup label={t("다이렉트 메시지")}>{listConversations(directMessages)}</optgroup>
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
            onChange={(event) => changeSearch(core, { author: event.target.value })}
          />
        )}
      </Field>
      <SelectField
        label={t("기간")}
        options={ranges.map(({ value, label }) => ({ value, label: t(label) }))}
        value={state.dateRange}
        onChange={(range) => setDateRange(core, range)}
      />
      <Button
        disabled={!isFiltered(state)}
        onClick={() => {
          // Clears the filters before telling the parent, so onReset already finds the search
          // without them.
          resetFilters(core);
          onReset();
        }}
      >
        {t("필터 초기화")}
      </Button>
    </div>
  );
}
