/** One line of the table. */
export interface Row {
  what: string;
  figure: number;
  /** What the same costs without the client, measured in the same run. */
  floor: number;
  unit: "kB" | "ms" | "MB" | "";
  budget: string;
  isKept: boolean;
}

export function median(values: readonly number[]): number {
  const sorted = values.toSorted((one, other) => one - other);
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN;
}

function draw(value: number, unit: string): string {
  return `${value.toFixed(value < 20 && unit !== "" ? 1 : 0)} ${unit}`.trim();
}

/** Draws the rows as the README shows them. */
export function drawTable(rows: readonly Row[]): string {
  const cells = rows.map(({ what, figure, floor, unit, budget, isKept }) => [
    what,
    draw(figure, unit),
    draw(floor, unit),
    floor === 0 ? "" : (figure / floor).toFixed(2),
    budget,
    isKept ? "✓" : "over",
  ]);
  const head = ["what", "figure", "floor", "ratio", "budget", ""];
  const widths = head.map((name, column) =>
    Math.max(name.length, ...cells.map((row) => row[column]?.length ?? 0)),
  );
  const line = (row: readonly string[]) =>
    `| ${row.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join(" | ")} |`;
  return [line(head), line(widths.map((width) => "-".repeat(width))), ...cells.map(line)].join("\n");
}
