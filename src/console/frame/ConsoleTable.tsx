import "./ConsoleTable.css";
import type { ReactNode } from "react";
import { LongList } from "../../ui/LongList";

interface ConsoleTableProps {
  label: string;
  /** A number stands at the right edge of its column. */
  columns: readonly (string | { label: string; isNumber: true })[];
  /** Stands in the rows' place when there are none; nothing as long as that is not known. */
  empty: string;
  /** `tr` elements. */
  children: readonly ReactNode[];
}

/** A table across the page. On phones it scrolls to the side by itself. */
export function ConsoleTable({ label, columns, empty, children }: ConsoleTableProps) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: whoever has only the keyboard must be able to scroll it
    <section className="console-table" aria-label={label} tabIndex={0}>
      <table>
        <thead>
          <tr>
            {columns.map((column) =>
              typeof column === "string" ? (
                <th key={column} scope="col">
                  {column}
                </th>
              ) : (
                <th key={column.label} scope="col" className="number">
                  {column.label}
                </th>
              ),
            )}
          </tr>
        </thead>
        {children.length > 0 ? (
          <LongList rows={children} columnCount={columns.length}>
            {(part) => part}
          </LongList>
        ) : (
          empty && (
            <tbody>
              <tr>
                <td colSpan={columns.length} className="console-table-empty">
                  {empty}
                </td>
              </tr>
            </tbody>
          )
        )}
      </table>
    </section>
  );
}
