import "./LongList.css";
import { type CSSProperties, type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import { Nearness } from "./nearness";

const partLength = 50;
/** Rows that move further in this time rush by, and nobody looks at them. */
const glance = { ms: 100, px: 300 };

interface LongListProps<Row> {
  rows: readonly Row[];
  /** In a table, whose columns they are, each part is a `tbody`. */
  columnCount?: number | undefined;
  /** Draws up to 50 rows that stand together. */
  children: (part: readonly Row[]) => ReactNode;
}

/** A list of any length: only the rows near the reader are drawn. */
export function LongList<Row>({ rows, columnCount, children }: LongListProps<Row>) {
  const starts = Array.from({ length: Math.ceil(rows.length / partLength) }, (_, part) => part * partLength);
  return starts.map((start) => {
    const part = rows.slice(start, start + partLength);
    return (
      <Part key={start} rowCount={part.length} columnCount={columnCount} isFirst={start === 0}>
        {() => children(part)}
      </Part>
    );
  });
}

interface PartProps {
  rowCount: number;
  columnCount: number | undefined;
  isFirst: boolean;
  children: () => ReactNode;
}

function Part({ rowCount, columnCount, isFirst, children }: PartProps) {
  const element = useRef<HTMLDivElement & HTMLTableSectionElement>(null);
  const [isNear, setNear] = useState(isFirst);
  const isSeen = useCalm(element, isNear, isFirst);
  // Known once the part has been drawn; until then the stylesheet guesses.
  const [rowHeight, setRowHeight] = useState<number>();
  useEffect(() => {
    const part = element.current;
    if (!part) return;
    const approach = new IntersectionObserver(
      (moves) => {
        // A quick scroll past and back is told at once, the latest last.
        const entry = moves.at(-1);
        if (!entry) return;
        const { isIntersecting, boundingClientRect } = entry;
        // Whoever works by keyboard goes on from where they were.
        const staysNear = isIntersecting || part.contains(document.activeElement);
        if (!staysNear && boundingClientRect.height > 0) setRowHeight(boundingClientRect.height / rowCount);
        setNear(staysNear);
      },
      { scrollMargin: "1000px" },
    );
    approach.observe(part);
    return () => approach.disconnect();
  }, [rowCount]);

  const size: CSSProperties & Record<`--${string}`, string | number> = { "--long-list-rows": rowCount };
  if (rowHeight !== undefined) size["--long-list-row"] = `${rowHeight}px`;
  const style = isNear ? undefined : size;
  if (columnCount === undefined) {
    return (
      <div ref={element} className="long-list-part" style={style}>
        {isNear && <Nearness value={isSeen}>{children()}</Nearness>}
      </div>
    );
  }
  return (
    <tbody ref={element}>
      {isNear ? (
        <Nearness value={isSeen}>{children()}</Nearness>
      ) : (
        <tr>
          <td className="long-list-part" colSpan={columnCount} style={style} />
        </tr>
      )}
    </tbody>
  );
}

/** Whether the rows of a part have passed slowly enough to be looked at, since they were drawn. */
function useCalm(element: RefObject<HTMLElement | null>, isDrawn: boolean, isFirst: boolean): boolean {
  const [isCalm, setCalm] = useState(isFirst);
  useEffect(() => {
    const part = element.current;
    if (!isDrawn || part === null) return;
    const look = (before: number) => {
      const { top } = part.getBoundingClientRect();
      if (Math.abs(top - before) < glance.px) setCalm(true);
      else timer = setTimeout(look, glance.ms, top);
    };
    let timer = setTimeout(look, glance.ms, part.getBoundingClientRect().top);
    return () => {
      clearTimeout(timer);
      setCalm(false);
    };
  }, [element, isDrawn]);
  return isCalm;
}
