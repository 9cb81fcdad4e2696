import { maxSearchLength } from "../../contracts/search";
import "./ConsoleSearch.css";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { SearchField } from "../../ui/SearchField";

interface CardSearchProps {
  label: string;
  value: string;
  /** What the list has been searched for; it is whole again once the field is emptied. */
  query: string;
  busy?: boolean;
  /** There is nothing to find without a text. */
  needsText?: boolean;
  /** What the person has searched for has brought so many entries. */
  found?: number | undefined;
  hasMore?: boolean;
  onChange: (text: string) => void;
  onSearch: (query: string) => void;
}

/** `ConsoleSearch` for a list within a page that is a form of its own, a `ConsoleForm`. */
export function CardSearch({
  label,
  value,
  query,
  busy = false,
  needsText = false,
  found,
  hasMore,
  onChange,
  onSearch,
}: CardSearchProps) {
  const t = useTranslate();
  const search = () => onSearch(value.trim());
  return (
    <search className="console-search">
      <SearchField
        label={label}
        maxLength={maxSearchLength}
        value={value}
        onChange={(typed) => {
          onChange(typed);
          if (typed === "" && query !== "") onSearch("");
        }}
        found={found}
        hasMore={hasMore}
        onKeyDown={(event) => {
          if (event.key === "Enter" && !event.nativeEvent.isComposing) search();
        }}
      />
      <ActionButton
        busy={busy}
        busyLabel={t("검색 중…")}
        disabled={needsText && value.trim() === ""}
        onClick={search}
      >
        {t("검색")}
      </ActionButton>
    </search>
  );
}
