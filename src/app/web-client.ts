import { isAndroidApp } from "../lib/android";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../lib/storage";

const modeKey = "pellora:native-web-mode";

/** Whether this tab shows the web client; the Android app may want its own screens there. */
export function showsWebClient(): boolean {
  if (!isAndroidApp()) return true;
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
