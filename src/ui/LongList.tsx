import "./LongList.css";
import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from "react";

const partLength = 50;

interface LongListProps<Row> {
  rows: readonly Row[];
  /** Draws up to 50 rows that stand together. */
  children: (part: readonly Row[]) => ReactNode;
}

/** A list of any length: its rows are drawn when the reader comes near them, and stay from then on. */
export function LongList<Row>({ rows, children }: LongListProps<Row>) {
  const starts = Array.from({ length: Math.ceil(rows.length / partLength) }, (_, part) => part * partLength);
  return starts.map((start) => {
    const part = rows.slice(start, start + partLength);
    return (
      <Part key={start} rowCount={part.length} isFirst={start === 0}>
        {() => children(part)}
      </Part>
    );
  });
}

interface PartProps {
  rowCount: number;
  isFirst: boolean;
  children: () => ReactNode;
}

function Part({ rowCount, isFirst, children }: PartProps) {
  const element = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(isFirst);
  useEffect(() => {
    if (isNear || !element.current) return;
    const approach = new IntersectionObserver(
      ([entry]) => {
        if (entry?.isIntersecting) setNear(true);
      },
      { scrollMargin: "600px" },
    );
    approach.observe(element.current);
    return () => approach.disconnect();
  }, [isNear]);

  if (isNear) return children();
  const size: CSSProperties & Record<`--${string}`, number> = { "--long-list-rows": rowCount };
  return <div ref={element} className="long-list-part" style={size} />;
}
