import type { CSSProperties } from "react";

/** Tells results apart, in this order. */
const miniGamePalette = ["#f7c95c", "#e87979", "#79b8e8", "#66c5a5", "#b798e5", "#f19e64"];

export function getMiniGameColor(index: number): string {
  return miniGamePalette[index % miniGamePalette.length] ?? "";
}

/** Values that a stylesheet takes from a component. */
export function cssValues(values: Readonly<Record<`--${string}`, string | number>>): CSSProperties {
  return values;
}
