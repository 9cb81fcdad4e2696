import { getFreeHeight } from "../lib/screen";
import { computeMenuPlacement, type Edges } from "./menu-placement";

/** What a floating layer stays inside of unless it is told otherwise. */
export function getWindowEdges(): Edges {
  return { top: 0, right: window.innerWidth, bottom: getFreeHeight(), left: 0 };
}

/** Puts a floating layer under its anchor, or above it, with one edge in line; it scrolls where it finds no room. */
export function placeBeside(
  layer: HTMLElement,
  anchor: HTMLElement,
  align: "start" | "end",
  boundary = getWindowEdges(),
): void {
  layer.style.maxHeight = "";
  layer.style.maxWidth = "";
  const width = layer.offsetWidth;
  const height = layer.scrollHeight + layer.offsetHeight - layer.clientHeight;
  const { top, right, bottom, left } = anchor.getBoundingClientRect();
  const placement = computeMenuPlacement(
    { top, right: align === "end" ? right : left + width, bottom, left },
    boundary,
    width,
    height,
  );
  layer.style.top = `${placement.top}px`;
  layer.style.left = `${placement.left}px`;
  layer.style.maxHeight = `${placement.maxHeight}px`;
  layer.style.maxWidth = `${placement.maxWidth}px`;
  layer.dataset.opensUp = String(placement.opensUp);
}

/** Puts a tooltip under the middle of what it is about, or above it. */
export function placeTooltip(tooltip: HTMLElement, anchor: HTMLElement): void {
  const { top, right, bottom, left } = anchor.getBoundingClientRect();
  const width = tooltip.offsetWidth;
  const placement = computeMenuPlacement(
    { top, right: (left + right + width) / 2, bottom, left },
    getWindowEdges(),
    width,
    tooltip.offsetHeight,
    6,
  );
  tooltip.style.top = `${placement.top}px`;
  tooltip.style.left = `${placement.left}px`;
}
