import { maxSearchLength } from "../../contracts/search";
import "./ConsoleSearch.css";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { SearchField } from "../../ui/SearchField";

interface CardSearchProps {
  label: string;
  value: string;
  busy?: boolean;
  /** There is nothing to find without a text. */
  needsText?: boolean;
  onChange: (text: string) => void;
  onSearch: () => void;
}

/** Searches a list within a page that is a form of its own, a `ConsoleForm`. */
export function CardSearch({
  label,
  value,
  busy = false,
  needsText = false,
  onChange,
  onSearch,
}: CardSearchProps) {
  const t = useTranslate();
  return (
    <search className="console-search">
      <SearchField
        label={label}
        maxLength={maxSearchLength}
        value={value}
        onChange={onChange}
        onKeyDown={(event) => {
          if (event.key === "Enter" && !event.nativeEvent.isComposing) onSearch();
        }}
      />
      <ActionButton
        busy={busy}
        busyLabel={t("검색 중…")}
        disabled={needsText && value.trim() === ""}
        onClick={onSearch}
      >
        {t("검색")}
      </ActionButton>
    </search>
  );
}
