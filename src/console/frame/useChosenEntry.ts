import { useState } from "react";
import { hasUnsavedText } from "../../ui/unsaved-text";
import type { List } from "../../ui/useListLoader";

/**
 * What a page shows beside its list. What the person has chosen, or has begun to work on, stays whatever the list is
 * searched for; before that it is what the page's address names, else the list's first entry.
 */
export function useChosenEntry<Entry>(
  list: List<Entry>,
  idOf: (entry: Entry) => string,
  /** The page's address names an entry; the answer is its record. */
  linked?: { readonly answer: Entry | undefined },
) {
  const [chosen, choose] = useState<Entry>();
  const rows = list.rows ?? [];
  const kept = chosen ?? (linked ? linked.answer : rows[0]);
  const shown = kept && (rows.find((entry) => idOf(entry) === idOf(kept)) ?? kept);
  return {
    shown,
    choose,
    /** Shows an entry that was just made, unless that would take away what somebody has written beside the list. */
    showNew(entry: Entry): void {
      const pane = document.querySelector(".console-pane:last-child");
      if (!pane || !hasUnsavedText(pane)) choose(entry);
    },
    /** Changes what the page knows of an entry, in the list and beside it. */
    update(id: string, change: (entry: Entry) => Entry): void {
      const changeOne = (entry: Entry) => (idOf(entry) === id ? change(entry) : entry);
      list.updateRows((entries) => entries.map(changeOne));
      choose((now) => now && changeOne(now));
    },
    /** For the pane that shows it. */
    paneProps: { onUse: () => choose(shown) },
  };
}
