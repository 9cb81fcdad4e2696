import "./SectionList.css";
import { Icon, type IconName } from "../../ui/Icon";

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
  return (
    <nav className="section-list" aria-label={label}>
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
