import { useEffect, useState, useSyncExternalStore } from "react";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { clampRightPanelWidth, getRoomForPanel, parseRightPanelWidth } from "./right-panel-width";

function followPageWidth(listener: () => void): () => void {
  addEventListener("resize", listener);
  return () => removeEventListener("resize", listener);
}

/**
 * The width of the panel beside the conversation, remembered in this browser as it was chosen: a narrower window shows what it
 * has room for, and takes nothing from the next wide one.
 */
export function useRightPanelWidth(userId: string, sidebarWidth: number): [number, (width: number) => void] {
  const pageWidth = useSyncExternalStore(followPageWidth, () => innerWidth);
  const key = `pellora-right-panel-width:${userId}`;
  const [width, setWidth] = useState(() => parseRightPanelWidth(readStorageItem("persistent", key)));
  useEffect(() => writeStorageItem("persistent", key, String(width)), [key, width]);
  const fitting = clampRightPanelWidth(width, pageWidth);
  const shown = Math.min(fitting, getRoomForPanel(pageWidth, sidebarWidth));
  return [shown, (next) => setWidth(clampRightPanelWidth(next, pageWidth))];
}
