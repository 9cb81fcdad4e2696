/*
 * Draws a search box with a button and leaves both the text and the search itself to its parent.
 */
import "../frame/ConsoleSearch.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { SearchField } from "../../ui/SearchField";

interface CardSearchProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  onSearch: () => void;
}

/** Searches a list within a page that is a form: Enter searches, and saves nothing. */
export function CardSearch({ label, value, onChange, onSearch }: CardSearchProps) {
  const t = useTranslate();
  return (
    <search className="console-search">
      <SearchField
        label={label}
        maxLength={200}
        value={value}
        onChange={onChange}
        onKeyDown={(event) => {
          // While an input method is composing, as when typing Korean, Enter confirms the
          // characters and must not start a search.
          if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
          // Enter in a text field would otherwise submit the surrounding form.
          event.preventDefault();
          onSearch();
        }}
        data-draft
      />
      <Button onClick={onSearch}>{t("검색")}</Button>
    </search>
  );
}
