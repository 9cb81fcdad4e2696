/*
 * Draws the units as a tree between two fixed entries, everybody and the unassigned, and reports
 * which one is chosen. The selection and the open state belong to the parent; this code holds only
 * the focus. listEntries flattens the index into rows with a level, and TreeList uses the order of
 * those rows for both drawing and keyboard steps. On a narrow screen a toggle button folds the
 * tree away.
 */
import "./DirectoryTree.css";
import { type CSSProperties, type KeyboardEvent, memo, useRef } from "react";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { useNarrowScreen } from "../../lib/screen";
import { Button } from "../../ui/Button";
import { Icon, type IconName } from "../../ui/Icon";
import type { DirectoryIndex, DirectorySelection } from "./directory-index";
import { findTreeStep } from "./tree-keys";

interface DirectoryTreeProps {
  index: DirectoryIndex;
  selection: DirectorySelection;
  onSelect: (selection: DirectorySelection) => void;
  /** Phones show either the tree or the people. */
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /** Begins a new unit; absent for whoever only looks. */
  onAddUnit: (() => void) | undefined;
}

/**
 * One row of the tree. Nesting is told by level alone, since the rows are a flat list.
 */
interface TreeEntry {
  id: DirectorySelection;
  icon: IconName;
  name: string;
  /** 1 for what stands at the top. */
  level: number;
  count: number;
}

/**
 * Keeps the order of index.units, where a unit is followed by those below it. The fixed entries
 * stand at level 1 before and after them.
 */
function listEntries({ units, people, unassignedCount }: DirectoryIndex, t: Translate): TreeEntry[] {
  return [
    { id: "all", icon: "user", name: t("전체 구성원"), level: 1, count: people.length },
    ...units.map(
      ({ unit, level, peopleCount }): TreeEntry => ({
        id: unit.id,
        icon: "organization",
        name: unit.name,
        level,
        count: peopleCount,
      }),
    ),
    { id: "unassigned", icon: "user", name: t("소속 미지정"), level: 1, count: unassignedCount },
  ];
}

/** The company's units as they stand under each other. */
export const DirectoryTree = memo(function DirectoryTree({
  index,
  selection,
  onSelect,
  isOpen,
  onToggle,
  onAddUnit,
}: DirectoryTreeProps) {
  const t = useTranslate();
  const isNarrow = useNarrowScreen();
  const toggle = useRef<HTMLButtonElement>(null);
  const entries = listEntries(index, t);
  // Counts the units only, not the two fixed entries.
  const title = (
    <>
      {t("조직")} <span className="directory-tree-count">{index.units.length}</span>
    </>
  );

  // Choosing may fold the tree on a narrow screen and remove the focused item with it, so the
  // focus goes to the toggle, which stays. On a wide screen there is no toggle, the ref is null
  // and the focus remains on the item.
  function select(id: DirectorySelection) {
    onSelect(id);
    toggle.current?.focus();
  }

  return (
    <section className="directory-tree">
      <h3 className="directory-tree-title">
        {isNarrow ? (
          <button ref={toggle} type="button" aria-expanded={isOpen} onClick={() => onToggle(!isOpen)}>
            {title}
            <Icon name={isOpen ? "chevron-up" : "chevron-down"} />
          </button>
        ) : (
          title
        )}
      </h3>
      {(isOpen || !isNarrow) && (
        <>
          <TreeList entries={entries} selection={selection} onSelect={select} />
          {onAddUnit && (
            <Button icon="plus" onClick={onAddUnit}>
              {t("조직 추가")}
            </Button>
          )}
          <p className="directory-tree-note">{t("Pellora에서 연락 가능한 구성원이 표시됩니다.")}</p>
        </>
      )}
    </section>
  );
});

interface TreeListProps {
  entries: readonly TreeEntry[];
  selection: DirectorySelection;
  onSelect: (selection: DirectorySelection) => void;
}

/** One stop for the Tab key; the arrow keys lead on from there. */
function TreeList({ entries, selection, onSelect }: TreeListProps) {
  const t = useTranslate();
  // findIndex gives -1 for a selection that is not listed. The first entry then takes the stop, as
  // otherwise no item could be reached with Tab.
  const stop = Math.max(
    0,
    entries.findIndex(({ id }) => id === selection),
  );

  // Moves the focus without selecting. Each entry draws exactly one button, so an index among the
  // buttons is also an index among the levels; another button inside an item would break that.
  function moveFocus(event: KeyboardEvent<HTMLElement>) {
    const items = [...event.currentTarget.querySelectorAll("button")];
    // Is -1 when none of the items has the focus.
    const from = items.findIndex((item) => item.matches(":focus"));
    const next = findTreeStep(
      event.key,
      from,
      entries.map(({ level }) => level),
    );
    // A key that leads nowhere keeps its usual effect, such as Tab or Enter. For the others the
    // default is prevented, so that an arrow does not scroll the list as well.
    if (next === undefined) return;
    event.preventDefault();
    items[next]?.focus();
  }

  return (
    <div
      className="directory-tree-list fading-end"
      role="tree"
      aria-label={t("조직 목록")}
      onKeyDown={moveFocus}
    >
      {entries.map(({ id, icon, name, level, count }, position) => {
        // Counts from 0 for the styles: level 1 gives 0, level 3 gives 2. aria-level keeps
        // counting from 1.
        const depth: CSSProperties & Record<`--${string}`, number> = { "--tree-depth": level - 1 };
        return (
          <button
            key={id}
            type="button"
            role="treeitem"
            className="directory-tree-item"
            style={depth}
            aria-level={level}
            aria-selected={id === selection}
            tabIndex={position === stop ? 0 : -1}
            onClick={() => onSelect(id)}
          >
            <Icon name={icon} size={16} />
            <span className="directory-tree-name">{name}</span>
            <span className="directory-tree-count">{count}</span>
          </button>
        );
      })}
    </div>
  );
}
