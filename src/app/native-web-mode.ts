import { isAndroidApp } from "../lib/android";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../lib/storage";

const modeKey = "pellora:native-web-mode";

/** Whether the Android app wants this tab to show the web client rather than the app's own screens. */
export function resolveNativeWebMode(): boolean {
  if (!isAndroidApp()) return false;
  const query = new URLSearchParams(location.search);
  if (query.get("nativeBootstrap") === "1") {
    removeStorageItem("tab", modeKey);
    return false;
  }
  if (query.get("nativeWeb") === "1") {
    writeStorageItem("tab", modeKey, "1");
    return true;
  }
  return readStorageItem("tab", modeKey) === "1";
}
