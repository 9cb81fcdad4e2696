import type { Emoji } from "./emoji-table";

export const columns = 8;
const headingHeight = 28;
/** Drawn above and below what is in sight. */
const spareRows = 2;

export interface GridSection {
  readonly id: string;
  /** Without one the emoji stand alone, as what a search has found. */
  readonly title?: string;
  readonly emojis: readonly Emoji[];
}

/** One emoji of the grid. */
export interface Place {
  readonly section: number;
  readonly index: number;
}

const findRow = (index: number) => Math.floor(index / columns);

/** Where an arrow key leads from a place, or from outside the grid; the same place at the ends. */
export function moveInGrid(
  sections: readonly Pick<GridSection, "emojis">[],
  from: Place | undefined,
  key: string,
): Place | undefined {
  const countIn = (section: number) => sections[section]?.emojis.length ?? 0;
  if (from === undefined) return key === "ArrowDown" && countIn(0) > 0 ? { section: 0, index: 0 } : undefined;
  const { section, index } = from;
  const column = index % columns;
  const last = countIn(section) - 1;
  const hasNext = section + 1 < sections.length;

  if (key === "ArrowRight" && index < last) return { section, index: index + 1 };
  if (key === "ArrowRight" && hasNext) return { section: section + 1, index: 0 };
  if (key === "ArrowLeft" && index > 0) return { section, index: index - 1 };
  if (key === "ArrowLeft" && section > 0) return { section: section - 1, index: countIn(section - 1) - 1 };
  if (key === "ArrowDown" && findRow(index) < findRow(last)) {
    return { section, index: Math.min(index + columns, last) };
  }
  if (key === "ArrowDown" && hasNext) {
    return { section: section + 1, index: Math.min(column, countIn(section + 1) - 1) };
  }
  if (key === "ArrowUp" && index >= columns) return { section, index: index - columns };
  if (key === "ArrowUp" && section > 0) {
    const end = countIn(section - 1) - 1;
    return { section: section - 1, index: Math.min(findRow(end) * columns + column, end) };
  }
  return from;
}

export interface SectionBox {
  readonly top: number;
  readonly heading: number;
  readonly height: number;
}

/** Where each section stands, so that only what is in sight has to be drawn. */
export function layOutSections(sections: readonly GridSection[], rowHeight: number): SectionBox[] {
  let top = 0;
  return sections.map(({ title, emojis }) => {
    const heading = title === undefined ? 0 : headingHeight;
    const box = { top, heading, height: heading + Math.ceil(emojis.length / columns) * rowHeight };
    top += box.height;
    return box;
  });
}

/** The first row of a section to be drawn, and the one after the last. */
export function findShownRows(
  { top, heading, height }: SectionBox,
  rowHeight: number,
  scrolledTo: number,
  viewHeight: number,
): [start: number, end: number] {
  const rows = (height - heading) / rowHeight;
  const start = Math.floor((scrolledTo - top - heading) / rowHeight) - spareRows;
  const end = Math.ceil((scrolledTo + viewHeight - top - heading) / rowHeight) + spareRows;
  return [Math.max(0, start), Math.min(rows, end)];
}
