/*
 * Renders the settings navigation as a column of buttons and keeps the current one in sight. The
 * parent owns the choice: a click only calls `onSelect`, and the mark moves when a new `current`
 * comes back.
 */
import "./SectionList.css";
import { useEffect, useRef } from "react";
import { Icon, type IconName } from "../../ui/Icon";

/**
 * `Id` ties the list together, so `current` and `onSelect` work with the same ids as the sections.
 */
interface Section<Id extends string> {
  readonly id: Id;
  readonly label: string;
  readonly icon: IconName;
}

interface SectionListProps<Id extends string> {
  label: string;
  sections: readonly Section<Id>[];
  current: Id;
  onSelect: (id: Id) => void;
}

/** The navigation at the side. */
export function SectionList<Id extends string>({ label, sections, current, onSelect }: SectionListProps<Id>) {
  const list = useRef<HTMLElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a search may choose one that is out of sight
  useEffect(() => {
    // The effect runs after rendering, when aria-current is already on the new button. "nearest"
    // scrolls nothing if that button is fully visible, so a click doesn't make the list jump.
    list.current?.querySelector("[aria-current]")?.scrollIntoView({ block: "nearest" });
  }, [current]);
  return (
    <nav ref={list} className="section-list" aria-label={label}>
      {sections.map((section) => (
        <button
          key={section.id}
          type="button"
          className="section-list-item"
          aria-current={section.id === current ? "page" : undefined}
          onClick={() => onSelect(section.id)}
        >
          <Icon name={section.icon} size={16} />
          <span>{section.label}</span>
        </button>
      ))}
    </nav>
  );
}
