import { useEffect, useState, useSyncExternalStore } from "react";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { clampRightPanelWidth, getRoomForPanel, parseRightPanelWidth } from "./right-panel-width";

function followPageWidth(listener: () => void): () => void {
  addEventListener("resize", listener);
  return () => removeEventListener("resize", listener);
}

/** The width of the panel beside the conversation, remembered in this browser. */
export function useRightPanelWidth(userId: string, sidebarWidth: number): [number, (width: number) => void] {
  const pageWidth = useSyncExternalStore(followPageWidth, () => innerWidth);
  const key = `pellora-right-panel-width:${userId}`;
  const [width, setWidth] = useState(() =>
    parseRightPanelWidth(readStorageItem("persistent", key), innerWidth),
  );
  useEffect(() => writeStorageItem("persistent", key, String(width)), [key, width]);
  const fitting = clampRightPanelWidth(width, pageWidth);
  if (fitting !== width) setWidth(fitting);
  const shown = Math.min(fitting, getRoomForPanel(pageWidth, sidebarWidth));
  return [shown, (next) => setWidth(clampRightPanelWidth(next, pageWidth))];
}
