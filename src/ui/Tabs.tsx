/*
 * Draws a row of tabs whose selection the owner holds. Clicks and keys both report through
 * `onSelect`; keys also move the focus, so selection and focus go together. A single button is
 * reachable by the Tab key, and arrows, Home and End lead to the others.
 */
import "./Tabs.css";
import type { ReactNode } from "react";
import { nextTabIndex } from "./focus";

interface Tab<Id extends string> {
  readonly id: Id;
  readonly label: string;
  /** Shown after the label, 0 too; with a plus where there are more. */
  readonly count?: number | `${number}+` | undefined;
}

interface TabsProps<Id extends string> {
  label: string;
  tabs: readonly Tab<Id>[];
  selected: Id;
  onSelect: (id: Id) => void;
  /** Stands at the end of the row. */
  children?: ReactNode;
}

export function Tabs<Id extends string>({ label, tabs, selected, onSelect, children }: TabsProps<Id>) {
  // It is -1 when no tab matches; ArrowRight then selects the first tab and ArrowLeft the last.
  const selectedIndex = tabs.findIndex((tab) => tab.id === selected);
  return (
    <div className="tabs">
      <div
        className="tabs-list"
        role="tablist"
        aria-label={label}
        onKeyDown={(event) => {
          // Wraps at both ends: of three tabs with the last selected, ArrowRight gives (2 + 1) % 3
          // = 0.
          const next = nextTabIndex(event.key, selectedIndex, tabs.length);
          const tab = next === undefined ? undefined : tabs[next];
          if (next === undefined || !tab) return;
          // Home and End would otherwise scroll the page as well.
          event.preventDefault();
          onSelect(tab.id);
          // The buttons stand in the order of `tabs`, so the same index finds the one to focus.
          event.currentTarget.querySelectorAll<HTMLElement>('[role="tab"]')[next]?.focus();
        }}
      >
        {tabs.map((tab, index) => (
          <button
            key={tab.id}
            type="button"
            role="tab"
            className="tab"
            aria-selected={tab.id === selected}
            // Without a selected one, the Tab key reaches the first.
            tabIndex={index === Math.max(0, selectedIndex) ? 0 : -1}
            onClick={() => onSelect(tab.id)}
          >
            {tab.label}
            {tab.count !== undefined && <span className="tab-count">{tab.count}</span>}
          </button>
        ))}
      </div>
      {children}
    </div>
  );
}
