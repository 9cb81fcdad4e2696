/** The field of battles that were fought before there were rules on this side: a ground height every `step` columns. */
export const legacyBoard = { width: 1080, height: 480, step: 5, water: 458 };

/** How the ground leans a tank there, in degrees; positive where it rises to the right. */
export function legacyTilt(heights: readonly number[], x: number): number {
  const heightAt = (column: number) => {
    const index = Math.round(column / legacyBoard.step);
    return heights[Math.min(heights.length - 1, Math.max(0, index))] ?? 0;
  };
  const degrees = (Math.atan2(heightAt(x - 15) - heightAt(x + 15), 30) * 180) / Math.PI;
  return Math.min(45, Math.max(-45, degrees));
}
