/*
 * Joins a search field and a list of options in a dialog: the query narrows the people, and
 * useOptionList links the field's keys with the options. Choosing one simply closes the dialog.
 */
import { useState } from "react";
import { Dialog } from "../Dialog";
import { PersonAvatar } from "../PersonAvatar";
import { SearchField } from "../SearchField";
import { useOptionList } from "../useOptionList";
import { people } from "./samples";

export function QuickListSample({ onClose }: { onClose: () => void }) {
  const [query, setQuery] = useState("");
  // An empty or blank query finds everybody, as each name includes the empty text; "서연" leaves
  // only "u1".
  const shown = people.filter((person) => person.displayName.includes(query.trim()));
  // Must keep the order of shown, because optionProps is asked by index.
  const keys = shown.map(({ id }) => id);
  const list = useOptionList({ label: "대화", keys, query, onChoose: onClose });
  return (
    <Dialog title="빠른 채널 변경" onClose={onClose}>
      <SearchField
        label="채널, 다이렉트 메시지 또는 사용자 찾기"
        autoFocus
        value={query}
        onChange={setQuery}
        onKeyDown={list.handleKey}
        {...list.fieldProps}
      />
      <div {...list.listProps} className="option-list">
        {shown.map((person, index) => (
          <button key={person.id} type="button" className="option" {...list.optionProps(index)}>
            <PersonAvatar person={person} size="small" />
            {person.displayName}
          </button>
        ))}
      </div>
    </Dialog>
  );
}
