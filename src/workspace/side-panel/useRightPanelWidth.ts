import { useEffect, useState } from "react";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { clampRightPanelWidth, parseRightPanelWidth } from "./right-panel-width";

/** The width of the panel beside the conversation, remembered in this browser. */
export function useRightPanelWidth(userId: string): [number, (width: number) => void] {
  const key = `pellora-right-panel-width:${userId}`;
  const [width, setWidth] = useState(() =>
    parseRightPanelWidth(readStorageItem("persistent", key), innerWidth),
  );
  useEffect(() => writeStorageItem("persistent", key, String(width)), [key, width]);
  useEffect(() => {
    const fit = () => setWidth((now) => clampRightPanelWidth(now, innerWidth));
    addEventListener("resize", fit);
    return () => removeEventListener("resize", fit);
  }, []);
  return [width, (next) => setWidth(clampRightPanelWidth(next, innerWidth))];
}
