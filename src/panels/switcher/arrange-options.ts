import { putFirst } from "../../lib/list-order";
import {
  groupSwitcherEntries,
  isCalled,
  type QuickSwitcherEntry,
  type QuickSwitcherSection,
  searchQuickSwitcherEntries,
} from "./quick-switcher";

export interface OptionGroup {
  section: QuickSwitcherSection["id"];
  kind: QuickSwitcherEntry["kind"];
  entries: QuickSwitcherEntry[];
  /** Where its entries begin among all options. */
  start: number;
}

/**
 * What a query finds, in the groups and the order in which it stands in the list: a kind of which one is called as the query
 * says comes first.
 */
export function arrangeOptions(
  entries: QuickSwitcherEntry[],
  query: string,
): { groups: OptionGroup[]; options: QuickSwitcherEntry[] } {
  const options: QuickSwitcherEntry[] = [];
  const groups: OptionGroup[] = [];
  for (const section of searchQuickSwitcherEntries(entries, query)) {
    const byKind = groupSwitcherEntries(section.entries);
    for (const group of putFirst(
      byKind,
      ({ entries: [first] }) => first !== undefined && isCalled(first, query),
    )) {
      groups.push({ ...group, section: section.id, start: options.length });
      options.push(...group.entries);
    }
  }
  return { groups, options };
}
