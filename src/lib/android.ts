import { readStorageItem, removeStorageItem, writeStorageItem } from "./storage";

/** Whether the page runs in the Android app, which puts its bridge on every page that it shows. */
export function isAndroidApp(): boolean {
  return "androidBridge" in globalThis;
}

const serverIdKey = "pellora:native-server-id";

/** Which of the app's servers this page belongs to. The app's address names it once, the tab keeps it. */
export function findNativeServer(): string | undefined {
  if (!isAndroidApp()) return undefined;
  const given = new URLSearchParams(location.search).get("nativeServerId");
  if (!given) return readStorageItem("tab", serverIdKey) || undefined;
  writeStorageItem("tab", serverIdKey, given);
  return given;
}

export function forgetNativeServer(): void {
  removeStorageItem("tab", serverIdKey);
}

/** Whether the Android app shows this web client for one of its servers. */
export function isNativeWebMode(): boolean {
  return findNativeServer() !== undefined;
}
