import {
  groupSwitcherEntries,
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

/** What a query finds, in the groups and the order in which it stands in the list. */
export function arrangeOptions(
  entries: QuickSwitcherEntry[],
  query: string,
): { groups: OptionGroup[]; options: QuickSwitcherEntry[] } {
  const options: QuickSwitcherEntry[] = [];
  const groups: OptionGroup[] = [];
  for (const section of searchQuickSwitcherEntries(entries, query)) {
    for (const group of groupSwitcherEntries(section.entries)) {
      groups.push({ ...group, section: section.id, start: options.length });
      options.push(...group.entries);
    }
  }
  return { groups, options };
}
