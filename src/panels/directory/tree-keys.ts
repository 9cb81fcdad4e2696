/**
 * Where a key leads in a list of tree entries, each given by its level: up and down by one, left to the entry that
 * it stands under, right to the first one below it.
 */
export function findTreeStep(key: string, from: number, levels: readonly number[]): number | undefined {
  const level = levels[from];
  if (level === undefined) return undefined;
  const last = levels.length - 1;
  switch (key) {
    case "ArrowUp":
      return Math.max(0, from - 1);
    case "ArrowDown":
      return Math.min(last, from + 1);
    case "Home":
      return 0;
    case "End":
      return last;
    case "ArrowLeft": {
      const parent = levels.findLastIndex((other, index) => index < from && other < level);
      return parent === -1 ? from : parent;
    }
    case "ArrowRight":
      return (levels[from + 1] ?? 0) > level ? from + 1 : from;
    default:
      return undefined;
  }
}
