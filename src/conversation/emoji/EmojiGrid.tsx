/*
 * Draws a long emoji list without creating a button for each entry. The layout step gives each
 * section its full height up front, so the scrollbar fits the whole list, and the scroll handler
 * records which row the view has reached, from which each section works out the slice of rows to
 * draw. The active place belongs to the caller: pointer moves report a new one, and an effect
 * scrolls the row of whichever one comes back into view.
 */
import "./EmojiGrid.css";
import { type CSSProperties, type RefObject, useEffect, useMemo, useState } from "react";
import { isNarrowScreen } from "../../lib/screen";
import { EmojiImage } from "./EmojiImage";
import type { Emoji } from "./emoji-table";
import { columns, findShownRows, type GridSection, layOutSections, type Place } from "./grid";

/** As high as the grid ever is. */
const viewHeight = 390;
/**
 * In pixels. The same number feeds the layout arithmetic and the stylesheet, so drawn rows line up
 * with computed ones.
 */
const rowHeights = { narrow: 44, wide: 36 };

interface EmojiGridProps {
  ref: RefObject<HTMLDivElement | null>;
  id: string;
  label: string;
  sections: readonly GridSection[];
  /** 0 for none; see `Emoji.tones`. */
  tone: number;
  /**
   * Its index counts through the whole section, not through the rows drawn at the moment.
   */
  active: Place | undefined;
  onActivate: (place: Place) => void;
  onChoose: (emoji: Emoji) => void;
  /** The section that the view begins in has changed. */
  onReach: (section: number) => void;
}

/** Thousands of emoji in their sections, of which only those in sight are drawn. */
export function EmojiGrid({
  ref,
  id,
  label,
  sections,
  tone,
  active,
  onActivate,
  onChoose,
  onReach,
}: EmojiGridProps) {
  // Chosen once at mounting: a screen that changes width later keeps its row height until the grid
  // is mounted anew.
  const [rowHeight] = useState(() => rowHeights[isNarrowScreen() ? "narrow" : "wide"]);
  const [scrolledTo, setScrolledTo] = useState(0);
  const boxes = useMemo(() => layOutSections(sections, rowHeight), [sections, rowHeight]);

  const activeBox = active && boxes[active.section];
  // An index of twice `columns` falls in row 2, so at 36 pixels a row it lies 72 below the
  // heading.
  const activeTop =
    active && activeBox && activeBox.top + activeBox.heading + Math.floor(active.index / columns) * rowHeight;
  const hiddenAbove = activeBox?.heading ?? 0;
  // Places in the same row share one top, so moving sideways does not run this again.
  useEffect(() => {
    const grid = ref.current;
    if (grid === null || activeTop === undefined) return;
    // The heading stays at the top and covers what is under it.
    if (activeTop < grid.scrollTop + hiddenAbove) grid.scrollTop = activeTop - hiddenAbove;
    else if (activeTop + rowHeight > grid.scrollTop + grid.clientHeight) {
      // Scrolls just far enough: a row at 720, 36 high, in a view of 390 gives 366.
      grid.scrollTop = activeTop + rowHeight - grid.clientHeight;
    }
  }, [ref, activeTop, hiddenAbove, rowHeight]);

  const style: CSSProperties & Record<`--${string}`, string> = { "--emoji-row": `${rowHeight}px` };
  return (
    <div
      ref={ref}
      id={id}
      className="emoji-grid"
      role="listbox"
      aria-label={label}
      style={style}
      onScroll={(event) => {
        const { scrollTop } = event.currentTarget;
        // Rounded down to a whole row so that scrolling within one leaves the state alone: at 36 a
        // row, 100 becomes 72.
        setScrolledTo(Math.floor(scrollTop / rowHeight) * rowHeight);
        // Gives -1 if no section begins at or above the offset.
        onReach(boxes.findLastIndex(({ top }) => top <= scrollTop));
      }}
    >
      {sections.map(({ id: sectionId, title, emojis }, section) => {
        const box = boxes[section];
        if (box === undefined) return null;
        const [start, end] = findShownRows(box, rowHeight, scrolledTo, viewHeight);
        const shown = emojis.slice(start * columns, end * columns);
        return (
          // biome-ignore lint/a11y/useSemanticElements: a list of options cannot hold a fieldset
          <div
            key={sectionId}
            className="emoji-grid-section"
            role="group"
            aria-label={title}
            style={{ height: box.height }}
          >
            {title && <p className="emoji-grid-heading">{title}</p>}
            <div className="emoji-grid-rows" role="none" style={{ top: box.heading + start * rowHeight }}>
              {shown.map((emoji, offset) => {
                // Back from the drawn slice to the whole section. The option's id is built from
                // this number, and the picker names the active option by the same pattern.
                const index = start * columns + offset;
                const isActive = active?.section === section && active.index === index;
                return (
                  <button
                    key={emoji.value}
                    type="button"
                    id={`${id}-${section}-${index}`}
                    className="emoji-grid-option"
                    role="option"
                    aria-selected={isActive}
                    aria-label={emoji.name}
                    tabIndex={-1}
                    // Moving, not entering: the grid also scrolls under a resting pointer.
                    onPointerMove={() => {
                      if (!isActive) onActivate({ section, index });
                    }}
                    onClick={() => onChoose(emoji)}
                  >
                    <EmojiImage emoji={emoji} tone={tone} />
                  </button>
                );
              })}
            </div>
          </div>
        );
      })}
    </div>
  );
}
