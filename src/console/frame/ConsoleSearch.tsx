import "./ConsoleSearch.css";
import { useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { SearchField } from "../../ui/SearchField";

interface ConsoleSearchProps {
  label: string;
  /** The label unless it is given. */
  placeholder?: string;
  initial?: string;
  maxLength?: number;
  /** What the person has searched for has brought so many entries. */
  found?: number | undefined;
  hasMore?: boolean;
  onSearch: (query: string) => void;
  /** Searches for the same once more: it may be there by now. */
  onAgain: () => void;
}

/** Searches a list only when the person asks for it. Whoever empties the field sees the whole list again. */
export function ConsoleSearch({
  label,
  placeholder = label,
  initial = "",
  maxLength = 200,
  found,
  hasMore,
  onSearch,
  onAgain,
}: ConsoleSearchProps) {
  const t = useTranslate();
  const [text, setText] = useState(initial);
  const [query, setQuery] = useState(initial);
  const ask = (next: string) => {
    setQuery(next);
    onSearch(next);
  };
  return (
    <search>
      <form
        className="console-search"
        onSubmit={(event) => {
          event.preventDefault();
          if (text.trim() === query) onAgain();
          else ask(text.trim());
        }}
      >
        <SearchField
          label={label}
          placeholder={placeholder}
          maxLength={maxLength}
          value={text}
          onChange={(typed) => {
            setText(typed);
            if (typed === "") ask("");
          }}
          found={found}
          hasMore={hasMore}
        />
        <Button type="submit">{t("검색")}</Button>
      </form>
    </search>
  );
}
