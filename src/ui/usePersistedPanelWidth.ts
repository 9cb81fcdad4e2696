/*
 * Starts a pane's width from what storage holds, then writes it back once mounted and whenever it
 * changes.
 */
import { useEffect, useState } from "react";
import { readStorageItem, writeStorageItem } from "../lib/storage";
import { clampPanelWidth, parsePanelWidth } from "./panel-width";

/** A side pane's width, remembered in this browser under the key. */
export function usePersistedPanelWidth(key: string, defaultWidth: number): [number, (width: number) => void] {
  const [width, setWidth] = useState(() => parsePanelWidth(readStorageItem("persistent", key), defaultWidth));
  useEffect(() => writeStorageItem("persistent", key, String(width)), [key, width]);
  // Clamps first, so that what callers pass reaches state and storage only within the limits.
  return [width, (next) => setWidth(clampPanelWidth(next))];
}
