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
  onSearch: (query: string) => void;
}

/** Searches a list only when the person asks for it. Whoever empties the field sees the whole list again. */
export function ConsoleSearch({
  label,
  placeholder = label,
  initial = "",
  maxLength = 200,
  found,
  onSearch,
}: ConsoleSearchProps) {
  const t = useTranslate();
  const [text, setText] = useState(initial);
  return (
    <search>
      <form
        className="console-search"
        onSubmit={(event) => {
          event.preventDefault();
          onSearch(text.trim());
        }}
      >
        <SearchField
          label={label}
          placeholder={placeholder}
          maxLength={maxLength}
          value={text}
          onChange={(typed) => {
            setText(typed);
            if (typed === "") onSearch("");
          }}
          found={found}
        />
        <Button type="submit">{t("검색")}</Button>
      </form>
    </search>
  );
}
