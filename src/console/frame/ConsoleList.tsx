import type { ReactNode } from "react";
import { LongList } from "../../ui/LongList";

interface ConsoleListProps<Row> {
  /** Nothing until they are loaded. */
  rows: readonly Row[] | undefined;
  /** Stands in their place when there are none. */
  empty: ReactNode;
  /** Draws one of them as a `ConsoleListItem`. */
  children: (row: Row) => ReactNode;
}

/** What a page has to choose from, of any length. */
export function ConsoleList<Row>({ rows, empty, children: draw }: ConsoleListProps<Row>) {
  if (rows?.length === 0) return empty;
  return (
    <div className="console-list fading-end">
      <LongList rows={rows ?? []}>{(part) => part.map(draw)}</LongList>
    </div>
  );
}
